// File names made of what a user calls a document.

const LONGEST = 120

/**
 * A name that every system can write: no separators or signs that some system reserves, nothing invisible
 * that could disguise the ending. The extension survives when a long name is cut.
 */
export function safeFileName(name: string, fallback: string): string {
  const text = name
    .replace(/[\\/:*?"<>|]/g, '-')
    .replace(/[\p{Cc}\p{Cf}\p{Zl}\p{Zp}]/gu, '')
    .replace(/\s+/g, ' ')
    .replace(/^[\s.]+|[\s.]+$/g, '')
  if (!/[^-.\s]/.test(text)) return fallback
  const [, stem = text, extension = ''] = /^(.+?)(\.[^.\s]{1,10})?$/.exec(text) ?? []
  // Old devices keep some names for themselves.
  const free = /^(con|prn|aux|nul|com\d|lpt\d)$/i.test(stem) ? `${stem}_` : stem
  return free.slice(0, LONGEST - extension.length).trimEnd() + extension
}
