// XML written as text. What comes from a document or its settings passes `xmlText` on its way in.

export const XML_DECLARATION = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>\n'

const ENTITIES: Readonly<Record<string, string>> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }

/** Text for content and for attributes in double quotes, without the characters that XML forbids. */
export const xmlText = (text: string): string =>
  text.replace(/[\0-\x08\x0b\x0c\x0e-\x1f\ufffe\uffff&<>"]/g, sign => ENTITIES[sign] ?? '')

/** A part whose elements were read and changed, as its bytes. */
export const serialised = (root: Element): Uint8Array<ArrayBuffer> =>
  new TextEncoder().encode(XML_DECLARATION + new XMLSerializer().serializeToString(root))
