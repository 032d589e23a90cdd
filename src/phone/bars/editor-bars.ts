// The bars of an editor on a phone: name, state and the way back above the document; its tools by category below it,
// over the keyboard.

import { $, h } from '../../shell/base/dom'
import { isPhone, isReading } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { movable } from '../layout/phone-layout'
import { remember, remembered } from '../layout/settings'
import { sheetMenu } from '../layout/sheets'
import { type Category, describe, isThere, runTool, type Tool } from '../tools/tool'
import { barButton, doneButton, editButton, keepFocus } from './buttons'
import { offerTip } from './first-use-tip'

export interface EditorTools {
  kind: 'doc' | 'sheet' | 'slides'
  /** The sheet behind the three dots. */
  moreTitle: string
  more: readonly (Tool | '-')[]
  /** Buttons of the upper bar, beside those that every editor has. */
  bar?: readonly Tool[]
  categories: readonly Category[]
  /** Said once, above the tools. */
  tip: string
  /** Takes the place of the tools while a cell is typed into. */
  entry?: HTMLElement
  /** Called once, when the bars stand. */
  ready?: () => unknown
}

/** Events in a burst cost one refresh, so long after the last, in ms. */
const REST = 80

export function startEditorBars(tools: EditorTools): void {
  const states = createStates()
  document.body.prepend(topBar(tools, states))
  const strip = toolStrip(tools, states)
  const status = $('.statusbar')
  if (status) status.before(strip)
  else document.body.append(strip)
  document.body.append(editButton())
  keepHeight(strip)
  tools.ready?.()
  states.soon()
  offerTip(tools.kind, tools.tip, strip)
}

interface States {
  /** The buttons that are shown now, with their commands. */
  show(buttons: ReadonlyMap<HTMLElement, string>): void
  /** A button that is always shown. */
  add(button: HTMLElement, name: string): HTMLElement
  soon(): void
  now(): void
}

/** Buttons show what holds for the selection, as the ribbon does. */
function createStates(): States {
  let shown: ReadonlyMap<HTMLElement, string> = new Map()
  const always = new Map<HTMLElement, string>()
  let timer = 0
  const refresh = () => {
    if (!isPhone()) return
    for (const [button, name] of [...always, ...shown]) {
      const { on, ready = true } = describe(name) ?? {}
      if (button instanceof HTMLButtonElement) button.disabled = !ready
      if (on === undefined) continue
      button.classList.toggle('on', on === true)
      button.ariaPressed = String(on)
    }
  }
  const soon = () => {
    clearTimeout(timer)
    timer = window.setTimeout(refresh, REST)
  }
  for (const event of ['selectionchange', 'mouseup', 'keyup', 'touchend', 'kelvara:back', 'kelvara:change'])
    document.addEventListener(event, soon, { passive: true })
  return {
    soon,
    add(button, name) {
      always.set(button, name)
      return button
    },
    show(buttons) {
      shown = buttons
    },
    now: refresh,
  }
}

function topBar({ moreTitle, more, bar = [] }: EditorTools, states: States): HTMLElement {
  const done = states.soon
  const title = h('div', { class: 'm-title' })
  const run = (tool: Tool) => (event: Event) => runTool(tool, event.currentTarget as Element, done)
  const button = (tool: Tool, className?: string) =>
    barButton(iconOf(tool) ?? '', tool.label, run(tool), className)
  const rows = () =>
    more
      .filter(tool => tool === '-' || (isThere(tool) && !(tool.edits && isReading())))
      .map(tool =>
        tool === '-'
          ? tool
          : { label: tool.label, icon: iconOf(tool), action: () => runTool(tool, null, done) },
      )
  const element = h(
    'header',
    { class: 'm-bar no-print' },
    // The page's own way home saves first.
    barButton('back', _t('Bosh sahifa'), () => $('.titlebar .home')?.click()),
    title,
    states.add(button({ cmd: 'undo', label: _t('Bekor qilish##undo') }, 'm-hide-view'), 'undo'),
    states.add(button({ cmd: 'redo', label: _t('Qaytarish') }, 'm-hide-view'), 'redo'),
    bar.map(tool => button(tool, 'm-own')),
    doneButton(),
    barButton('more', _t('Yana'), () => sheetMenu(moreTitle, rows()), 'm-more'),
  )
  movable($('#docName'), title)
  movable($('#saveStatus'), title)
  return element
}

