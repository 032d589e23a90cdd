// What employees ask of the head of their organisation.
import { body, bullets, gap, numbered, plain, right, title } from '../../kit/blocks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { fromEmployee, fullName, phone, signed, strikeOut, toDirector, writtenBy } from '../frames'

/**
 * The address block of five of the nine papers: leaving, transfer, yearly leave, parental leave
 * and the request for a certificate. `fromEmployee` is a list of lines here and not a finished
 * block, so it is spread into the same `right` call after the lines for the director. The block is
 * built once when the module loads, and a change to either list shows in all five.
 */
const byEmployee = right(...toDirector, ...fromEmployee)
/**
 * A shorter address that gives just the post and the name of the writer, for unpaid leave and
 * financial help. The remaining two papers build their own: a newcomer gives a district and a
 * telephone number, and someone who takes a second job names the main place of work and the post
 * held there.
 */
const byHolder = right(...toDirector, '{18} lavozimidagi xodim', '{34} dan')

/**
 * The ids are those of `arizalar` in the catalogue that concern work, nine of its fifteen. Their
 * order here does not matter to the gallery: the transfer is third here and tenth there. Each
 * paper keeps the sequence of address, `gap`, title, request, `gap` and `writtenBy`, and the
 * transfer alone adds two `signed` lines of consent below. Where the writer has to choose between
 * words parted by a slash, `strikeOut` follows the last of them, as in the transfer and the second
 * job. Such a sentence must be a template string; in plain quotes `${strikeOut}` would be printed
 * as it stands.
 */
