// Small Word files for tests, built from the few pieces of XML that a test is about.
import { writeZip } from '../../shell/zip/write'

const NAMESPACES = Object.entries({
  w: 'http://schemas.openxmlformats.org/wordprocessingml/2006/main',
  r: 'http://schemas.openxmlformats.org/officeDocument/2006/relationships',
  a: 'http://schemas.openxmlformats.org/drawingml/2006/main',
  wp: 'http://schemas.openxmlformats.org/drawingml/2006/wordprocessingDrawing',
  pic: 'http://schemas.openxmlformats.org/drawingml/2006/picture',
  mc: 'http://schemas.openxmlformats.org/markup-compatibility/2006',
  v: 'urn:schemas-microsoft-com:vml',
  w14: 'http://schemas.microsoft.com/office/word/2010/wordml',
  w15: 'http://schemas.microsoft.com/office/word/2012/wordml',
})
  .map(([prefix, address]) => `xmlns:${prefix}="${address}"`)
  .join(' ')

/** A part with its root element; what stands in it uses the customary prefixes. */
export const part = (root: string, content: string): string => `<${root} ${NAMESPACES}>${content}</${root}>`

/** Rows of a relationship part. The type is the end of its address. */
export function relationships(
  ...rows: [id: string, type: string, target: string, external?: boolean][]
): string {
  const elements = rows.map(
    ([id, type, target, external]) =>
      `<Relationship Id="${id}" Type="http://schemas.openxmlformats.org/officeDocument/2006/relationships/${type}" ` +
      `Target="${target}"${external ? ' TargetMode="External"' : ''}/>`,
  )
  return `<Relationships xmlns="http://schemas.openxmlformats.org/package/2006/relationships">${elements.join('')}</Relationships>`
}

/** A Word file with this body; further parts by their names. */
export const wordFile = (body: string, parts: Readonly<Record<string, string | Uint8Array>> = {}) =>
  writeZip(
    Object.entries({
      '_rels/.rels': relationships(['rId1', 'officeDocument', 'word/document.xml']),
      'word/document.xml': part('w:document', `<w:body>${body}</w:body>`),
      ...parts,
    }),
  )

/** A paragraph with its properties and its text or runs. */
export const p = (content: string, properties = ''): string =>
  `<w:p><w:pPr>${properties}</w:pPr>${content.startsWith('<') ? content : r(content)}</w:p>`

/** A run of text, or of other content, with its properties. */
export const r = (content: string, properties = ''): string =>
  `<w:r><w:rPr>${properties}</w:rPr>${content.startsWith('<') ? content : `<w:t xml:space="preserve">${content}</w:t>`}</w:r>`

/** An element that only carries a value. */
export const v = (name: string, value: string | number): string => `<w:${name} w:val="${value}"/>`

/** A field as a run of marks, with its stored result. */
export const field = (code: string, result: string): string =>
  r('<w:fldChar w:fldCharType="begin"/>') +
  r(`<w:instrText>${code}</w:instrText>`) +
  r('<w:fldChar w:fldCharType="separate"/>') +
  r(result) +
  r('<w:fldChar w:fldCharType="end"/>')
