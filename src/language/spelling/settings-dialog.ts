// The settings of the spell checker: what is installed, what may be asked of the text service, and the key
// for it. It says plainly what leaves the device and when.

import { h } from '../../shell/base/dom'
import { writeSetting } from '../../shell/base/settings-store'
import { _t, currentLanguage } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import {
  BUILT_IN_TOKEN,
  consentSetting,
  getToken,
  hasBuiltInToken,
  hasConsent,
  isRecord,
  loadToken,
  request,
  setToken,
  userTokenNow,
} from '../scripts/text-service'
import { packFolder } from './dictionary-files'
import { clearCache } from './document-check'
import { clearPersonalWords, personalWordCount } from './personal-words'
import { info, ready, updatePacks } from './speller'

const messageOf = (error: unknown) => (error instanceof Error ? error.message : String(error))

/**
 * With no stems the load has either failed or is still running; the error text tells which.
 */
function dictionaryLine(): string {
  const { stems, dicts, error } = info()
  if (stems === 0) return error ? _t('Lugʻat yuklanmadi: {err}', { err: error }) : _t('Lugʻat yuklanmoqda...')
  // A separator goes before every group of three digits counted from the end: 1234567 becomes 1
  // 234 567, or 1,234,567 in English. The \B keeps one from the front of 123456.
  const n = String(stems).replace(/\B(?=(\d{3})+$)/g, currentLanguage() === 'en' ? ',' : ' ')
  // The built-in dictionary goes by the id uz-base and is no pack. trim() drops the space that a
  // pack with an empty version leaves.
  const packs = dicts.filter(({ id }) => id !== 'uz-base').map(({ id, ver }) => `${id} ${ver}`.trim())
  return packs.length > 0
    ? _t('Lugʻat: {n} ta oʻzak va soʻz; paketlar: {packs}.', { n, packs: packs.join(', ') })
    : _t('Lugʻat: {n} ta oʻzak va soʻz.', { n })
}

/** What is installed, and a button that looks for more where there is a site to ask. */
function dictionaryPart(): HTMLElement {
  const line = h('p', null, dictionaryLine())
  const refresh = () => {
    line.textContent = dictionaryLine()
  }
  // ready() starts the load if nobody has yet, and gives false instead of rejecting when the
  // dictionaries fail to load, so the line is redrawn with the error too.
  void ready().then(refresh)
  const result = h('output')
  const update = async () => {
    result.textContent = _t('Tekshirilmoqda...')
    // Forced, so packs with an unchanged version and digest are fetched again as well. A failed
    // update arrives in error, not as a rejection, which is why there is no try here.
    const { error, installed } = await updatePacks(true)
    if (error) result.textContent = _t('Yangilab boʻlmadi: {err}', { err: error })
    else if (installed.length > 0)
      result.textContent = _t('Oʻrnatildi: {list}', { list: installed.join(', ') })
    else result.textContent = _t('Lugʻat eng soʻnggi holatda ✓')
    // Needed after an error too: packs installed before it stay in the engine and change the
    // counts.
    refresh()
    clearCache()
  }
  const button = h('button', { type: 'button', class: 'pbtn', onclick: update }, _t('Lugʻatni yangilash'))
  return h('section', null, line, packFolder() && h('div', { class: 'ask-line' }, button, result))
}

/** Tries the key that stands in the field; one that works stays, another gives way to the one before. */
function connectionTest(field: HTMLInputElement): HTMLElement {
  const result = h('output')
  const test = async () => {
    // Kept first, because the key under test is stored before the request goes out and the catch
    // branch must put the old one back.
    const before = userTokenNow()
    result.className = ''
    result.textContent = _t('Tekshirilmoqda...')
    try {
      await setToken(field.value.trim())
      // kitb is a wrong word, so the count can show that the service judged the text. An answer
      // that does not throw counts as connected; one without a data array reports 0.
      const answer = await request('suggestions', 'salom dunyo kitb', hasBuiltInToken() ? BUILT_IN_TOKEN : '')
      const items = isRecord(answer) && Array.isArray(answer['data']) ? answer['data'] : []
      result.className = 'good'
      result.textContent = _t('Ulandi ✓ ({n} ta xato topildi)', { n: items.length })
    } catch (error) {
      await setToken(before)
      result.className = 'bad'
      result.textContent = _t('Xato: {err}', { err: messageOf(error) })
    }
  }
  const button = h('button', { type: 'button', class: 'pbtn', onclick: test }, _t('Ulanishni tekshirish'))
  return h('div', { class: 'ask-line' }, button, result)
}

