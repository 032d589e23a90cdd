// Passwords, blacked-out places, what is removed before sharing, and fields that become part of their page.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { confirm, confirmDeleting, modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { saveFile } from '../../workspace/files/file-io'
import { EVERYTHING, type Permissions } from '../crypt/permissions'
import { changeFile } from '../file/change-file'
import { nameOf } from '../file/name'
import { snapshot, stillToRemove, writtenPlain } from '../file/out/output'
import type { PdfScreen } from '../screen/screen'
import { flattenForPrint } from '../tools/flatten/flatten'
import { pagesWithCoveredText } from './covers'
import { formCsv } from './form-values'
import { type HiddenData, type HiddenKind, scanHidden, withoutHidden } from './hidden'

/**
 * Writes the present state out as plain bytes, searches those, asks what should go and only then
 * changes the file. Each step can end the whole: no bytes to search, a cancelled dialog, or a
 * change that did not come about.
 */
export async function checkHidden(screen: PdfScreen): Promise<void> {
  const title = _t('Ulashishdan oldin tekshirish')
  const work = snapshot(screen)
  const plain = work && (await writtenPlain(screen, work, title))
  if (!plain) return
  // The first two parts are spread as lists of one or none. The last is put in as it comes, and an
  // empty one is filtered out below.
  const warnings = [
    ...(work.file.isSigned ? [signatureBreaks()] : []),
    ...stillCovered(await pagesWithCoveredText(plain)),
    stillToRemove(work),
  ]
  // For a signed file nothing is ticked beforehand, since any removal breaks the signature; the
  // user has to choose it himself.
  const kinds = await askKinds(title, await scanHidden(plain), warnings.filter(Boolean), !work.file.isSigned)
  // Null from a cancelled dialog and an empty set from one confirmed without a tick both leave the
  // file untouched.
  if (!kinds?.size) return
  if (!(await changeFile(screen, title, bytes => withoutHidden(bytes, kinds)))) return
  toast(_t('Tozalandi. Faylga yozish uchun «Saqlash»'), 3500)
}

const signatureBreaks = () =>
  _t(
    'Bu PDF elektron raqamli imzo (ERI) bilan imzolangan. Biror narsa olib tashlansa, imzo yaroqsiz boʻladi: bunday faylni odatda oʻzgartirmasdan yuboriladi.',
  )

/**
 * A list of one text or none, to be spread into the warnings. Pages 2 and 5 are named as "2, 5",
 * counted from 1 as pagesWithCoveredText gives them.
 */
const stillCovered = (pages: readonly number[]): string[] =>
  pages.length > 0
    ? [
        _t(
          'Diqqat: boʻyoq ostidagi yozuv faylda qolgan, uni nusxalab olish mumkin (sahifalar: {p}). Butunlay oʻchirish uchun: Himoya → «Oʻchiriladigan joy».',
          { p: pages.join(', ') },
        ),
      ]
    : []

