// Charts: a dialog for their kind, their data and what stands around it, with a picture of how they will look.

import type { ChartType, InlineChart } from '../../../charts/chart-model'
import { chartChoices, isRound, kindOf, stacks } from '../../../charts/kinds'
import { newChartData } from '../../../deck/chart-data'
import type { ChartElement } from '../../../deck/elements'
import { freeRoom } from '../../../deck/elements/new-elements'
import { uid } from '../../../deck/ids'
import { dims } from '../../../deck/size'
import { themeOf } from '../../../deck/themes/theme-of'
import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { dropDown, field, tick } from '../../../shell/ui/fields'
import { modal } from '../../../shell/ui/modal'
import { chartNode } from '../../drawing/element-box'
import { bgCss } from '../../drawing/paint'
import type { CommandTable } from '../../stage/commands'
import type { Stage } from '../../stage/stage'
import { addEls } from '../add-elements'
import { dataOf, gridOf } from './chart-grid'
import { gridEditor } from './grid-editor'

/**
 * The size at which the preview is drawn, whatever size the chart has on the slide.
 */
const PREVIEW = { w: 420, h: 240 }

export const chartCommands: CommandTable = {
  chart: { label: 'Diagramma', icon: 'chart', run: stage => editChart(stage) },
  chartData: {
    label: 'Diagramma maʼlumotlari',
    icon: 'chart',
    run(stage) {
      const { primary } = stage.selection
      // The dialog runs on by itself; the command doesn't wait for its answer.
      if (primary?.type === 'chart') void editChart(stage, primary)
    },
  },
}

/**
 * Without an element the dialog makes a new chart. The form works on a grid of its own and read
 * builds a new object, so the chart stays untouched until OK and cancelling has nothing to undo.
 */
export async function editChart(stage: Stage, el?: ChartElement): Promise<void> {
  const { form, read } = chartForm(stage, el?.chart)
  const ok = await modal(el ? _t('Diagramma maʼlumotlari') : _t('Diagramma qoʻshish'), form, [
    { label: _t('Bekor qilish'), value: false },
    { label: 'OK', value: true, primary: true },
  ])
  if (!ok) return
  if (!el) addEls(stage, [newChart(stage, read())])
  else if (stage.slide.els.includes(el)) {
    // Reached only if this very element is still on the current slide. If it was removed, or
    // another slide was opened during the dialog, the edit is dropped.
    el.chart = read()
    stage.changed([el])
  }
}

function newChart({ deck, slide }: Stage, chart: InlineChart): ChartElement {
  const [width, height] = dims(deck)
  // Used when the slide has no free room: 15% from the left and 70% wide, so centred across. A
  // slide of 1000 by 500 gives x 150, y 100, width 700 and height 330.
  const middle = { x: 0.15 * width, y: 0.2 * height, w: 0.7 * width, h: 0.66 * height }
  const { x, y, w, h: tall } = freeRoom(slide) ?? middle
  // Four values go in, so the zeros are never used.
  const [left = 0, top = 0, wide = 0, high = 0] = [x, y, w, tall].map(Math.round)
  return { id: uid(), type: 'chart', x: left, y: top, w: wide, h: high, chart }
}

function chartForm(stage: Stage, known: InlineChart | undefined): { form: HTMLElement; read(): InlineChart } {
  const chart = known ?? newChartData()
  // The grid editor changes this array in place, and read takes the data from the same one. It
  // must not be replaced by another.
  const grid = gridOf(chart)
  const type = dropDown<ChartType>(chartChoices(), chart.type)
  const stack = dropDown(
    [
      ['', _t('Yoʻq')],
      ['stacked', _t('Ustma-ust')],
      ['percent', _t('Ustma-ust, 100%')],
    ],
    chart.stack ?? '',
  )
  // A chart that names no place for its legend shows as 'b', and read then writes that value out.
  const legend = dropDown(
    [
      ['b', _t('Pastda')],
      ['r', _t('Oʻngda')],
      ['t', _t('Yuqorida')],
      ['l', _t('Chapda')],
      ['none', _t('Yoʻq')],
    ],
    chart.legend ?? 'b',
  )
  const title = h('input', {
    class: 'inp',
    value: chart.title ?? '',
    placeholder: _t('Diagramma sarlavhasi'),
  })
  // Slices say their values unless it is switched off.
  const labels = tick(_t('Qiymatlarni koʻrsatish'), chart.labels ?? isRound(chart))
  // Until someone uses the box, the kind of chart decides whether it is ticked. Setting checked
  // from code fires no change event, so this stays false then.
  let ticked = false
  labels.box.addEventListener('change', () => {
    ticked = true
  })
  // This listener sits on the list itself and so runs before the input event bubbles up to the
  // fields, where draw already reads the new state of the box.
  type.addEventListener('input', () => {
    if (!ticked) labels.box.checked = isRound({ type: type.value as ChartType })
  })

  // Optional settings are left out rather than written empty. Labels are the exception: a round
  // chart shows them by default, so an unticked box must be written as false there, while for
  // other kinds the missing key says the same.
  const read = (): InlineChart => {
    const kind = type.value as ChartType
    const { cats, series } = dataOf(grid, chart)
    return {
      type: kind,
      cats,
      // Columns with a line stay so until another kind is chosen for all.
      series: kind === chart.type ? series : series.map(({ type: _, ...one }) => one),
      legend: legend.value as InlineChart['legend'],
      ...(stack.value && stacks(kind) && { stack: stack.value as InlineChart['stack'] }),
      ...(title.value.trim() && { title: title.value.trim() }),
      ...((labels.box.checked || isRound({ type: kind })) && { labels: labels.box.checked }),
      ...(kindOf({ type: kind }).hole && chart.hole && { hole: chart.hole }),
    }
  }

  const theme = themeOf(stage.deck)
  const picture = h('div', { class: 'chart-preview', style: { background: bgCss(theme.bg) } })
  const draw = () => {
    // A disabled list keeps its value: read leaves it out for kinds that don't stack, and it is
    // back when one that does is chosen.
    stack.disabled = !stacks(type.value)
    const drawn = chartNode({ chart: read(), ...PREVIEW }, { theme })
    // When nothing can be drawn, the old picture is taken away too.
    picture.replaceChildren(...(drawn ? [drawn] : []))
  }
  // Input events bubble, so one handler here hears the fields inside; the grid lies outside and
  // gets draw passed to it.
  const fields = h(
    'div',
    { class: 'chart-fields', oninput: draw },
    field(_t('Turi'), type),
    field(_t('Ustma-ust'), stack),
    field(_t('Sarlavha'), title),
    field(_t('Shartli belgilar'), legend),
    labels.element,
  )
  draw()
  return {
    read,
    form: h(
      'div',
      { class: 'chart-form' },
      h('div', { class: 'chart-top' }, fields, picture),
      h(
        'p',
        { class: 'note' },
        _t(
          'Maʼlumotlar: birinchi ustun — toifalar, birinchi qator — maʼlumotlar qatorlari nomi. Jadval dasturidan nusxalab qoʻyish mumkin.',
        ),
      ),
      gridEditor(grid, draw, !known),
    ),
  }
}