const iconOf = (tool: Tool): string | undefined =>
  tool.icon ?? ('cmd' in tool ? describe(tool.cmd)?.icon : undefined)

function toolStrip({ kind, categories, entry }: EditorTools, states: States): HTMLElement {
  const memory = `${kind}.cat`
  const row = h('div', { class: 'm-row', role: 'toolbar' })
  const shown = categories
    .map(({ name, tools }) => ({ name, tools: tools.filter(isThere) }))
    .filter(({ tools }) => tools.length > 0)
  const chips = shown.map(({ name }, i) =>
    keepFocus(h('button', { type: 'button', role: 'tab', onclick: () => press(i) }, h('span', null, name))),
  )

  function press(index: number): void {
    choose(index)
    remember(memory, String(index))
    states.now()
    row.scrollLeft = 0
    chips[index]?.scrollIntoView({ inline: 'center', block: 'nearest' })
  }

  function choose(index: number): void {
    const category = shown[index]
    if (!category) return
    for (const [i, chip] of chips.entries()) {
      chip.classList.toggle('on', i === index)
      chip.ariaSelected = String(i === index)
    }
    const buttons = new Map(category.tools.map(tool => [toolButton(tool, states.soon), tool]))
    row.replaceChildren(...buttons.keys())
    row.ariaLabel = category.name
    states.show(
      new Map([...buttons].flatMap(([button, tool]) => ('cmd' in tool ? [[button, tool.cmd]] : []))),
    )
  }

  const last = Number(remembered(memory))
  choose(shown[last] ? last : 0)
  const names = h('div', { class: 'm-cats', role: 'tablist' }, chips)
  // Beside a keyboard and on a turned phone they have another width. Neighbours show that there are more.
  const showChosen = () => $('.on', names)?.scrollIntoView({ inline: 'center', block: 'nearest' })
  new ResizeObserver(showChosen).observe(names)
  return h('div', { class: 'm-tools no-print' }, entry, names, row)
}

function toolButton(tool: Tool, done: () => void): HTMLElement {
  const letter = 'cmd' in tool ? describe(tool.cmd)?.letter : undefined
  const sign = tool.sign ?? (tool.icon ? undefined : letter?.text)
  const face = sign
    ? h('span', { class: 'm-face', style: tool.sign ? undefined : letter?.style }, sign)
    : h('span', { class: 'm-face', html: icon(iconOf(tool) ?? 'plus') })
  return keepFocus(
    h(
      'button',
      {
        type: 'button',
        class: 'm-tool',
        title: tool.label,
        'data-tool': 'cmd' in tool ? tool.cmd : undefined,
        onclick: (event: Event) => runTool(tool, event.currentTarget as Element, done),
      },
      face,
      h('span', { class: 'm-name' }, inTwoLines(tool.label)),
    ),
  )
}

/** A name breaks at one place only, where its lines are the most even: the narrowest button then shows it whole. */
function inTwoLines(name: string): string {
  const words = name.split(' ')
  const lines = words.map((_, at) => [words.slice(0, at), words.slice(at)].map(line => line.join('\u00a0')))
  const width = (pair: string[]) => Math.max(...pair.map(line => line.length))
  return lines
    .reduce((best, pair) => (width(pair) < width(best) ? pair : best))
    .join(' ')
    .trim()
}

/** What floats over the document stands above the tools. Told to the whole page, their height would cost a new style of all of it. */
function keepHeight(strip: HTMLElement): void {
  const rule = h('style')
  document.head.append(rule)
  new ResizeObserver(() => {
    rule.textContent = `:is(.m-tip, .dm-chip, .toast, .notices) { --m-tools-h: ${strip.offsetHeight}px }`
  }).observe(strip)
}
