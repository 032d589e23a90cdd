// The language of the page: settled once when the page starts, changed by storing the choice and loading
// the page anew, after open edits have had a moment to be stored.

import { WEB_BUILD } from '../base/channel'
import { h } from '../base/dom'
import { native } from '../base/native'
import { isTouch } from '../base/pointer-kind'
import { published } from '../base/publish'
import { readSetting, writeSetting } from '../base/settings-store'
import { closeLanguagePicker, showLanguagePicker } from './language-picker'
import {
  isLanguage,
  LANGUAGE_KEY,
  LANGUAGES,
  type LanguageRow,
  pageLanguage,
  storedLanguage,
} from './languages'
import { translatePage } from './page-texts'
import {
  _t,
  currentLanguage,
  fmt,
  isMac,
  type Language,
  localName,
  macKeys,
  settleLanguage,
  source,
  tryT,
} from './translate'

let chosen = false
let settle: (code: Language) => void = () => {}
/** Resolves with the language once nobody is being asked for it any more. */
export const languageReady = new Promise<Language>(resolve => {
  settle = resolve
})

/** Settles the language, translates the page's markup and asks a new user which language it shall be. */
export function startLanguage(): void {
  const language = pageLanguage()
  // A tablet that presents itself as a Mac has no such keyboard.
  const onMac = navigator.platform.startsWith('Mac') && navigator.maxTouchPoints <= 1
  settleLanguage(language, onMac, isTouch())
  const root = document.documentElement
  root.lang = language === 'uz' ? 'uz-Latn' : language
  root.dataset.lang = language
  document.title = tryT(document.title) ?? document.title
  translatePage(document.body)

  chosen = storedLanguage() !== undefined
  if (chosen) tellShell(language)
  const asks = !chosen && !WEB_BUILD && !root.hasAttribute('data-no-lang-picker')
  if (asks) showPicker()
  else settle(language)
}

/** Stores the choice; another language than the page's takes effect by loading the page anew. */
export async function chooseLanguage(code: string): Promise<void> {
  if (!isLanguage(code)) return
  if (!(await mayReload())) return
  writeSetting(LANGUAGE_KEY, code)
  chosen = true
  tellShell(code)
  if (code !== currentLanguage()) location.reload()
  else if (closeLanguagePicker()) settle(code)
}

export const showPicker = (): void => showLanguagePicker(chooseLanguage)

/** The languages for a menu, with the current one marked. */
export const languageList = (): (Omit<LanguageRow, 'line'> & { active: boolean })[] =>
  LANGUAGES.map(({ code, name }) => ({ code, name, active: code === currentLanguage() }))

/** The row of the About box in which the user changes the language. */
export function languageControl(): HTMLElement {
  const list = h(
    'select',
    { class: 'sel', id: 'uiLang', 'aria-label': _t('Interfeys tili') },
    LANGUAGES.map(({ code, name }) => h('option', { value: code, lang: code }, name)),
  )
  list.value = currentLanguage()
  list.addEventListener('change', async () => {
    await chooseLanguage(list.value)
    // The user may have stayed with edits that can't be stored.
    list.value = readSetting(LANGUAGE_KEY) ?? currentLanguage()
  })
  return h('div', { class: 'lang-ctl' }, h('label', { for: list.id }, _t('Interfeys tili:')), ' ', list)
}

/** Pending edits are stored first. The page that holds them knows how long to wait, and when the user stays. */
async function mayReload(): Promise<boolean> {
  const flush = published<() => Promise<unknown>>('KelvaraFlush')
  try {
    return (await flush?.()) !== false
  } catch (error) {
    console.warn(error)
    return true
  }
}

function tellShell(code: Language): void {
  try {
    native()?.setLang?.(code)
  } catch {
    // The shell's menus keep their language; the page has its own.
  }
}

/** What the page publishes. */
export const I18N = {
  get lang() {
    return currentLanguage()
  },
  get mac() {
    return isMac()
  },
  langs: LANGUAGES,
  ready: languageReady,
  chosen: () => chosen,
  t: _t,
  fmt,
  macKeys,
  source,
  tryT,
  localName,
  dom: translatePage,
  setLang: chooseLanguage,
  control: languageControl,
  list: languageList,
  showPicker,
}
