// Fields that mean nothing to the page, in the words of their file: the runs before their result and behind it.
import { attr, deep, kid, kids } from '../../../../office/xml'
import { signOfForm } from '../../form-signs'
import { xmlOf } from '../../markup'
import { isOn } from '../../read/parts/properties'
import { levelsOfContents } from '../../read/text/contents'

export interface KeptField {
  /** Everything up to the result. */
  readonly code: string
  /** What it says to other programs. */
  readonly instruction: string
  /** All of a field that shows nothing. */
  readonly whole?: string
  /** What the file shows for it. */
  readonly result?: string
}

const fieldEnd = (look = ''): string => `<w:r>${look}<w:fldChar w:fldCharType="end"/></w:r>`
export const FIELD_END = fieldEnd()

/** The field that begins with a "w:fldChar" element. */
export function keptField(begin: Element): KeptField {
  const first = begin.parentElement
  const runs = document.createTreeWalker(begin.ownerDocument, NodeFilter.SHOW_ELEMENT, {
    acceptNode: node => (node.nodeName === 'w:r' ? NodeFilter.FILTER_ACCEPT : NodeFilter.FILTER_SKIP),
  })
  let depth = 0
  let code: string | undefined
  let isHidden = false
  let result = ''
  let xml = ''
  let instruction = ''
  if (first) runs.currentNode = first
  for (let run: Node | null = first; run instanceof Element; run = runs.nextNode()) {
    const copy = run.cloneNode(false) as Element
    for (const part of kids(run)) {
      const type =
        part.nodeName === 'w:fldChar' && (part === begin || depth > 0) && attr(part, 'w:fldCharType')
      if (type === 'begin') depth++
      if (depth === 0 && part.nodeName !== 'w:rPr') continue
      if (code !== undefined && part.nodeName === 'w:t') result += part.textContent
      if (depth === 1 && /^w:(i|delI)nstrText$/.test(part.nodeName)) instruction += part.textContent
      copy.append(part.cloneNode(true))
      if (type === 'separate' && depth === 1) {
        code = xml + xmlOf(copy)
        // The page has its result, unless that begins hidden.
        isHidden = isOn(kid(kid(run, 'w:rPr'), 'w:vanish'))
      }
      if (type === 'end' && --depth === 0) {
        xml += xmlOf(copy)
        return code === undefined || isHidden
          ? { code: xml, instruction, whole: xml }
          : { code, instruction, result }
      }
    }
    xml += xmlOf(copy)
  }
  return { code: code ?? '', instruction }
}

/** The code of contents as deep as these: it may gather more than headings. */
export function contentsCode(main: Element | undefined, levels: string | undefined): string | undefined {
  for (const code of deep(main, 'w:instrText')) {
    // Others list figures and tables.
    if (!/^\s*TOC\b(?!.*\\[ac]\b)/i.test(code.textContent)) continue
    let run: Element | null = code.parentElement
    while (run && !kid(run, 'w:fldChar')) run = run.previousElementSibling
    const begin = kid(run, 'w:fldChar')
    if (begin && run?.parentElement && levelsOfContents(run.parentElement) === levels)
      return keptField(begin).code || undefined
  }
  return undefined
}

export interface KeptForm {
  /** Its runs, with the look that its text has now. */
  readonly like: (properties: string) => string
  /** The part of the text for which it stands; none where that is something that such a field can't show. */
  readonly shown?: string
}

/** A box to tick or a list of a form as it stands now; undefined for other fields. */
export function formXml(begin: Element, now: string): KeptForm | undefined {
  const before = signOfForm(begin)
  if (!before) return undefined
  // The box looks like the mark at its end.
  const look = kid(begin.parentElement ?? undefined, 'w:rPr')
  const { code, whole = code + fieldEnd(look && xmlOf(look)) } = keptField(begin)
  const copy = begin.cloneNode(true) as Element
  const [list, box] = ['w:ddList', 'w:checkBox'].map(name => deep(copy, name)[0])
  const data = list ?? box
  const states = list ? kids(list, 'w:listEntry').map(entry => attr(entry, 'w:val') ?? '') : ['☐', '☒']
  const [shown] = states
    .filter(state => state && (now.startsWith(state) || now.endsWith(state)))
    .sort((one, other) => other.length - one.length)
  if (!data || !shown || shown === before) return { like: dressed(whole), shown }
  const name = list ? 'w:result' : 'w:checked'
  const said = kid(data, name) ?? data.ownerDocument.createElementNS(data.namespaceURI, name)
  said.setAttributeNS(data.namespaceURI, 'w:val', `${states.indexOf(shown)}`)
  if (list) data.prepend(said)
  else data.append(said)
  return { like: dressed(whole.replace(xmlOf(begin), xmlOf(copy))), shown }
}

/** Runs that take other properties, unless somebody's change to those they have is still open. */
const dressed = (runs: string) => (properties: string) =>
  runs.includes('<w:rPrChange')
    ? runs
    : runs.replace(/(<w:r(?: [^>]*[^/>])?>)(<w:rPr\/>|<w:rPr>.*?<\/w:rPr>)?/gs, (_, run) => run + properties)
