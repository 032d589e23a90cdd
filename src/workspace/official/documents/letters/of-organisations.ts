// Letters that one organisation sends to another.
import { body, gap, numbered, numberedRows, plain, table, title } from '../../kit/blocks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { seal, signedBy, strikeOut } from '../frames'
import { inReply, letterhead, preparedBy, salutation, subject, toHead, withRespect } from './letterhead'

/**
 * Each letter spreads letterhead, which is an array of three blocks, while toHead(), subject() and
 * signedBy() give one block each and stand unspread. inReply is bare text and needs plain() around
 * it, which lets rasmiy-xat add a note that javob-xati does without. The guarantee and the claim
 * carry two signatures and the seal, and leave out the salutation and withRespect; the others have
 * both and the director's signature alone. In tijorat-taklifi the column widths 6, 30, 11, 11, 21
 * and 21 add up to 100, so widening one means narrowing another. Notes there may hold blanks, as
 * the prepayment terms do.
 */
export const lettersOfOrganisations: Papers = {
  'kafolat-xati': paper('Kafolat xati', [
    ...letterhead,
    gap,
    toHead('direktori'),
    title('KAFOLAT XATI'),
    body(
      '«{18}» MCHJ (STIR: {10}) ushbu xat bilan {sana}-yilga qadar toʻlovni toʻliq amalga oshirishni kafolatlaydi.\nSummasi: {16} ({34}) soʻm. Toʻlov {18} uchun, {sana}-yildagi {4}-sonli shartnoma (hisobvaraq) asosida «{18}» {10} (STIR: {10}) foydasiga oʻtkaziladi.',
    ),
    body('Toʻlov shu hisob raqamidan oʻtkaziladi: h/r {20}, bank {18}, MFO {5}.'),
    gap,
    signedBy('Direktor'),
    signedBy('Bosh buxgalter'),
    seal,
    preparedBy,
  ]),

  'rasmiy-xat': paper('Rasmiy xat', [
    ...letterhead,
    plain(`${inReply} [[faqat javob xatida yoziladi]]`),
    toHead('direktori'),
    subject('{18} toʻgʻrisida'),
    gap,
    salutation,
    body('{50}\n(xatning sababi va asosiy mazmuni).'),
    body(
      'Shu munosabat bilan {18} masalasini (iltimos yoki taklif) koʻrib chiqib, {sana}-yilgacha javob berishingizni soʻraymiz.',
    ),
    plain('Ilova: {4} varaqda.'),
    gap,
    withRespect,
    signedBy('Direktor'),
    gap,
    preparedBy,
  ]),

  taklifnoma: paper('Taklifnoma (rasmiy tadbirga)', [
    ...letterhead,
    gap,
    toHead('rahbari'),
    salutation,
    body(
      '«{18}» MCHJ Sizni {sana}-yil kuni soat {4} da {18} manzilida ({18} zalida) «{14}» mavzusida boʻlib oʻtadigan {14} tadbiriga [[konferensiya, seminar, yigʻilish]] taklif etadi.',
    ),
    body('Tadbirda {18} masalalari muhokama qilinadi. Dastur: {18}; {18}; {14}.'),
    body(
      'Ishtirok etishingizni {sana}-yilgacha {tel} telefon raqami yoki {18} elektron pochtasi orqali tasdiqlashingizni soʻraymiz.',
    ),
    gap,
    withRespect,
    signedBy('Direktor'),
    gap,
    preparedBy,
  ]),

  'tijorat-taklifi': paper(
    'Tijorat taklifi',
    [
      ...letterhead,
      gap,
      toHead('rahbari'),
      title('TIJORAT TAKLIFI'),
      salutation,
      body(
        '{sana}-yildagi soʻrovingizga javoban [[soʻrov boʻlmasa, oʻchiring]] «{18}» MCHJ tovar (ish, xizmat) taklif etadi:',
      ),
      table({
        columns: [
          ['№', 6],
          ['Tovar (ish, xizmat)', 30],
          ['Birlik', 11],
          ['Miqdor', 11],
          ['Narx,~soʻm', 21],
          ['Summa,~soʻm', 21],
        ],
        rows: [...numberedRows(1, 4), ['', '**Jami**']],
        empty: '\n',
      }),
      plain(`Jami: {16} ({34}) soʻm. Narxlar QQS bilan / QQSsiz ${strikeOut} koʻrsatilgan.`),
      subject('Taklif shartlari:'),
      numbered(
        'Toʻlov: {18} [[{4}% boʻnak, qolgani yetkazilgach {4} bank kunida]].',
        'Yetkazish: buyurtma tasdiqlangach (boʻnak tushgach) {4} ish kuni ichida.',
        'Joyi: {18}; transport {18} hisobidan.',
        'Kafolat: {18} [[muddati va shartlari]].',
        'Taklif muddati: {sana}-yilgacha.',
      ),
      body('Miqdor va shartlarni kelishib olishga tayyormiz.'),
      gap,
      withRespect,
      signedBy('Direktor'),
      gap,
      preparedBy,
    ],
    'compact',
  ),

  'minnatdorchilik-xati': paper('Minnatdorchilik xati', [
    ...letterhead,
    gap,
    toHead('direktori'),
    title('MINNATDORCHILIK XATI'),
    salutation,
    body(
      '«{18}» MCHJ jamoasi nomidan Sizga va Siz rahbarlik qilayotgan jamoaga {18} davomidagi [[loyiha, tadbir yoki yordam]] hamkorlik uchun samimiy minnatdorchilik bildiramiz.',
    ),
    body(
      'Siz umumiy ishimizga {18} bilan [[tovarlarni oʻz vaqtida yetkazish, oʻquv mashgʻulotini oʻtkazish, mablagʻ ajratish]] katta hissa qoʻshdingiz. Bu {18} imkonini berdi [[erishilgan natija, iloji boʻlsa raqamlarda]].',
    ),
    body('Hamkorligimiz davom etishiga ishonamiz va jamoangizga yangi yutuqlar tilaymiz.'),
    gap,
    withRespect,
    signedBy('Direktor'),
  ]),

  'sorov-xati': paper('Soʻrov xati (maʼlumot soʻrash)', [
    ...letterhead,
    gap,
    toHead('rahbari'),
    subject('{18} yuzasidan maʼlumot berish toʻgʻrisida'),
    gap,
    salutation,
    body(
      '«{18}» MCHJ {18} munosabati bilan [[shartnoma raqami va sanasi, tekshiruv, xodimning arizasi]] Sizdan quyidagi hujjat va maʼlumotlarni taqdim etishingizni soʻraydi:',
    ),
    numbered(
      '{18} [[hujjat yoki maʼlumot nomi]] — {sana}-yildan {sana}-yilgacha boʻlgan davr uchun;',
      '{18};',
      '{18}.',
    ),
    body(
      'Hujjatlarni {18} [[asl nusxada / tasdiqlangan nusxada / elektron shaklda]] {sana}-yilgacha {18} manziliga yoki {18} elektron pochtasiga yuborishingizni soʻraymiz.',
    ),
    body('Olingan maʼlumotlardan faqat shu maqsadda foydalaniladi va ular boshqa shaxslarga berilmaydi.'),
    plain('Ilova: {4} varaqda [[mavjud boʻlsa: rozilik xati, shartnoma nusxasi]].'),
    gap,
    withRespect,
    signedBy('Direktor'),
    gap,
    preparedBy,
  ]),

  'pretenziya-xati': paper('Talabnoma (pretenziya)', [
    ...letterhead,
    gap,
    toHead('direktori', '[[manzil: {18}]]'),
    title('TALABNOMA (PRETENZIYA)'),
    title('{sana}-yildagi {4}-sonli shartnoma boʻyicha qarzdorlik toʻgʻrisida'),
    gap,
    body(
      '«{18}» MCHJ (keyingi oʻrinlarda — «Kreditor») bilan «{18}» {10} (keyingi oʻrinlarda — «Qarzdor») oʻrtasida {sana}-yilda {4}-sonli {18} shartnomasi [[shartnoma turi]] tuzilgan.',
    ),
    body(
      'Shartnomaning {4}-bandiga muvofiq Qarzdor {18} majburiyatini [[tovar haqini toʻlash, tovarni yetkazish, ishni bajarish]] {sana}-yilgacha bajarishi kerak edi. Kreditor oʻz majburiyatini toʻliq va oʻz vaqtida bajargan: {18} [[nima va qachon bajarilgan, tasdiqlovchi hujjat raqami]].',
    ),
    body(
      'Qarzdor oʻz majburiyatini bajarmadi (lozim darajada bajarmadi): {18} [[buzilish mazmuni]]. Natijada yuzaga kelgan qarz miqdori {16} ({34}) soʻmni tashkil etadi.',
    ),
    body(
      'Shartnomaning {4}-bandida belgilangan javobgarlikka asosan {sana}-yil holatiga koʻra penya (jarima) {16} soʻmni tashkil etadi [[hisob-kitob ilova qilinadi; shartnomada penya boʻlmasa, bu xatboshini oʻchiring]].',
    ),
    body(
      'Qarzdordan ushbu talabnoma olingan kundan boshlab {4} kalendar kun ichida quyidagilarni bajarishni talab qilamiz:',
    ),
    numbered(
      'asosiy qarz — {16} soʻmni Kreditorning hisob raqamiga oʻtkazish;',
      'penya (jarima) — {16} soʻmni toʻlash;',
      '{18} [[tovarni yetkazish, kamchiliklarni bartaraf etish]].',
    ),
    body(
      'Ushbu talabnomaga asoslantirilgan yozma javob ham shu muddat ichida berilishi kerak. Talab bajarilmasa yoki javobsiz qoldirilsa, Kreditor amaldagi qonunchilikka muvofiq sudga murojaat qiladi va sud xarajatlarini Qarzdordan undirishni soʻraydi.',
    ),
    plain('Ilova:'),
    numbered(
      'shartnoma nusxasi — {4} varaq;',
      'hisobvaraq-fakturalar (yuk xatlari) nusxalari — {4} varaq;',
      'solishtirma dalolatnoma — {4} varaq;',
      'qarz va penya hisob-kitobi — {4} varaq.',
    ),
    gap,
    signedBy('Direktor'),
    signedBy('Bosh buxgalter'),
    seal,
    preparedBy,
  ]),

  'javob-xati': paper('Javob xati', [
    ...letterhead,
    plain(inReply),
    toHead('direktori'),
    subject('{18} toʻgʻrisida'),
    gap,
    salutation,
    body(
      '«{14}» MCHJ Sizning {sana}-yildagi {4}-sonli xatingizni [[{sana} y. {4}-raqam bilan roʻyxatga olingan]] koʻrib chiqib, quyidagilarni maʼlum qiladi.',
    ),
    body('1. {18} [[birinchi savolga javob]].'),
    body('2. {18} [[ikkinchi savolga javob]].'),
    body(
      'Soʻrovingizning {18} qismini {16} sababli bajarish imkoni yoʻq. Bu masalada {18} tashkilotiga murojaat qilishingizni tavsiya etamiz [[rad etilgan qism boʻlmasa, bu xatboshini oʻchiring]].',
    ),
    body('Qoʻshimcha savollar bilan quyidagi telefon orqali ijrochiga murojaat qilishingiz mumkin.'),
    plain('Ilova: {4} varaqda.'),
    gap,
    withRespect,
    signedBy('Direktor'),
    gap,
    preparedBy,
  ]),
}
