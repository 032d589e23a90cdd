// Letters that bear one person's name: appeals, memos and explanations.
import { body, gap, numbered, plain, right, title } from '../../kit/blocks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { fromEmployee, fullName, phone, toDirector, writtenBy } from '../frames'

/**
 * Each paper opens with one right() block that holds the addressee first and the sender after,
 * then a gap and the title, and closes with a gap and writtenBy. toDirector and fromEmployee are
 * lists of lines and must be spread; fullName and phone are single lines. fullName follows the
 * line ending in "dan", so its note sits under the blank it explains. xizmat-xati writes its own
 * sender lines, because there the head of a department writes. In tushuntirish-xati the 19 blanks
 * are 6 in the heading, 6 in the first paragraph, 1 in each of the next three and 4 in writtenBy.
 */
export const lettersOfPeople: Papers = {
  'murojaat-xati': paper('Murojaat (hokimlikka)', [
    right(
      '{10} tumani (shahri) hokimi',
      '{18} ga',
      '{10} tumani, {10} mahalla fuqarolar yigʻini,',
      '{10} koʻchasi, {4}-uyda yashovchi',
      '{34} dan',
      fullName,
      phone,
    ),
    gap,
    title('MUROJAAT'),
    body(
      'Men {10} tumanidagi {10} mahallasida yashayman. {sana}-yildan buyon quyidagi muammo hal etilmay kelmoqda:\n{50} (muammo bayoni).',
    ),
    body(
      'Shu masalada {14} nomiga {sana}-yilda murojaat qilganman, biroq masala hal boʻlmagan [[murojaat qilingan boʻlsa, toʻldiriladi]].',
    ),
    body('{30} masalasida chora koʻrishingizni va menga yozma javob berishingizni soʻrayman.'),
    plain('Ilova:'),
    numbered('{18} (fotosuratlar) — {4} varaq', '{18} nusxasi — {4} varaq'),
    gap,
    writtenBy,
  ]),

  'xizmat-xati': paper('Xizmat xati (bildirishnoma)', [
    right(...toDirector, '{18} boʻlimi boshligʻi', '{34} dan'),
    gap,
    title('XIZMAT XATI'),
    body('Sizga maʼlum qilamanki, {sana}-yildan buyon shunday holat kuzatilmoqda:\n{50}.'),
    body(
      'Bu holat {18} ishiga salbiy taʼsir qilmoqda. Shu munosabat bilan {18} masalasida koʻrsatma berishingizni ({18} uchun ruxsat berishingizni) soʻrayman.',
    ),
    plain('Ilova: {4} varaqda.'),
    gap,
    writtenBy,
  ]),

  'tushuntirish-xati': paper('Tushuntirish xati (ishga kechikish)', [
    right(...toDirector, ...fromEmployee, fullName),
    gap,
    title('TUSHUNTIRISH XATI'),
    body('Men, {18}, {sana}-yil kuni ishga soat {4} da keldim va belgilangan vaqtdan {4} daqiqa kechikdim.'),
    body('Kechikishimga quyidagi holat sabab boʻldi:\n{50}.'),
    body('Buni {18} tasdiqlaydi [[mavjud boʻlsa, nusxasi ilova qilinadi]].'),
    body(
      'Ichki mehnat tartibi qoidalari bilan tanishman. Bunday holat takrorlanmasligi uchun quyidagi chorani koʻraman: {18}.',
    ),
    gap,
    writtenBy,
  ]),

  'tushuntirish-xati-maktab': paper('Tushuntirish xati maktabga (ota-ona)', [
    right(
      '{10} tumanidagi {4}-sonli umumiy',
      'oʻrta taʼlim maktabi direktori (sinf rahbari)',
      '{18} ga',
      '{4}-sinf oʻquvchisi {18} ning',
      'otasi (onasi) {34} dan',
      phone,
    ),
    gap,
    title('TUSHUNTIRISH XATI'),
    body(
      'Farzandim {32}, {4}-«{3}» sinf oʻquvchisi, {sana}-yildan {sana}-yilgacha ({4} kun) {18} sababli darslarga qatnasha olmadi.',
    ),
    body('Buni {18} tasdiqlaydi [[mavjud boʻlsa, ilova qilinadi]].'),
    body('Farzandim qoldirgan mavzularini oʻzlashtirishi va uy vazifalarini bajarishini taʼminlayman.'),
    gap,
    writtenBy,
  ]),
}
