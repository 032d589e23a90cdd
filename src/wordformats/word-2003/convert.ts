// Word 2003 could keep a whole document in one XML file. It is taken apart into the package that Word files are
// today, and then read like any other.
import { draftPackage } from '../../office/package/package-draft'
import { parseXml } from '../../office/parse-xml'
import { fromBase64, pictureType } from '../../office/pictures/pictures'
import { shownPicture } from '../../office/pictures/shown-pictures'
import { xmlText } from '../../office/xml-text'
import { type Prefix, part } from '../docx/markup'
import { decodeXml } from './decode'
import { isFlatPackage, unpackFlat } from './flat-package'
import { children, isWord, own, write } from './markup'
import { numberingXml } from './numbering'
import type { Story } from './story'

const MAIN = 'word/document.xml'
const WORD = 'application/vnd.openxmlformats-officedocument.wordprocessingml'
const PREFIXES: readonly Prefix[] = ['w', 'r', 'v']

/** The bytes of a .docx with the same content. Fails when the file holds no document. */
export async function wordXmlToDocx(data: Uint8Array | ArrayBuffer): Promise<Uint8Array<ArrayBuffer>> {
  const root = parseXml(decodeXml(data instanceof Uint8Array ? data : new Uint8Array(data)))
  if (root && isFlatPackage(root)) return unpackFlat(root)
  const [body] = children(root, 'body')
  if (!root || !body) throw new Error('w:body yoʻq')

  const file = draftPackage()
  file.relate('', 'officeDocument', MAIN)
  const add = (name: string, element: string, content: string) => {
    // The number at the end belongs to the name of the part but not to its content type: `header2`
    // is stored as `word/header2.xml` and has the type of every `header`.
    file.add(`word/${name}.xml`, part(element, content, PREFIXES), `${WORD}.${name.replace(/\d+$/, '')}+xml`)
  }
  // Gathered before anything is written, because a shape only gives a name and its data may stand
  // anywhere in the file.
  const pictures = picturesOf(root)
  const notes = { footnote: [] as string[], endnote: [] as string[] }
  let headers = 0

  // Relationships belong to the part that uses them, so body, notes and each header get a story of
  // their own that differs in `from`. Notes, pictures and the count of headers are shared by them
  // all.
  const storyOf = (from: string): Story => ({
    relate: (type, target, external) => file.relate(from, type, target, external),
    note(kind, source) {
      // The empty string holds the place before the content is written, so that a note met inside
      // it can't take the same id. `push` gives the new length, so the first note has id 2 and
      // lies at index 0, hence `id - 2`.
      const id = notes[kind].push('') + 1
      notes[kind][id - 2] =
        `<w:${kind} w:id="${id}">${write(storyOf(`word/${kind}s.xml`), source.children)}</w:${kind}>`
      return `<w:${kind}Reference w:id="${id}"/>`
    },
    headers(section) {
      return (['hdr', 'ftr'] as const)
        .flatMap(kind => children(section, kind).map(source => ({ kind, source })))
        .map(({ kind, source }) => {
          const word = kind === 'hdr' ? 'header' : 'footer'
          // The count runs through all sections and both kinds, so no two parts share a name.
          const name = `${word}${++headers}`
          add(name, `w:${kind}`, write(storyOf(`word/${name}.xml`), source.children))
          // `odd` becomes `default`, and so does a missing type; others, such as `first`, pass as
          // they are.
          const type = own(source, 'type') === 'odd' ? 'default' : (own(source, 'type') ?? 'default')
          return `<w:${word}Reference w:type="${xmlText(type)}" r:id="${file.relate(from, word, `word/${name}.xml`)}"/>`
        })
        .join('')
    },
    picture(name) {
      const picture = pictures.get(name)
      if (!picture) return undefined
      const target = `word/media/${picture.name}`
      // A picture shown in several places is stored once, but each use asks for a relationship
      // from its own part.
      if (!file.has(target)) file.add(target, picture.data)
      return file.relate(from, 'image', target)
    },
  })

  const story = storyOf(MAIN)
  // Writing the body also fills `notes` and adds the parts of headers and pictures, so the notes
  // further down must come after it.
  file.add(
    MAIN,
    part('w:document', `<w:body>${write(story, body.children)}</w:body>`, PREFIXES),
    `${WORD}.document.main+xml`,
  )
  const common = {
    styles: children(root, 'styles')[0],
    numbering: children(root, 'lists')[0],
    settings: children(root, 'docPr')[0],
  }
  file.relate(MAIN, 'styles', 'word/styles.xml')
  // This part is always there, if need be empty, while numbering and settings are added only when
  // the source has them.
  add(
    'styles',
    'w:styles',
    common.styles
      ? write(
          story,
          [...common.styles.children].filter(child => isWord(child, 'style')),
        )
      : '',
  )
  if (common.numbering) {
    file.relate(MAIN, 'numbering', 'word/numbering.xml')
    add('numbering', 'w:numbering', numberingXml(story, common.numbering))
  }
  if (common.settings) {
    file.relate(MAIN, 'settings', 'word/settings.xml')
    // Only these three settings are carried over; the others in `docPr` are dropped.
    const kept = ['trackRevisions', 'defaultTabStop', 'evenAndOddHeaders'].flatMap(name =>
      children(common.settings, name),
    )
    add('settings', 'w:settings', write(story, kept))
  }
  // Last, when every story that could add a note has been written. The reference comes from the
  // main part, while links inside the notes hang on the part of the notes.
  for (const kind of ['footnote', 'endnote'] as const)
    if (notes[kind].length > 0) {
      file.relate(MAIN, `${kind}s`, `word/${kind}s.xml`)
      add(`${kind}s`, `w:${kind}s`, notes[kind].join(''))
    }
  return file.write()
}

interface Picture {
  /**
   * The file name within `word/media`, not the name that shapes use, which is the key of the map.
   */
  readonly name: string
  readonly data: Uint8Array
}

/** Pictures by the names that shapes call them by. Each stands where it is first shown. */
function picturesOf(root: Element): Map<string, Picture> {
  const pictures = new Map<string, Picture>()
  for (const element of root.getElementsByTagName('*')) {
    if (!isWord(element, 'binData')) continue
    // The type is told from the bytes, not from the name. For the ending it loses its prefix and
    // suffix: `image/svg+xml` becomes `svg`.
    const data = bytesOf(element.textContent ?? '')
    const isShown = shownPicture(data) !== undefined
    // Drawings of Windows have no type that browsers know.
    const ending = pictureType(data)?.replace(/^image\/|\+xml$/g, '') ?? 'emf'
    // What can't be shown is left out of the map. `picture` then answers undefined, and the shape
    // is written without a reference.
    if (isShown)
      pictures.set(own(element, 'name') ?? '', { name: `image${pictures.size + 1}.${ending}`, data })
  }
  return pictures
}

function bytesOf(text: string): Uint8Array {
  try {
    // The data is broken into lines in the XML, so white space goes before decoding.
    return fromBase64(text.replace(/\s+/g, ''))
  } catch {
    return new Uint8Array() // Damaged: a picture less.
  }
}
