// Headers and footers that somebody changes are written anew. Those that stay as they were go back as their file has them:
// with pictures and tables, and for each section its own.
import { HEADER_TEXTS, type HeaderFooterSettings, type HeaderText } from '../../richtext/model/page-settings'

type Headers = HeaderFooterSettings | null | undefined

const textsKept = (hf: Headers): readonly HeaderText[] =>
  hf?.src === 'orig' ? HEADER_TEXTS : (hf?.kept ?? [])

/** The headers with other texts. */
export function changedHeaders(hf: Headers, texts: Omit<HeaderFooterSettings, 'src'>): HeaderFooterSettings {
  const kept = textsKept(hf).filter(name => (hf?.[name] ?? '') === (texts[name] ?? ''))
  if (kept.length === 0) return { ...texts, src: 'own' }
  const { decided, turned, complex, drawn } = hf ?? {}
  const isSame = kept.length === HEADER_TEXTS.length && Boolean(hf?.diffFirst) === Boolean(texts.diffFirst)
  return {
    ...texts,
    src: isSame ? 'orig' : 'own',
    ...(!isSame && { kept }),
    ...(decided && { decided }),
    ...(turned && { turned }),
    ...(complex && { complex }),
    ...(drawn && { drawn }),
  }
}

/** It came with the file and holds more than words. */
export const holdsMore = (hf: Headers, text: HeaderText): boolean =>
  Boolean(hf?.complex) && textsKept(hf).includes(text) && (hf?.drawn?.includes(text) ?? true)