/** What was found is proposed, unless the user should think twice. */
async function askKinds(
  title: string,
  data: HiddenData,
  warnings: readonly string[],
  isProposed: boolean,
): Promise<Set<HiddenKind> | null> {
  // The last number decides whether a row can be ticked at all. It is not the same measure
  // everywhere: for meta it counts the sorts of entries found, for layers it is 0 or 1 however
  // many there are.
  const rows: readonly (readonly [HiddenKind, string, string, number])[] = [
    ['meta', _t('Muallif va hujjat maʼlumotlari'), data.meta.join(', '), data.meta.length],
    [
      'annots',
      _t('Izohlar##hidden'),
      _t('Yopishqoq izohlar va belgilarga yozilgan soʻzlar. Imzo, matn va chizmalar qoladi'),
      data.annots,
    ],
    ['files', _t('Ilova qilingan fayllar'), _t('PDF ichiga joylangan boshqa fayllar'), data.files],
    ['js', _t('Skriptlar (JavaScript)'), _t('Fayl ochilganda bajariladigan buyruqlar'), data.js],
    [
      'layers',
      _t('Yashirin qatlamlar'),
      _t('Koʻrinmaydigan qilib qoʻyilgan qatlamlar sozlamasi'),
      data.layers,
    ],
    ['form', _t('Forma maydonlari'), _t('Maydonlar oddiy matnga aylanadi (yassilanadi)'), data.fields],
  ]
  // The box is kept beside its row, because its state is read after the dialog closes. A count of
  // 0 makes it both unticked and disabled, so a kind that was not found can't get into the answer.
  const boxes = rows.map(([kind, label, explanation, count]) => {
    const box = h('input', {
      type: 'checkbox',
      value: kind,
      checked: isProposed && count > 0,
      disabled: count === 0,
    })
    return {
      box,
      row: h(
        'label',
        { class: 'hidden-row' },
        box,
        h(
          'span',
          null,
          count > 0 ? `${label} — ${count}` : label,
          h('small', { class: 'muted' }, count > 0 ? explanation : _t('Topilmadi')),
        ),
      ),
    }
  })
  const body = h(
    'div',
    { class: 'pdf-form' },
    h(
      'p',
      null,
      _t(
        'Fayl ichida koʻzga koʻrinmaydigan maʼlumotlar boʻlishi mumkin. Yuborishdan oldin keraksizlarini olib tashlang:',
      ),
    ),
    boxes.map(({ row }) => row),
    warnings.map(text => h('p', { class: 'warning' }, text)),
  )
  const ok = await modal(title, body, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Tozalash'), value: true, primary: true },
  ])
  // The values come from the rows above, so each is a HiddenKind, although the input gives back a
  // plain string.
  return ok ? new Set(boxes.filter(({ box }) => box.checked).map(({ box }) => box.value as HiddenKind)) : null
}

/**
 * Asks for passwords and rights until they can be used, then hands the lock to changeFile. The
 * bytes of the document pass through unchanged.
 */
export async function protect(screen: PdfScreen): Promise<void> {
  const title = _t('Parol qoʻyish')
  const field = (label: string) => {
    const input = h('input', { class: 'inp', type: 'password', autocomplete: 'new-password' })
    return { input, row: h('label', { class: 'field' }, h('span', null, label), input) }
  }
  const user = field(_t('Ochish paroli'))
  const again = field(_t('Parolni takrorlang'))
  const owner = field(_t('Ruxsatlarni oʻzgartirish paroli (ixtiyoriy)'))
  // One switch for all three fields. The handler reads show itself, which is set by the time
  // anyone can click.
  const show = h('input', {
    type: 'checkbox',
    onchange: () => {
      for (const { input } of [user, again, owner]) input.type = show.checked ? 'text' : 'password'
    },
  })
  // Everything is allowed until a tick is taken away. The names must be keys of Permissions, for
  // they become the keys of the object built from the boxes below.
  const rights = (
    [
      ['print', _t('Chop etish')],
      ['copy', _t('Matndan nusxa olish')],
      ['modify', _t('Oʻzgartirish')],
      ['annot', _t('Izoh va forma toʻldirish')],
      ['assemble', _t('Sahifalarni tartiblash')],
    ] satisfies [keyof Permissions, string][]
  ).map(([right, label]) => {
    const box = h('input', { type: 'checkbox', checked: true })
    return { right, box, row: h('label', { class: 'check' }, box, label) }
  })
  // Built once, outside the loop, so the same inputs return with what was typed in them. Building
  // it inside would empty the fields after each mistake.
  const body = h(
    'div',
    { class: 'pdf-form' },
    user.row,
    again.row,
    h('label', { class: 'check' }, show, _t('Parolni koʻrsatish')),
    owner.row,
    h('h4', null, _t('Parolni bilganlar uchun ruxsatlar')),
    rights.map(({ row }) => row),
    h(
      'p',
      { class: 'muted small' },
      _t('AES-256 shifrlash. Parolni unutsangiz, faylni ochib boʻlmaydi — uni xavfsiz joyda saqlang.'),
    ),
  )
  // What was typed wrong can be mended; the dialog comes back with it.
  for (;;) {
    const ok = await modal(title, body, [
      { label: _t('Bekor qilish'), value: false },
      { label: title, value: true, primary: true },
    ])
    // Cancelling is the only way out of the loop without a lock.
    if (!ok) return
    // A password for the owner alone restricts without asking readers for anything.
    if (!user.input.value && !owner.input.value) toast(_t('Parol kiritilmadi'), 3000)
    else if (user.input.value !== again.input.value) toast(_t('Parollar bir xil emas'), 3500)
    else break
  }
  // May be empty when only the owner's password was given; the repeated one must then be empty
  // too.
  const password = user.input.value
  const chosen = Object.fromEntries(
    rights.map(({ right, box }) => [right, box.checked]),
  ) as Partial<Permissions>
  // The order counts: the choices are laid over the full set of rights. Filling in forms has no
  // box of its own and follows the one for notes: without that tick both annot and forms are
  // false.
  const permissions = { ...EVERYTHING, ...chosen, forms: chosen.annot !== false }
  const lock = { user: password, owner: owner.input.value, permissions }
  // The working copy stays in plain; every way out puts the lock on.
  const done = await changeFile(screen, title, async plain => plain, {
    protection: { lock, password },
    keepMarks: true,
  })
  if (done) toast(_t('Parol qoʻyildi. Faylga yozish uchun «Saqlash»'), 4000)
}