/** True when something changed that wants a new check of the document. */
export async function settingsDialog(): Promise<boolean> {
  // The key must be loaded before getToken() is read to fill the field below.
  await loadToken()
  const token = getToken()
  const extras = h('input', { type: 'checkbox', checked: hasConsent() })
  // The built-in key is never put into the field: it stands empty, and the placeholder says that a
  // key is there.
  const field = h('input', {
    class: 'inp',
    type: 'password',
    autocomplete: 'off',
    value: token === BUILT_IN_TOKEN ? '' : token,
    placeholder: hasBuiltInToken() ? _t('Ixtiyoriy — dasturda ichki kalit bor') : 'API token',
  })
  const shown = h('input', {
    type: 'checkbox',
    onchange: () => {
      field.type = shown.checked ? 'text' : 'password'
    },
  })
  const body = h(
    'div',
    { class: 'spell-settings' },
    h(
      'p',
      null,
      _t(
        'Imlo internetsiz tekshiriladi: oʻzbekcha lugʻat va qoʻshimchalar tahlili dasturning ichida. Matningiz tekshirish uchun hech qayerga yuborilmaydi.',
      ),
    ),
    packFolder() &&
      h(
        'p',
        null,
        _t('Internet boʻlganda qoʻshimcha lugʻat paketlari ishlab chiquvchining saytidan oʻzi yuklanadi.'),
      ),
    dictionaryPart(),
    h('label', { class: 'choice' }, extras, _t('Onlayn matn xizmatidan ham variantlar olinsin (ixtiyoriy)')),
    h(
      'p',
      { class: 'hint' },
      _t(
        'Belgilansa, xizmatga lugʻat xato deb topgan soʻzlar yuboriladi, matnni boshqa alifboga oʻgirganingizda esa toʻliq matn. Belgilanmasa va oʻz kalitingizni kiritmasangiz, hech narsa yuborilmaydi.',
      ),
    ),
    h('label', { class: 'field' }, h('span', null, _t('Matn xizmati kaliti (API token)')), field),
    h('label', { class: 'choice' }, shown, _t('Kalitni koʻrsatish')),
    connectionTest(field),
    h(
      'p',
      { class: 'hint' },
      _t('Kalit faqat shu kompyuterda saqlanadi. Shaxsiy lugʻatda: {n} ta soʻz.', { n: personalWordCount() }),
    ),
  )
  // Cancel writes nothing, but a key that passed the connection test is already stored and stays.
  const choice = await modal<'clear' | 'cancel' | 'save'>(_t('Imlo tekshiruvi sozlamalari'), body, [
    { label: _t('Lugʻatni tozalash'), value: 'clear', danger: true },
    { label: _t('Bekor qilish'), value: 'cancel' },
    { label: _t('Saqlash'), value: 'save', primary: true },
  ])
  if (choice === 'clear') {
    // Empties the kept list only: ignored words last as long as the page, and a key or tick
    // changed in the dialog is not saved here.
    clearPersonalWords()
    toast(_t('Shaxsiy lugʻat tozalandi'))
  } else if (choice === 'save') {
    await setToken(field.value.trim())
    writeSetting(consentSetting, extras.checked ? '1' : '0')
    clearCache()
    toast(_t('Saqlandi'))
  }
  // Saving counts as a change even when key and tick are as before.
  return choice === 'clear' || choice === 'save'
}
