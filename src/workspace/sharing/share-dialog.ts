// Makes a link to the open document, and shows it with what can be done with it.

import { $, type Child, h } from '../../shell/base/dom'
import { phonePlugin } from '../../shell/base/phone-shell'
import { published } from '../../shell/base/publish'
import { dateForms } from '../../shell/texts/dates'
import { _t, currentLanguage } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { confirmDeleting, modal } from '../../shell/ui/modal'
import { hideToast, toast } from '../../shell/ui/toast'
import { forgetLink, keepLink, type MyLink, mine, ownerOf } from './my-links'
import { createLink, deleteLink, MOST_BYTES, ShareError, shareOrigin, tooLarge } from './service'

/**
 * The open page publishes this to hand over its document as a file. Nothing, or an empty blob,
 * ends the sharing without an upload.
 */
type ShareHook = () => Promise<{ name: string; blob: Blob } | null | undefined>

const DAYS = [1, 7, 30]
const MOST_PASSWORD = 128
/**
 * Limits only the rows drawn: with 35 live links the summary says 35 and the list holds the newest
 * 20.
 */
const SHOWN = 20

/**
 * Links count in seconds but Date in milliseconds, hence the factor of 1000.
 */
export function dateText(seconds: number): string {
  const [, day, , time] = dateForms(new Date(seconds * 1000), currentLanguage())
  return `${day}, ${time}`
}

const messageOf = (error: unknown) => (error instanceof Error ? error.message : String(error))
const documentName = () => $<HTMLInputElement>('#docName')?.value.trim() || document.title

function kindIcon(): string {
  const { classList } = document.body
  if (classList.contains('theme-sheet')) return 'sheet'
  if (classList.contains('theme-slides')) return 'slides'
  return classList.contains('theme-pdf') ? 'pdf' : 'doc'
}

/**
 * Runs from the question to the finished link: askHow, the page's hook, createLink, keepLink,
 * showLink. Nothing is prepared or uploaded before the user agrees, and failures after that end in
 * one dialog.
 */
export async function create(): Promise<void> {
  const hook = published<ShareHook>('KelvaraShare')
  if (!hook || !shareOrigin()) {
    toast(_t('Yuborish bu sahifada mavjud emas'))
    return
  }
  const choice = await askHow()
  if (!choice) return
  try {
    toast(_t('Fayl tayyorlanmoqda...'), 8000)
    const file = await hook()
    if (!file?.blob.size) return
    // Checked before the upload, so that a file over the limit isn't sent in vain. The error
    // thrown here is shown by the catch below, in the same words as the service's own refusal.
    if (file.blob.size > MOST_BYTES) throw tooLarge()
    toast(_t('Fayl yuklanmoqda...'), 30_000)
    // The link is kept before it is shown, because the owner's token in it is needed to delete the
    // link later, even after the dialog has closed.
    const link = await keepLink(await createLink(file, choice.days, choice.password))
    await showLink(link, choice.password !== '')
  } catch (error) {
    // An abort is the user's own choice, so it ends without an error dialog.
    if (error instanceof DOMException && error.name === 'AbortError') return
    hideToast()
    await modal(_t('Havola yaratib boʻlmadi'), h('p', null, messageOf(error)))
  }
}

async function askHow(): Promise<{ days: number; password: string } | null> {
  const days = DAYS.map(n =>
    h(
      'label',
      null,
      h('input', { type: 'radio', name: 'shareDays', value: n, checked: n === 7 }),
      _t('{n} kun', { n }),
    ),
  )
  const password = h('input', {
    class: 'inp',
    type: 'password',
    id: 'sharePassword',
    maxlength: MOST_PASSWORD,
    autocomplete: 'new-password',
    placeholder: _t('Ixtiyoriy'),
  })
  const body = h(
    'div',
    { class: 'share-dialog' },
    h(
      'div',
      { class: 'share-file' },
      h('span', { html: icon(kindIcon()) }),
      h(
        'div',
        null,
        h('b', null, documentName()),
        h(
          'p',
          { class: 'muted' },
          _t(
            'Fayl {site} serveriga yuklanadi. Havolani olgan har kim uning nusxasini ochadi — sizning faylingiz oʻzgarmaydi.',
            { site: new URL(shareOrigin()).host },
          ),
        ),
      ),
    ),
    h('fieldset', { class: 'share-days' }, h('legend', null, _t('Havola muddati')), days),
    h('label', { for: 'sharePassword' }, _t('Parol (ixtiyoriy)')),
    password,
    h('p', { class: 'muted small' }, _t('Parol qoʻysangiz, uni havoladan alohida yuboring.')),
    myLinks(),
  )
  const ok = await modal(_t('Havola orqali ulashish'), body, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Havola yaratish'), value: true, primary: true },
  ])
  // Looked up inside body, not in the whole page: the elements keep their state even if the closed
  // dialog has left the document.
  const chosen = $<HTMLInputElement>('input[name="shareDays"]:checked', body)
  return ok ? { days: Number(chosen?.value ?? 7), password: password.value } : null
}

function myLinks(): Child {
  // Expired links are already left out by mine. With none left there is no section at all, not an
  // empty one.
  const links = mine()
  if (links.length === 0) return null
  return h(
    'details',
    { class: 'share-mine' },
    h('summary', null, _t('Mening havolalarim ({n})', { n: links.length })),
    links.slice(0, SHOWN).map(link => {
      const row = h(
        'div',
        { class: 'share-row' },
        h('span', { title: link.url }, link.name),
        h('small', { class: 'muted' }, _t('{date} gacha', { date: dateText(link.expires) })),
        h(
          'button',
          { type: 'button', class: 'btn', onclick: () => void copyText(link.url) },
          _t('Nusxalash'),
        ),
        h(
          'button',
          {
            type: 'button',
            class: 'btn danger',
            onclick: async () => {
              // The row goes only when the link is really gone; after a refusal or a failure it
              // stays, and the user can try again.
              if (await revoke(link)) row.remove()
            },
          },
          _t('Oʻchirish'),
        ),
      )
      return row
    }),
  )
}

