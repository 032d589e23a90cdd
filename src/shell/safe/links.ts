// Links from files and from the clipboard. What may stay in a document is more than what may be opened.

const KEPT = new Set(['http', 'https', 'mailto', 'tel', 'ftp', 'file'])
const OPENABLE = new Set(['http', 'https', 'mailto'])

/** The cleaned link when a document may keep it: relative, a bookmark, or with a harmless scheme. */
export function safeHref(href: unknown): string | undefined {
  const link = clean(href)
  if (!link || /[\u0000-\u001f]/.test(link)) return undefined
  const scheme = schemeOf(link)
  return scheme === undefined || KEPT.has(scheme) ? link : undefined
}

/** The cleaned link when the system browser may be given it. */
export function openableHref(href: unknown): string | undefined {
  const link = safeHref(href)
  return link && OPENABLE.has(schemeOf(link) ?? '') ? link : undefined
}

/** Browsers overlook these characters, so a scheme must not hide behind them. */
const clean = (href: unknown): string =>
  String(href ?? '')
    .replace(/^[\u0000-\u0020]+|[\u0000-\u0020]+$/g, '')
    .replace(/[\t\n\r]/g, '')

const schemeOf = (link: string): string | undefined => /^([a-z][a-z0-9+.-]*):/i.exec(link)?.[1]?.toLowerCase()
