// What parents, applicants and students ask of a school or a university.
import { body, gap, numbered, plain, right, title } from '../../kit/blocks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { fullName, phone, signed, strikeOut, toSchool, writtenBy } from '../frames'

/**
 * Builds six application forms addressed to a school or university, each stored under a slug that
 * pairs a display title with an ordered list of blocks. The order is addressee, heading, request,
 * attachments, then the shared `writtenBy` block; university admission adds guardian consent after
 * it, and academic leave a dean's approval. `toSchool` holds several lines, so it is spread into
 * `right`; the three school forms share it and a change there alters them all. Sentences using
 * `strikeOut` need backticks, since single quotes would print the expression literally, while
 * `{34}` without a dollar sign stays plain text for a later step.
 */
export const applicationsForStudy: Papers = {
  'maktabga-qabul-arizasi': paper('Maktabga qabul qilish arizasi', [
    right(...toSchool, '{18} manzilida yashovchi', '{34} dan', phone),
    gap,
    title('ARIZA'),
    body(
      'Mening {sana}-yilda tugʻilgan farzandim {34} ni maktabingizning {4}-sinfiga, {10} tilida taʼlim olish uchun qabul qilishingizni soʻrayman.',
    ),
    body(
      'Farzandim avval {4}-sonli maktabning {4}-sinfida oʻqigan (boshqa maktabdan koʻchganda toʻldiriladi).',
    ),
    plain('Ilova:'),
    numbered(
      'Tugʻilganlik haqidagi guvohnoma nusxasi.',
      'Tibbiy maʼlumotnoma.',
      '3×4 oʻlchamdagi fotosurat — 2 dona.',
    ),
    gap,
    writtenBy,
  ]),

  'oqishga-qabul-arizasi': paper('Oʻqishga qabul qilish arizasi', [
    right(
      '«{18}» {10}',
      '[[kollej, texnikum, litsey yoki universitet nomi]]',
      'direktori (rektori) {18} ga',
      '«{3}» {10} {4}-yilda tugʻilgan,',
      '{18} manzilida yashovchi',
      '{34} dan',
      fullName,
      phone,
    ),
    gap,
    title('ARIZA'),
    body(
      'Meni {10} [[shifri]] «{18}» taʼlim yoʻnalishiga (mutaxassisligiga), {12} taʼlim shakliga, {10} tilidagi guruhga qabul qilishingizni soʻrayman.',
    ),
    body(
      `Davlat granti / toʻlov-kontrakt ${strikeOut} asosida oʻqish istagidaman. Qabul qoidalari, oʻqish shartlari va taʼlim muassasasining ichki tartib qoidalari bilan tanishdim.`,
    ),
    body('20{2}-yilda quyidagi taʼlim muassasasini tamomlaganman: {34} [[muassasa nomi]].'),
    plain('Ilova:'),
    numbered(
      'Maʼlumot toʻgʻrisidagi hujjat (shahodatnoma yoki diplom) va uning ilovasi.',
      'Pasport (ID-karta) nusxasi.',
      '3×4 oʻlchamdagi fotosurat — {4} dona.',
      'Tibbiy maʼlumotnoma.',
    ),
    gap,
    writtenBy,
    gap,
    plain('Ota-ona yoki qonuniy vakilning roziligi [[ariza beruvchi voyaga yetmagan boʻlsa]]: {14} {18}'),
  ]),

  'akademik-tatil-arizasi': paper('Akademik taʼtil arizasi', [
    right(
      '{18} universiteti (instituti)',
      'rektori {18} ga',
      '{18} fakulteti',
      '{18} taʼlim yoʻnalishi',
      '{4}-kurs, {4}-guruh talabasi',
      '[[kunduzgi / sirtqi taʼlim, davlat granti / toʻlov-kontrakt]]',
      '{34} dan',
      phone,
    ),
    gap,
    title('ARIZA'),
    body(
      'Menga {26} sababli [[kasallik, oilaviy sharoit yoki boshqa sabab]] {sana}-yildan {sana}-yilgacha akademik taʼtil berishingizni soʻrayman.',
    ),
    body(
      'Taʼtildan keyin oʻqishni {4}-kursning {4}-semestridan davom ettiraman. Oʻquv rejasi oʻzgarsa, fanlar farqini belgilangan tartibda topshirishga roziman.',
    ),
    plain('Ilova:'),
    numbered('Sababni tasdiqlovchi hujjat: {18} ({4} varaq).', '{18}'),
    gap,
    writtenBy,
    gap,
    plain('**Kelishildi:**'),
    signed('{18} fakulteti dekani', '{18}'),
    plain('{sana} y.'),
  ]),

  'oqishni-kochirish-arizasi': paper('Oʻqishni koʻchirish arizasi', [
    right(
      '{18} universiteti (instituti)',
      'rektori {18} ga',
      '{18} universiteti (instituti)',
      '{18} fakulteti',
      '{4}-kurs talabasi',
      '{34} dan',
      fullName,
      phone,
    ),
    gap,
    title('ARIZA'),
    body(
      'Hozirgi kunda men {22} universitetining (institutining) {22} fakultetida, {10} [[shifri]] «{18}» taʼlim yoʻnalishining {4}-kursida, {12} taʼlim shaklida, {18} asosida [[davlat granti / toʻlov-kontrakt]] oʻqiyman.',
    ),
    body(
      '{34} sababli [[koʻchib oʻtish, oilaviy sharoit yoki boshqa sabab]] oʻqishimni {18} fakultetining {10} [[shifri]] «{14}» taʼlim yoʻnalishiga, {4}-kursga, {12} taʼlim shakliga koʻchirishingizni soʻrayman.',
    ),
    body('Fanlar farqini belgilangan muddatda topshirishga va toʻlov shartlarini bajarishga roziman.'),
    plain('Ilova:'),
    numbered(
      'Akademik maʼlumotnoma (transkript).',
      'Pasport (ID-karta) nusxasi.',
      'Sababni tasdiqlovchi hujjat nusxasi.',
    ),
    gap,
    writtenBy,
  ]),

  'darsdan-ozod-qilish-arizasi': paper('Darsdan ozod qilish arizasi', [
    right(
      ...toSchool,
      '{4}-«{3}» sinf oʻquvchisi',
      '{18} ning otasi (onasi, qonuniy vakili)',
      '{34} dan',
      phone,
    ),
    gap,
    title('ARIZA'),
    body(
      'Maktabingizning {4}-«{3}» sinfida oʻqiydigan farzandim {28} ni darslardan ozod qilishingizni soʻrayman. Sababi: {34} [[musobaqa, davolanish, oilaviy sharoit]]. Muddati: {sana}-yildan {sana}-yilgacha ({4} kun).',
    ),
    body(
      'Shu kunlarda farzandimning hayoti va sogʻligʻi uchun oʻzim javob beraman. Oʻtilgan mavzularni oʻzlashtirishi va uy vazifalarini bajarishini taʼminlayman.',
    ),
    plain('Ilova (mavjud boʻlsa): {18} [[taklif xati, yoʻllanma nusxasi]]'),
    gap,
    writtenBy,
  ]),

  'maktabdan-kochirish-arizasi': paper('Maktabdan koʻchirish arizasi', [
    right(
      ...toSchool,
      '{18} manzilida yashovchi',
      '{34} dan',
      '[[ota-ona yoki qonuniy vakilning familiyasi, ismi, otasining ismi]]',
      phone,
    ),
    gap,
    title('ARIZA'),
    body(
      '{sana}-yilda tugʻilgan farzandim, {4}-«{3}» sinf oʻquvchisi {34} ni boshqa maktabga koʻchirishingizni soʻrayman. Koʻchirish uchun quyidagi holat sabab boʻldi: {34} [[yangi manzil yoki boshqa sabab]]. Farzandim {sana}-yildan {10} tumanidagi (shahridagi) {4}-sonli maktabda oʻqiydi.',
    ),
    body(
      `Farzandimning shaxsiy yigʻmajildi, joriy baholar varaqasi va tibbiy kartasini menga / yangi maktabga ${strikeOut} topshirishingizni soʻrayman. Maktab kutubxonasidan olingan darsliklarni qaytarib beraman.`,
    ),
    plain('Ilova (mavjud boʻlsa): yangi maktabning qabul qilishga roziligi toʻgʻrisidagi maʼlumotnoma.'),
    gap,
    writtenBy,
  ]),
}