export const applicationsAtWork: Papers = {
  'ishga-qabul-qilish-arizasi': paper('Ishga qabul qilish arizasi', [
    right(...toDirector, '{18} tumanida yashovchi', '{34} dan', fullName, phone),
    gap,
    title('ARIZA'),
    body('Meni {sana}-yildan {18} boʻlimiga {18} lavozimiga ishga qabul qilishingizni soʻrayman.'),
    body('Sinov muddati, ish vaqti va mehnatga haq toʻlash shartlari bilan tanishishga tayyorman.'),
    plain('Ilova:'),
    numbered(
      'Pasport (ID-karta) nusxasi.',
      'Diplom nusxasi.',
      'Maʼlumotnoma (obyektivka).',
      'Avvalgi mehnat faoliyati toʻgʻrisida maʼlumot.',
    ),
    gap,
    writtenBy,
  ]),

  'ishdan-boshash-arizasi': paper('Ishdan boʻshash arizasi', [
    byEmployee,
    gap,
    title('ARIZA'),
    body(
      'Meni egallab turgan {18} lavozimimdan oʻz xohishimga koʻra {sana}-yildan boʻshatishingizni soʻrayman.',
    ),
    body(
      'Menga biriktirilgan ish hujjatlari va moddiy boyliklarni belgilangan tartibda topshirish majburiyatini olaman.',
    ),
    gap,
    writtenBy,
  ]),

  'boshqa-ishga-otkazish-arizasi': paper('Boshqa ishga oʻtkazish arizasi', [
    byEmployee,
    gap,
    title('ARIZA'),
    body(
      `Meni {sana}-yildan {18} boʻlimidagi {18} lavozimiga doimiy / vaqtincha ${strikeOut} oʻtkazishingizni soʻrayman.`,
    ),
    body('Boshqa ishga oʻtish sababi: {34}.'),
    body(
      'Vaqtincha oʻtkazilsam, bu muddat {sana}-yilgacha yoki quyidagi holat yuz bergunga qadar davom etadi: {18}.',
    ),
    body(
      'Yangi lavozimning vazifalari, ish vaqti va mehnatga haq toʻlash shartlari bilan tanishishga hamda mehnat shartnomasiga qoʻshimcha kelishuvni imzolashga tayyorman.',
    ),
    plain('Ilova (mavjud boʻlsa): {18}'),
    gap,
    writtenBy,
    gap,
    plain('**Roziman:**'),
    signed('Hozirgi boʻlim boshligʻi', '{18}'),
    signed('Qabul qiluvchi boʻlim boshligʻi', '{18}'),
  ]),

  'orindoshlik-arizasi': paper('Oʻrindoshlik asosida ishga qabul arizasi', [
    right(
      ...toDirector,
      '«{18}» {10}',
      '{18} lavozimidagi xodimi',
      '[[asosiy ish joyi va lavozimi]]',
      '{34} dan',
      phone,
    ),
    gap,
    title('ARIZA'),
    body(
      `Meni {sana}-yildan {18} boʻlimiga {18} lavozimiga ichki / tashqi ${strikeOut} oʻrindoshlik asosida, {4} stavkaga ishga qabul qilishingizni soʻrayman.`,
    ),
    body(
      'Asosiy ishimdan boʻsh vaqtda quyidagi tartibda ishlashim mumkin: {18} [[hafta kunlari va soatlari]].',
    ),
    body(
      'Oʻrindoshlik asosidagi mehnat shartnomasi, ish vaqti va mehnatga haq toʻlash shartlari bilan tanishishga tayyorman.',
    ),
    plain('Ilova:'),
    numbered(
      'Pasport (ID-karta) nusxasi.',
      'Maʼlumot toʻgʻrisidagi hujjat nusxasi.',
      'Asosiy ish joyidan maʼlumotnoma.',
    ),
    gap,
    writtenBy,
  ]),

  'mehnat-tatili-arizasi': paper('Mehnat taʼtili arizasi', [
    byEmployee,
    gap,
    title('ARIZA'),
    body(
      'Menga 20{2}–20{2} ish yili uchun navbatdagi mehnat taʼtilini {sana}-yildan {4} kalendar kunga berishingizni soʻrayman.',
    ),
    body('Taʼtil pulini taʼtil boshlanishidan oldin toʻlashingizni soʻrayman.'),
    gap,
    writtenBy,
  ]),

  'oz-hisobidan-tatil-arizasi': paper('Haq saqlanmaydigan taʼtil arizasi', [
    byHolder,
    gap,
    title('ARIZA'),
    body(
      'Menga {16} munosabati bilan {sana}-yildan {sana}-yilgacha {4} kalendar kunga ish haqi saqlanmaydigan taʼtil berishingizni soʻrayman.',
    ),
    plain('Ilova: {18} (sababni tasdiqlovchi hujjat nusxasi)'),
    gap,
    writtenBy,
  ]),

  'bola-parvarishi-tatili-arizasi': paper('Bola parvarishi taʼtili arizasi', [
    byEmployee,
    gap,
    title('ARIZA'),
    body(
      `Menga {sana}-yilda tugʻilgan farzandim {34} ni ${fullName} parvarishlash uchun {sana}-yildan u {4} yoshga toʻlgunga qadar, yaʼni {sana}-yilgacha taʼtil berishingizni soʻrayman.`,
    ),
    body('Taʼtil davri uchun qonunchilikda nazarda tutilgan nafaqani tayinlashingizni soʻrayman.'),
    body('Taʼtil tugamasdan ishga qaytadigan boʻlsam, bu haqda oldindan yozma ravishda xabar beraman.'),
    plain('Ilova:'),
    numbered(
      'Bolaning tugʻilganlik haqidagi guvohnomasi nusxasi.',
      '{18} [[taʼtilni oilaning boshqa aʼzosi olganda talab qilinadigan hujjatlar]]',
    ),
    gap,
    writtenBy,
  ]),

  'moddiy-yordam-arizasi': paper('Moddiy yordam soʻrab ariza', [
    byHolder,
    gap,
    title('ARIZA'),
    body('Menga {18} munosabati bilan {16} soʻm miqdorida moddiy yordam koʻrsatishingizni soʻrayman.'),
    plain('Ilova:'),
    numbered('{18} nusxasi.', '{18} nusxasi.'),
    gap,
    writtenBy,
  ]),

  'malumotnoma-berish-arizasi': paper('Maʼlumotnoma soʻrab ariza', [
    byEmployee,
    gap,
    title('ARIZA'),
    body(
      '{18} tashkilotiga taqdim etish uchun menga {4} nusxada quyidagilar koʻrsatilgan maʼlumotnoma berishingizni soʻrayman:',
    ),
    bullets(
      'ish joyim, lavozimim va ishga qabul qilingan sanam;',
      '20{2}-yil {10} – {10} oylaridagi ish haqim [[zarur boʻlsa]].',
    ),
    body('Maʼlumotnomani {10} tilida, {sana}-yilgacha tayyorlab berishingizni soʻrayman.'),
    plain('Ilova (mavjud boʻlsa): {18} tasdiqlagan maʼlumotnoma shakli.'),
    gap,
    writtenBy,
  ]),
}
