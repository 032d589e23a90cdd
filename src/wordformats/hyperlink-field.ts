// Links of old files are fields whose code says where they lead: HYPERLINK "address" \l "place" \o "tip".

/** Switches that are followed by a text of their own. */
const WITH_TEXT = /^[lot]$/i

/** Where the link leads; undefined for other fields and for links without a target. */
export function linkOfField(instruction: string): string | undefined {
  const code = instruction.match(/^\s*HYPERLINK\b(.*)$/is)?.[1]
  if (code === undefined) return undefined
  let address: string | undefined
  let place: string | undefined
  let waiting: string | undefined
  for (const [, letter, quoted, bare] of code.matchAll(/\\([a-z])(?=[\s"\\]|$)|"([^"]*)"|([^\s"]+)/gi)) {
    if (letter !== undefined) waiting = WITH_TEXT.test(letter) ? letter.toLowerCase() : undefined
    else {
      const text = quoted ?? bare
      if (waiting === undefined) address ??= text
      else if (waiting === 'l') place = text
      waiting = undefined
    }
  }
  const target = `${address ?? ''}${place ? `#${place}` : ''}`
  return target || undefined
}
