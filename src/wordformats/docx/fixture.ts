// Small Word files for tests, built from the few pieces of XML that a test is about.
import { writeZip } from '../../shell/zip/write'
import { part as partWith, v } from './markup'

export { v }

/** A part with its root element; what stands in it uses the customary prefixes. */
export const part = (root: string, content: string): string =>
  partWith(root, content, ['w', 'r', 'a', 'wp', 'pic', 'mc', 'v', 'w14', 'w15'])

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
      '[Content_Types].xml': '<Types xmlns="http://schemas.openxmlformats.org/package/2006/content-types"/>',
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

/** A field as a run of marks, with its stored result. */
export const field = (code: string, result: string): string =>
  r('<w:fldChar w:fldCharType="begin"/>') +
  r(`<w:instrText>${code}</w:instrText>`) +
  r('<w:fldChar w:fldCharType="separate"/>') +
  r(result) +
  r('<w:fldChar w:fldCharType="end"/>')
