// Accepts or rejects all tracked changes in a part that otherwise goes back as it came.
import { parseXml } from '../../../../office/parse-xml'
import { deep, kid } from '../../../../office/xml'
import { isFormerLook } from '../../own-words'

const INSERTED = ['w:ins', 'w:moveTo']
const DELETED = ['w:del', 'w:moveFrom']

export function settled(xml: string, accept: boolean): string {
  const root = parseXml(xml)
  if (!root) return xml
  const [going, staying] = accept ? [DELETED, INSERTED] : [INSERTED, DELETED]
  // Looks stay as they are; what they were before is only told as long as somebody may refuse them.
  if (accept) for (const look of deep(root, '*').filter(isFormerLook)) look.remove()
  // Changes in properties tell of the row or of the mark at the end of the paragraph.
  for (const name of going)
    for (const change of deep(root, name)) {
      const owner = change.parentElement
      if (owner?.nodeName === 'w:trPr') owner.parentElement?.remove()
      else if (owner?.nodeName === 'w:rPr') joinNext(change.closest('p'))
      else change.remove()
    }
  for (const name of [...going, ...staying])
    for (const change of deep(root, name)) change.replaceWith(...change.childNodes)
  for (const text of deep(root, 'w:delText')) {
    const shown = text.ownerDocument.createElementNS(text.namespaceURI, 'w:t')
    shown.setAttribute('xml:space', 'preserve')
    shown.textContent = text.textContent
    text.replaceWith(shown)
  }
  return new XMLSerializer().serializeToString(root)
}

/** The paragraph goes on with the next one, whose end it gets. */
function joinNext(paragraph: Element | null): void {
  const next = paragraph?.nextElementSibling
  if (!paragraph || next?.nodeName !== 'w:p') return
  const properties = kid(paragraph, 'w:pPr')
  next.prepend(...[...paragraph.childNodes].filter(node => node !== properties))
  const own = kid(next, 'w:pPr')
  if (own) next.prepend(own)
  paragraph.remove()
}
