// Cross references are fields whose code names a place and what they say of it: REF place \\r \\h.

const NUMBERS = /^[nrw]$/

/** What the page calls such a reference, as in "r _Ref5"; undefined for other fields, and for those that say something else. */
export function referenceOfField(instruction: string): string | undefined {
  const [, name, place, switches = ''] = /^\s*(REF|PAGEREF)\s+"?([^\s"\\]+)"?(.*)$/is.exec(instruction) ?? []
  if (!name || !place) return undefined
  const letters = [...switches.matchAll(/\\([a-z])(?![a-z])/gi)].map(([, letter = '']) =>
    letter.toLowerCase(),
  )
  const asked = letters.filter(letter => letter !== 'h')
  const isPlain = switches.replace(/\\\*\s*(mergeformat|charformat)\b|\\[a-z](?![a-z])|\s/gi, '') === ''
  if (!isPlain || asked.length > 1) return undefined
  const [kind = name.toUpperCase() === 'REF' ? 't' : 'p'] = asked
  return NUMBERS.test(kind) || asked.length === 0 ? `${kind} ${place}` : undefined
}
