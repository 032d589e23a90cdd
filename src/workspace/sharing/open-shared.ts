// Opens the file behind a link as a document of one's own.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { hideToast, toast } from '../../shell/ui/toast'
import { importAndOpen } from '../files/import-open'
import { download, isShareId, linkFacts, notFound, ShareError } from './service'

/** True when the file's editor opens; otherwise the user has seen why not. */
export async function openShared(id: string): Promise<boolean> {
  try {
    if (!isShareId(id)) throw notFound()
    // A reload must not open the link again.
    if (new URLSearchParams(location.search).has('share')) history.replaceState(null, '', location.pathname)
    toast(_t('Fayl yuklanmoqda...'), 30_000)
    const facts = await linkFacts(id)
    const file = facts.protected ? await withPassword(id) : await download(id, '')
    if (!file) return false
    const name = file.name || facts.name || _t('fayl')
    return await importAndOpen({ name, data: file.data, handle: null }, address =>
      location.assign(`${address}&via=share`),
    )
  } catch (error) {
    hideToast()
    const message = error instanceof Error ? error.message : String(error)
    await modal(_t('Faylni ochib boʻlmadi'), h('p', null, message))
    return false
  }
}

/** Asks until the password is right; nothing when the user gives up. */
async function withPassword(id: string): Promise<Awaited<ReturnType<typeof download>> | null> {
  for (;;) {
    const field = h('input', {
      class: 'inp',
      type: 'password',
      id: 'sharedPassword',
      maxlength: 128,
      autocomplete: 'off',
    })
    const body = h(
      'div',
      { class: 'share-dialog' },
      h('label', { for: 'sharedPassword' }, _t('Faylni yuborgan odam bergan parolni kiriting')),
      field,
    )
    const ok = await modal(_t('Himoyalangan hujjat'), body, [
      { label: _t('Bekor qilish'), value: false },
      { label: _t('Ochish'), value: true, primary: true },
    ])
    if (!ok) return null
    try {
      return await download(id, field.value)
    } catch (error) {
      if (!(error instanceof ShareError) || error.code !== 'password') throw error
      toast(_t('Parol notoʻgʻri'), 3000)
    }
  }
}
