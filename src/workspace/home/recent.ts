// The documents of this computer, the last changed first: open, find, remove.

import { h } from '../../shell/base/dom'
import { recentItem } from '../../shell/frame/recent-item'
import { _t } from '../../shell/texts/translate'
import { confirmDeleting } from '../../shell/ui/modal'
import { Store } from '../store/documents'
import { docPlaces } from '../store/summaries'
import { tellTrouble } from '../store/trouble-notice'
import type { DocListItem, DocPlace } from '../store/types'
import { longList } from './long-list'
import { openDocument } from './opening'

/** From so many documents on there is a search. */
const MANY = 11

const placeOf = async (id: string) => (await docPlaces()).find(place => place.id === id)

/** Who deletes the only copy has to know it. */
function askDeleting(name: string, place?: DocPlace): string {
  if (place && !(place.handle || place.driveId || place.copies?.length))
    return _t(
      '«{name}» roʻyxatdan va ilova xotirasidan oʻchirilsinmi? (Bu yagona nusxa: u hech qaysi faylga yozilmagan)',
      { name },
    )
  if (place?.fileBehind)
    return _t(
      '«{name}» roʻyxatdan va ilova xotirasidan oʻchirilsinmi? (Diskdagi faylda oxirgi oʻzgarishlar yoʻq)',
      { name },
    )
  return _t('«{name}» roʻyxatdan va ilova xotirasidan oʻchirilsinmi? (Diskdagi asl faylga tegilmaydi)', {
    name,
  })
}

export function recentFiles(): HTMLElement {
  let files: DocListItem[] = []
  let drawn = ''
  let trouble = ''

  const list = longList<DocListItem>({
    id: 'recent',
    search: {
      id: 'recentFilter',
      placeholder: _t('Nomi boʻyicha qidirish...'),
      label: _t('Soʻnggi fayllardan qidirish'),
    },
    textOf: ({ name = '' }) => name,
    row: file =>
      recentItem(
        file,
        () => void openDocument(file),
        () => void remove(file),
      ),
    moreText: n => _t('Yana {n} ta faylni koʻrsatish', { n }),
    noneText: () =>
      trouble ||
      (files.length
        ? _t('Bu nomli fayl topilmadi.')
        : _t('Hozircha fayllar yoʻq. Yuqoridan yangi fayl yarating yoki mavjud faylni oching.')),
  })
  list.search.hidden = true

  async function refresh(): Promise<void> {
    trouble = ''
    try {
      files = await Store.list()
    } catch (error) {
      // An empty list would look as if everything were gone.
      files = []
      trouble = _t('Hujjatlar roʻyxati oʻqilmadi, hujjatlarning oʻzi joyida turibdi.')
      tellTrouble(error)
    }
    const now = trouble + JSON.stringify(files)
    if (now === drawn) return
    drawn = now
    list.search.hidden = files.length < MANY
    if (list.search.hidden) list.search.value = ''
    list.draw(files)
  }

  async function remove(file: DocListItem): Promise<void> {
    const sure = await confirmDeleting(
      _t('Oʻchirish'),
      askDeleting(file.name ?? '', await placeOf(file.id)),
      _t('Oʻchirish'),
    )
    if (!sure) return
    const place = [...list.rows.children].findIndex(row => row.contains(document.activeElement))
    await Store.del(file.id)
    await refresh()
    // The row had the focus and is gone: the keyboard goes on with the next one.
    const next = list.rows.children[Math.min(place, list.rows.children.length - 1)]
    if (next instanceof HTMLElement) next.focus()
  }

  void refresh()
  // Documents change in other windows, and the browser may bring this page back as it was.
  addEventListener('pageshow', event => event.persisted && refresh())
  document.addEventListener('visibilitychange', () => document.hidden || refresh())

  return h(
    'section',
    { id: 'recentWrap', class: 'wrap', 'aria-labelledby': 'recentTitle' },
    h('div', { class: 'section-head' }, h('h2', { id: 'recentTitle' }, _t('Soʻnggi fayllar')), list.search),
    list.rows,
    list.more,
  )
}
