// How a slide comes in.
import type { SlideTransition } from '../../../../deck/types'

const COMPATIBILITY = 'http://schemas.openxmlformats.org/markup-compatibility/2006'
const NEWER = 'http://schemas.microsoft.com/office/powerpoint/2010/main'
const USUAL = 600
/**
 * The file names the way up or down where the deck names an edge, so t becomes u and b becomes d.
 */
const LETTERS: Readonly<Record<string, string>> = { l: 'l', r: 'r', t: 'u', b: 'd' }

/** What the three speeds of old files last. */
const SPEEDS: readonly number[] = [300, USUAL, 1000]

/** Other times stand in a newer form beside the old one. */
export function transitionXml(transition: SlideTransition | undefined): string {
  if (!transition) return ''
  const { dur = USUAL } = transition
  const plain = formXml(transition)
  // A dur of 300, 600 or 1000 is fully told by the plain element. A dur of 450 needs both forms:
  // programs that know p14 read the exact time, others take the fallback with its speed "med".
  if (SPEEDS.includes(dur)) return plain
  const exact = formXml(transition, ` p14:dur="${Math.round(dur)}"`)
  // Both namespaces are declared right here because Requires names a prefix, which must be known
  // where it stands.
  return `<mc:AlternateContent xmlns:mc="${COMPATIBILITY}"><mc:Choice xmlns:p14="${NEWER}" Requires="p14">${exact}</mc:Choice><mc:Fallback>${plain}</mc:Fallback></mc:AlternateContent>`
}

function formXml(transition: SlideTransition, exact = ''): string {
  const { dur = USUAL, noClick, after } = transition
  // The bounds give each time in SPEEDS a word of its own: 300 is fast, 600 med, 1000 slow.
  const speed = dur <= 400 ? 'fast' : dur >= 900 ? 'slow' : 'med'
  // An after of 0 is written and means going on at once; a negative one is left out.
  const attributes = [
    ` spd="${speed}"${exact}`,
    noClick ? ' advClick="0"' : '',
    after !== undefined && after >= 0 ? ` advTm="${Math.round(after)}"` : '',
  ]
  return `<p:transition${attributes.join('')}>${effectXml(transition)}</p:transition>`
}

function effectXml({ t, dir }: SlideTransition): string {
  // Without a direction the show moves upwards.
  const way = `dir="${LETTERS[dir ?? 't'] ?? 'u'}"`
  switch (t) {
    case 'push':
    case 'wipe':
    case 'cover':
      return `<p:${t} ${way}/>`
    case 'uncover':
      return `<p:pull ${way}/>`
    case 'split':
      // Here dir holds two facts, the axis at its start and in or out at its end. Without it the
      // split is horizontal and opens outwards.
      return `<p:split orient="${dir?.startsWith('v') ? 'vert' : 'horz'}" dir="${dir?.endsWith('in') ? 'in' : 'out'}"/>`
    case 'zoom':
      return `<p:zoom dir="${dir === 'out' ? 'out' : 'in'}"/>`
    case 'cut':
      return '<p:cut/>'
    case 'fade':
      return '<p:fade/>'
  }
}
