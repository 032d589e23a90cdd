// How a slide comes in.
import type { SlideTransition } from '../../../../deck/types'

const LETTERS: Readonly<Record<string, string>> = { l: 'l', r: 'r', t: 'u', b: 'd' }

export function transitionXml(transition: SlideTransition | undefined): string {
  if (!transition) return ''
  const { dur = 600, noClick, after } = transition
  const speed = dur <= 400 ? 'fast' : dur >= 900 ? 'slow' : 'med'
  const attributes = [
    ` spd="${speed}"`,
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
      return `<p:split orient="${dir?.startsWith('v') ? 'vert' : 'horz'}" dir="${dir?.endsWith('in') ? 'in' : 'out'}"/>`
    case 'zoom':
      return `<p:zoom dir="${dir === 'out' ? 'out' : 'in'}"/>`
    case 'cut':
      return '<p:cut/>'
    case 'fade':
      return '<p:fade/>'
  }
}