export async function unprotect(screen: PdfScreen): Promise<void> {
  // Either is enough to go on: a protection held by the screen, or an open file that is itself
  // protected. Only without both is there nothing to take off.
  if (!screen.protection && !screen.file?.isProtected) {
    toast(_t('Bu PDF parol bilan himoyalanmagan'), 3000)
    return
  }
  const title = _t('Parolni olib tashlash')
  const text = _t('Fayl parolsiz saqlanadi — uni istalgan kishi ocha oladi. Davom etilsinmi?')
  if (!(await confirmDeleting(title, text, _t('Olib tashlash')))) return
  // The bytes are handed back as they came; null in place of a lock is what asks for the
  // protection to go.
  const done = await changeFile(screen, title, async plain => plain, { protection: null, keepMarks: true })
  if (done) toast(_t('Parol olib tashlandi. Faylga yozish uchun «Saqlash»'), 4000)
}

export async function flatten(screen: PdfScreen): Promise<void> {
  const title = _t('Yassilash')
  const text = _t(
    'Forma maydonlari va izohlar sahifaning oddiy qismiga aylanadi: ular koʻrinib turadi, lekin endi oʻzgartirib boʻlmaydi. Davom etilsinmi?',
  )
  if (!(await confirm(title, text, title))) return
  // Links are kept and the form is dropped, as when withoutHidden removes fields. That call also
  // asks to keep the marks; this one does not, as notes are meant to become part of the page here.
  const done = await changeFile(screen, title, plain =>
    flattenForPrint(plain, { keepLinks: true, dropForm: true }),
  )
  if (done) toast(_t('Yassilandi. Faylga yozish uchun «Saqlash»'), 3500)
}

export async function saveValues(screen: PdfScreen): Promise<void> {
  // Undefined both without an open file and for a form without fields, so one message serves for
  // the two. Values typed but not yet saved are in the table, as formCsv reads them from the open
  // document.
  const csv = screen.file && (await formCsv(screen.file.pdf))
  if (!csv) {
    toast(_t('Bu PDFʼda toʻldiriladigan maydonlar yoʻq'), 3500)
    return
  }
  // The byte order mark tells spreadsheet programs that the text is UTF-8. Without it some take it
  // for a local encoding and spoil letters such as oʻ.
  const blob = new Blob([`\uFEFF${csv}`], { type: 'text/csv' })
  const { outcome } = await saveFile(`${nameOf(screen)}.csv`, blob, null, true)
  if (outcome !== 'cancelled') toast(_t('Saqlandi'))
}
