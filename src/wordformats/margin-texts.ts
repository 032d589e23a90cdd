// Headers and footers as readers give them.
import { HEADER_TEXTS } from '../richtext/model/page-settings'
import type { ImportedHeaderFooter } from './import-result'

/** The margins of the page have a size of their own: text of the document's usual size, in points, says its own there. */
export function withSize(texts: ImportedHeaderFooter, size: number | undefined): ImportedHeaderFooter {
  const sized = { ...texts }
  for (const name of HEADER_TEXTS)
    sized[name] = texts[name]?.replace(/<(p|li)\b([^>]*)>/g, (tag, element: string, attributes: string) => {
      if (!size || attributes.includes('font-size')) return tag
      const style = `font-size:${size}pt`
      return attributes.includes('style="')
        ? tag.replace('style="', `style="${style};`)
        : `<${element}${attributes} style="${style}">`
    })
  return sized
}
