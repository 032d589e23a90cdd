// Links of old files are fields whose code says where they lead: HYPERLINK "address" \l "place" \o "tip".

/** Switches that are followed by a text of their own. */
const WITH_TEXT = /^[lot]$/i

export interface FieldLink {
  readonly href: string
  /** What is told of it when the mouse stands on it, and the window in which it opens. */
  readonly tooltip?: string | undefined
  readonly frame?: string | undefined
}

/** Undefined for other fields and for links without a target. */
export function linkOfField(instruction: string): FieldLink | undefined {
  const code = instruction.match(/^\s*HYPERLINK\b(.*)$/is)?.[1]
  if (code === undefined) return undefined
  const said = new Map<string, string>()
  let waiting = ''
  for (const [, letter, quoted, bare] of code.matchAll(/\\([a-z])(?=[\s"\\]|$)|"([^"]*)"|([^\s"]+)/gi)) {
    if (letter !== undefined) waiting = WITH_TEXT.test(letter) ? letter.toLowerCase() : ''
    else {
      if (waiting || !said.has('')) said.set(waiting, quoted ?? bare ?? '')
      waiting = ''
    }
  }
  const place = said.get('l')
  const href = `${said.get('') ?? ''}${place ? `#${place}` : ''}`
  return href ? { href, tooltip: said.get('o'), frame: said.get('t') } : undefined
}

/** The page knows only where links lead. */
export const saysMore = ({ tooltip, frame }: FieldLink): boolean => Boolean(tooltip ?? frame)
