// Pictures that stand on the web. Pasted ones are taken into the document as soon as their server gives them, so that
// they are there offline and in files. Those of a file that somebody else made stay where they are until the user agrees:
// asking for them would tell their server who opens the file, and when.
import { redrawn } from '../../editor/picture-files'
import { $$ } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { showNotice } from '../../workspace/store/notice-bar'
import type { Editor } from '../editing/editor'
import { MAX_WIDTH } from './insert-picture'

const WEB = /^https?:/i
/** Where the address of a picture waits; the vocabulary knows the attribute. */
const ADDRESS = 'data-web'

/** An empty frame in the place of a picture. */
const FRAME = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="160" height="90" viewBox="0 0 160 90">' +
    '<rect x="1" y="1" width="158" height="88" rx="6" fill="#f7f8fb" stroke="#c7cedb" stroke-dasharray="5 4"/>' +
    '<path d="m56 62 16-18 11 12 7-7 14 13z" fill="#c7cedb"/><circle cx="96" cy="36" r="5" fill="#c7cedb"/></svg>',
)}`

/** Puts frames in place of a file's pictures from the web, before anything of it is on the page. */
export function holdWebPictures(source: Document): void {
  for (const picture of source.querySelectorAll('img')) {
    const address = picture.getAttribute('src')?.trim() ?? ''
    picture.removeAttribute('srcset')
    // An address without a scheme takes that of the page that it stood on.
    if (!WEB.test(address) && !address.startsWith('//')) continue
    picture.setAttribute(ADDRESS, address.replace(/^\/\//, 'https://'))
    picture.setAttribute('src', FRAME)
  }
}

/** The picture as data; undefined when its server doesn't give it to other pages. */
async function taken(address: string): Promise<string | undefined> {
  const picture = new Image()
  picture.crossOrigin = 'anonymous'
  picture.src = address
  try {
    await picture.decode()
    const isPhoto = /\.(jpe?g|webp)\b/i.test(address)
    return redrawn(picture, Math.min(picture.naturalWidth, MAX_WIDTH), isPhoto ? 'image/jpeg' : 'image/png')
  } catch {
    return undefined // It goes on being shown from where it stands.
  }
}

export function startWebPictures(editor: Editor): void {
  const tried = new WeakSet<Element>()

  function takeIn(): void {
    for (const picture of editor.root.getElementsByTagName('img')) {
      const address = picture.getAttribute('src') ?? ''
      if (!WEB.test(address) || tried.has(picture)) continue
      tried.add(picture)
      void taken(address).then(data => {
        if (!data || picture.getAttribute('src') !== address) return
        picture.src = data
        editor.changed()
      })
    }
  }

  function offer(): void {
    const waiting = $$<HTMLImageElement>(`img[${ADDRESS}]`, editor.root)
    if (waiting.length === 0) return
    const notice = showNotice(
      'webPictures',
      _t('Bu hujjatning rasmlari internetda turadi. Ular yuklansa, oʻsha saytlar hujjat ochilganini biladi.'),
      [
        {
          label: _t('Rasmlarni yuklash'),
          primary: true,
          run() {
            notice.remove()
            editor.checkpoint()
            for (const picture of waiting) {
              picture.src = picture.getAttribute(ADDRESS) ?? FRAME
              picture.removeAttribute(ADDRESS)
            }
            editor.changed()
          },
        },
        { label: '×', title: _t('Yopish'), run: () => notice.remove() },
      ],
    )
  }

  editor.on('change', takeIn)
  editor.on('load', () => {
    takeIn()
    offer()
  })
}