async function showLink(link: MyLink, isProtected: boolean): Promise<void> {
  const field = h('input', {
    class: 'inp',
    readonly: true,
    value: link.url,
    'aria-label': _t('Havola'),
    // Runs only on focus, when field has long been assigned, so naming it inside its own
    // definition does no harm.
    onfocus: () => field.select(),
  })
  const copy = h('button', { type: 'button', class: 'pbtn primary', onclick: () => void copied(true) })
  // Redraws the button in either state. It must be called once before the dialog opens, as the
  // button is created empty.
  const label = (done: boolean) =>
    copy.replaceChildren(
      h('span', { html: icon(done ? 'check' : 'copy') }),
      done ? _t('Nusxalandi') : _t('Nusxalash'),
    )
  const copied = async (back: boolean) => {
    if (!(await copyText(link.url, field))) return
    label(true)
    if (back) setTimeout(() => label(false), 2400)
  }
  label(false)
  const body = h(
    'div',
    { class: 'share-dialog' },
    h(
      'p',
      null,
      _t(
        'Havola tayyor. Uni yuboring — Kelvara oʻrnatilgan boʻlsa fayl ilovada, boʻlmasa brauzerda ochiladi.',
      ),
    ),
    h(
      'div',
      { class: 'share-link' },
      field,
      copy,
      canSend()
        ? h(
            'button',
            { type: 'button', class: 'pbtn', onclick: () => void send(link.url, link.name) },
            h('span', { html: icon('share') }),
            _t('Yuborish##button'),
          )
        : '',
    ),
    h('p', { class: 'muted' }, _t('Havola {date} gacha amal qiladi.', { date: dateText(link.expires) })),
    isProtected
      ? h('p', { class: 'muted' }, `${_t('Parol bilan himoyalangan.')} ${_t('Parolni alohida yuboring.')}`)
      : '',
  )
  // Not awaited yet: the dialog opens and the copying below goes on while it is shown. Awaiting
  // here would put off the copying until the user had closed it.
  const answer = modal(_t('Havola orqali ulashish'), body, [
    { label: _t('Havolani oʻchirish'), value: 'revoke', danger: true },
    { label: _t('Tayyor##done'), value: 'done', primary: true },
  ])
  // Tries to copy without a click. A browser without the clipboard gives undefined and a refusal
  // gives false; both pass without a message, since the copy button is still there. Hiding the
  // toast then clears the notice of the upload.
  const written = await navigator.clipboard?.writeText(link.url).then(
    () => true,
    () => false,
  )
  if (written) {
    label(true)
    toast(_t('Havola nusxalandi'))
  } else hideToast()
  if ((await answer) === 'revoke') await revoke(link)
}

export async function copyText(text: string, field?: HTMLInputElement): Promise<boolean> {
  // A missing clipboard is turned into a rejection, so that it takes the same path as a refused
  // one and gives false.
  let done = await (navigator.clipboard?.writeText(text) ?? Promise.reject()).then(
    () => true,
    () => false,
  )
  // The older way copies what is selected on the page, so it needs a field holding the text. The
  // rows of myLinks pass none, and there a failure is only reported.
  if (!done && field) {
    field.focus()
    field.select()
    done = document.execCommand('copy')
  }
  toast(done ? _t('Havola nusxalandi') : _t('Nusxalab boʻlmadi'))
  return done
}

interface SharePlugin {
  share(request: { title: string; url: string; dialogTitle: string }): Promise<unknown>
}

const sheet = () => phonePlugin<SharePlugin>('Share')
/**
 * The button for sending appears when either the browser or the phone shell can share; send
 * prefers the browser when both can.
 */
const canSend = () => 'share' in navigator || sheet()?.share !== undefined

async function send(url: string, title: string): Promise<void> {
  try {
    if ('share' in navigator) await navigator.share({ title, url })
    else await sheet()?.share?.({ title, url, dialogTitle: _t('Havolani yuborish') })
  } catch (error) {
    // Closing the system's share sheet without choosing rejects with AbortError, which is no
    // failure to report.
    if (!(error instanceof Error && error.name === 'AbortError')) toast(_t('Yuborib boʻlmadi'))
  }
}

/** True when the link is gone. */
export async function revoke(link: MyLink, asked = false): Promise<boolean> {
  // With asked set to true the question is skipped, for a caller that has already put it to the
  // user.
  const sure =
    asked ||
    (await confirmDeleting(
      _t('Havolani oʻchirasizmi?'),
      _t('«{name}» havolasi oʻchiriladi va endi ochilmaydi. Buni qaytarib boʻlmaydi.', { name: link.name }),
      _t('Havolani oʻchirish'),
    ))
  if (!sure) return false
  try {
    await deleteLink(link.id, await ownerOf(link))
  } catch (error) {
    // When the service doesn't know the link, it has expired or been deleted already, so the aim
    // is reached and the entry is cleared as usual. After any other error the entry and its token
    // stay, so that deleting can be tried again.
    if (!(error instanceof ShareError) || error.code !== 'not_found') {
      toast(messageOf(error), 4000)
      return false
    }
  }
  // Comes after the service has answered, because this clears the owner's token, without which the
  // link could no longer be deleted.
  await forgetLink(link.id)
  toast(_t('Havola oʻchirildi — endi u ochilmaydi'))
  return true
}
