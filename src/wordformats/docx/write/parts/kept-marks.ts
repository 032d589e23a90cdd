// What a paragraph of the source holds and the page doesn't show goes back into it: bookmarks, hidden text, content
// controls. Names and ids of a file may stand in it once.
import { attr, deep, kid, kids } from '../../../../office/xml'
import { xmlText } from '../../../../office/xml-text'
import { xmlOf } from '../../markup'
import { movedPlaces, paragraphsWithUnseen, signOfForm, type Unseen } from '../../unseen'
import { signOfControl, withControls } from './block-controls'
import type { Source } from './source'

/** A content control or a form field around a part of a line. */
export interface Control {
  readonly begin: string
  readonly end: string
  /** It shows by itself what stands there. */
  readonly isWhole?: boolean
}

export type KeptMark = { readonly at: number } & (
  | { readonly xml: string }
  /** From here on the text stands in this control, or in none. */
  | { readonly control: Control | undefined }
)

export interface UnseenKeeper {
  /** What stands in a paragraph with this name and text, by its places. Each paragraph of the source gives it once. */
  take(name: string, text: string): readonly KeptMark[]
  /** Makes a name a bookmark of the file: false when there is one already. */
  name(bookmark: string): boolean
  /** The ends of bookmarks whose last paragraph is gone. */
  rest(): string
  /** The blocks of the main part with the content controls around them. */
  withControls(blocks: readonly string[]): readonly string[]
}

export function unseenKeeper(source: Source | undefined, newId: () => number): UnseenKeeper {
  let known: ReturnType<typeof paragraphsWithUnseen> | undefined
  const names = new Set<string>()
  const open = new Map<string, number>()
  const around: Element[] = []
  const name = (bookmark: string) => {
    if (names.has(bookmark)) return false
    names.add(bookmark)
    return true
  }
  const end = (id: number) => `<w:bookmarkEnd w:id="${id}"/>`

  function markXml({ kind, element, others = [] }: Unseen): string {
    const key = attr(element, 'w:id') ?? ''
    if (kind === 'run') {
      const xml = [element, ...others].map(xmlOf).join('')
      // What names other parts can't go back by itself.
      return xml.includes(' r:') ? '' : xml
    }
    if (kind === 'around') {
      if (!around.includes(element)) around.push(element)
      return signOfControl(around.indexOf(element))
    }
    if (kind === 'end') {
      const id = open.get(key)
      open.delete(key)
      return id === undefined ? '' : end(id)
    }
    const bookmark = attr(element, 'w:name') ?? ''
    if (!name(bookmark)) return ''
    const id = newId()
    open.set(key, id)
    return `<w:bookmarkStart w:id="${id}" w:name="${xmlText(bookmark)}"/>`
  }

  return {
    take(paragraph, text) {
      known ??= paragraphsWithUnseen(source?.main)
      const found = known.get(paragraph)?.shift()
      if (!found) return []
      const placeOf = movedPlaces(found.text, text)
      let depth = 0
      return found.unseen.flatMap((unseen, index): KeptMark[] => {
        const at = placeOf(unseen.at)
        const { kind, element } = unseen
        if (kind === 'open') {
          const close = found.unseen.findIndex(
            (one, place) => place > index && one.kind === 'close' && one.element === element,
          )
          const last = found.unseen[close]?.at ?? unseen.at
          const [before, now] = [found.text.slice(unseen.at, last), text.slice(at, placeOf(last))]
          if (depth++ > 0) return []
          const control =
            element.nodeName === 'w:r'
              ? formField(unseen, now)
              : {
                  begin: `<w:sdt>${xmlOf(propertiesOf(element, before, now, name))}<w:sdtContent>`,
                  end: '</w:sdtContent></w:sdt>',
                }
          return [{ at, control }]
        }
        if (kind === 'close') return --depth > 0 ? [] : [{ at, control: undefined }]
        const xml = markXml(unseen)
        return xml ? [{ at, xml }] : []
      })
    },
    name,
    rest: () => [...open.values()].map(end).join(''),
    withControls: blocks =>
      around.length > 0
        ? [
            withControls(blocks.join(''), around, (control, before, now) =>
              propertiesOf(control, before, now, name),
            ),
          ]
        : blocks,
  }
}

/** What goes away with other parts, or when the text has changed. */
const TIES = ['w:placeholder', 'w:dataBinding', 'w:showingPlcHdr']

/** The properties of a content control whose text was `before` and is `now`. */
function propertiesOf(
  control: Element,
  before: string,
  now: string,
  isNew: (name: string) => boolean,
): Element {
  const properties = (kid(control, 'w:sdtPr') ?? control).cloneNode(true) as Element
  for (const name of TIES) for (const tie of deep(properties, name)) tie.remove()
  // Details that only later versions know
  for (const later of kids(properties))
    if (!later.nodeName.startsWith('w:') && later.nodeName !== 'w14:checkbox') later.remove()
  const id = kid(properties, 'w:id')
  if (!isNew(`control ${attr(id, 'w:val')}`)) id?.remove()
  if (before !== now) {
    for (const date of deep(properties, 'w:date')) date.removeAttribute('w:fullDate')
    for (const box of deep(properties, 'w14:checkbox')) {
      const ticked = String.fromCodePoint(
        Number.parseInt(attr(kid(box, 'w14:checkedState'), 'w14:val') ?? '2612', 16),
      )
      kid(box, 'w14:checked')?.setAttribute('w14:val', now.includes(ticked) ? '1' : '0')
    }
  }
  return properties
}

const END = '<w:r><w:fldChar w:fldCharType="end"/></w:r>'

/** A field of a form with the text that the page shows for it; none when that is nothing the field can show. */
function formField({ element, others = [] }: Unseen, now: string): Control | undefined {
  const runs = others.map(run => run.cloneNode(true) as Element)
  const code = () => runs.map(xmlOf).join('')
  if (!signOfForm(element)) return { begin: code(), end: END }
  const [beginning] = runs
  const [box] = deep(beginning, 'w:checkBox')
  const [list] = deep(beginning, 'w:ddList')
  const entries = kids(list, 'w:listEntry').map(entry => attr(entry, 'w:val'))
  const value = list ? entries.indexOf(now) : ['☐', '☒'].indexOf(now)
  const data = box ?? list
  if (value < 0 || !beginning || !data) return undefined
  if (now !== signOfForm(element)) {
    const name = list ? 'w:result' : 'w:checked'
    const said = kid(data, name) ?? data.ownerDocument.createElementNS(data.namespaceURI, name)
    said.setAttributeNS(data.namespaceURI, 'w:val', `${value}`)
    if (list) data.prepend(said)
    else data.append(said)
  }
  return { begin: code(), end: runs.some(isEnd) ? '' : END, isWhole: true }
}

const isEnd = (run: Element): boolean =>
  deep(run, 'w:fldChar').some(mark => attr(mark, 'w:fldCharType') === 'end')
