// Paragraphs as HTML: the one form in which slide text is shown and edited. Each paragraph is a `p`, its list in data
// attributes; each run is a `span` with what differs from the text around it.

import { pt2px } from '../../../deck/size'
import type { TextParagraph, TextRun } from '../../../deck/text/types'
import { esc } from '../../../shell/base/dom'
import { paintColor } from '../../../shell/safe/colours'
import { fontStack } from '../../../shell/ui/fonts'

export const ALIGN_CSS = { l: 'left', c: 'center', r: 'right', j: 'justify' } as const

/** `slideNumber` is what number fields show. */
export function parasToHtml(paras: readonly TextParagraph[] | undefined, slideNumber = 1): string {
  return paras?.length ? paras.map(each => paragraphHtml(each, slideNumber)).join('') : '<p><br></p>'
}

function paragraphHtml(paragraph: TextParagraph, slideNumber: number): string {
  const written = paragraph.runs.map(run => (run.t || run.fld ? runHtml(run, slideNumber) : '')).join('')
  // Where its stop lies is told by the length of the text before it: `placeTabs` measures that.
  const content = written.replaceAll('\t', '<span class="tab">\t</span>')
  // A last line that is empty has no height without a break of its own.
  const [first] = paragraph.runs
  const filled =
    !content && first
      ? runHtml({ ...first, t: '\n' })
      : !content || /<br>(?:<\/\w+>)*$/.test(content)
        ? `${content}<br>`
        : content
  const attributes = Object.entries(attributesOf(paragraph)).map(([name, value]) =>
    value ? ` ${name}="${esc(value)}"` : '',
  )
  return `<p${attributes.join('')}>${filled}</p>`
}

/** What a `p` says of its paragraph. */
function attributesOf(paragraph: TextParagraph): Record<string, string | number | undefined> {
  const { list, lvl, bu, bc, num, start, ind, tabs } = paragraph
  return {
    style: paragraphStyle(paragraph),
    'data-list': list,
    'data-lvl': lvl,
    'data-bu': bu,
    'data-bc': (list && paintColor(bc)) || undefined,
    'data-num': num,
    'data-start': start && start > 1 ? start : undefined,
    'data-ind': ind?.join(),
    'data-tabs': tabs?.join(),
  }
}

/** Gives a `p` that is being edited the settings of a paragraph; its text stays. */
export function restyleParagraph(element: HTMLElement, paragraph: TextParagraph): void {
  for (const [name, value] of Object.entries(attributesOf(paragraph)))
    if (value) element.setAttribute(name, String(value))
    else element.removeAttribute(name)
}

function paragraphStyle({ runs, align, list, bc, ls, lh, sb, sa, ind }: TextParagraph): string {
  const first = list && runs.find(run => run.t)
  // The letters around it would hold its lines apart.
  const size = runs.length && runs.every(run => run.sz) ? Math.max(...runs.map(run => run.sz ?? 0)) : 0
  return declarations({
    'text-align': align && ALIGN_CSS[align],
    'font-size': size && `${pt2px(size)}px`,
    'line-height': lh ? `${pt2px(lh)}px` : ls && ls !== 1 ? String(Math.round(120 * ls) / 100) : undefined,
    // Lines may run downwards.
    'margin-block-start': sb === undefined ? undefined : `${pt2px(sb)}px`,
    'margin-block-end': sa === undefined ? undefined : `${pt2px(sa)}px`,
    ...(ind && {
      'margin-inline-start': `${ind[1]}px`,
      'padding-inline-start': '0',
      'text-indent': `${ind[0] - ind[1]}px`,
      '--hang': list && `${Math.max(0, ind[1] - ind[0])}px`,
    }),
    // The marker looks like the text that follows it, unless it has a colour of its own.
    '--bc': (list && paintColor(bc)) || (first && paintColor(first.c)),
    '--bs': first?.sz ? `${pt2px(first.sz)}px` : undefined,
  })
}

export function runHtml(run: TextRun, slideNumber = 1): string {
  const text = run.fld
    ? `<span class="fld" data-fld="num">${slideNumber}</span>`
    : esc(run.t).replaceAll('\n', '<br>')
  const style = declarations({
    'font-weight': run.b && '700',
    'font-style': run.i && 'italic',
    'text-decoration': [run.u && 'underline', run.s && 'line-through'].filter(Boolean).join(' '),
    'font-size': run.sz && `${pt2px(run.sz)}px`,
    color: paintColor(run.c),
    'font-family': run.f && fontStack(run.f),
    'background-color': paintColor(run.hl),
  })
  // Raised and lowered letters are smaller than the size around them.
  const placed = run.va ? `<${run.va}>${text}</${run.va}>` : text
  const html = style ? `<span style="${esc(style)}">${placed}</span>` : placed
  return run.link ? `<span class="lnk" data-href="${esc(run.link)}">${html}</span>` : html
}

const declarations = (properties: Readonly<Record<string, string | number | false | undefined>>): string =>
  Object.entries(properties)
    .flatMap(([name, value]) => (value ? [`${name}:${value}`] : []))
    .join(';')
