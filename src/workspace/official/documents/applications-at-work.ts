// What employees ask of the head of their organisation.
import { body, gap, numbered, plain, right, title } from '../kit/blocks'
import { paper } from '../kit/paper'
import type { Papers } from '../records'
import { fullName, signedBy, toDirector, writtenBy } from './frames'

/**
 * Built once and used by the three papers whose writer already works there: leaving, transfer and
 * parental leave. The application for a job cannot use it, since the applicant has no department
 * or post yet, and gives a district, a name and a telephone number instead. A change here alters
 * all three.
 */
const fromEmployee = right(...toDirector, '{18} boʻlimining', '{18} lavozimidagi xodimi', '{34} dan')

/**
 * All four run in the same order: address, `gap`, title, request, any enclosures, `gap`,
 * `writtenBy`. The transfer goes on after that, because the heads of the present and the receiving
 * department add their consent below the employee's own signature. Enclosures known beforehand are
 * a `numbered` list under their own line, an uncertain one is a single line with a blank, and the
 * paper on leaving has none. The request for parental leave is a template string only because it
 * inserts `fullName`; marks like `{sana}` have no dollar sign and stay in the text.
 */
export const applicationsAtWork: Papers = {
  'ishga-qabul-qilish-arizasi': paper('Ishga qabul qilish arizasi', [
    right(...toDirector, '{18} tumanida yashovchi', '{34} dan', fullName, 'Tel.: {tel}'),
    gap,
    title('ARIZA'),
    body('Meni {sana} yildan {18} boʻlimiga {18} lavozimiga ishga qabul qilishingizni soʻrayman.'),
    body('Sinov muddati, ish vaqti va mehnatga haq toʻlash shartlari bilan tanishishga tayyorman.'),
    plain('Ilova:'),
    numbered(
      'Pasport (ID-karta) nusxasi.',
      'Diplom nusxasi.',
      'Shaxsiy maʼlumotnoma.',
      'Avvalgi mehnat faoliyati toʻgʻrisida maʼlumot.',
    ),
    gap,
    writtenBy,
  ]),

  'ishdan-boshash-arizasi': paper('Ishdan boʻshash arizasi', [
    fromEmployee,
    gap,
    title('ARIZA'),
    body(
      'Meni egallab turgan {18} lavozimimdan oʻz xohishimga koʻra {sana} yildan boʻshatishingizni soʻrayman.',
    ),
    body(
      'Menga biriktirilgan ish hujjatlari va moddiy boyliklarni belgilangan tartibda topshirish majburiyatini olaman.',
    ),
    gap,
    writtenBy,
  ]),

  'boshqa-ishga-otkazish-arizasi': paper('Boshqa ishga oʻtkazish arizasi', [
    fromEmployee,
    gap,
    title('ARIZA'),
    body(
      'Meni {sana} yildan {18} boʻlimidagi {18} lavozimiga doimiy / vaqtincha [[keraksizini oʻchiring]] oʻtkazishingizni soʻrayman.',
    ),
    body('Boshqa ishga oʻtish sababi: {34}.'),
    body(
      'Vaqtincha oʻtkazilsam, bu muddat {sana} yilgacha yoki quyidagi holat yuz bergunga qadar davom etadi: {18}.',
    ),
    body(
      'Yangi lavozimning vazifalari, ish vaqti va mehnatga haq toʻlash shartlari bilan tanishishga hamda mehnat shartnomasiga qoʻshimcha kelishuvni imzolashga tayyorman.',
    ),
    plain('Ilova (mavjud boʻlsa): {18}'),
    gap,
    writtenBy,
    gap,
    plain('**Roziman:**'),
    signedBy('Hozirgi boʻlim boshligʻi'),
    signedBy('Qabul qiluvchi boʻlim boshligʻi'),
  ]),

  'bola-parvarishi-tatili-arizasi': paper('Bola parvarishi taʼtili arizasi', [
    fromEmployee,
    gap,
    title('ARIZA'),
    body(
      `Menga {sana} yilda tugʻilgan farzandim {34} ni ${fullName} parvarishlash uchun {sana} yildan u {4} yoshga toʻlgunga qadar, yaʼni {sana} yilgacha taʼtil berishingizni soʻrayman.`,
    ),
    body('Taʼtil davri uchun qonunchilikda nazarda tutilgan nafaqani tayinlashingizni soʻrayman.'),
    body('Taʼtil tugamasdan ishga qaytadigan boʻlsam, bu haqda oldindan yozma ravishda xabar beraman.'),
    plain('Ilova:'),
    numbered(
      'Bolaning tugʻilganlik toʻgʻrisidagi guvohnomasi nusxasi.',
      '{18} [[taʼtilni oilaning boshqa aʼzosi olganda talab qilinadigan hujjatlar]]',
    ),
    gap,
    writtenBy,
  ]),
}
