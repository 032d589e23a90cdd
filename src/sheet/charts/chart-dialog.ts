// The settings of a chart. What isn't touched stays as it is, so a chart of a file keeps its own series.

import type { ChartModel, ChartType } from '../../charts/chart-model'
import { chartChoices, isRound, kindOf } from '../../charts/kinds'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { dropDown, field, tick } from '../../shell/ui/fields'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { BETWEEN, seriesOfRange } from '../../workbook/charts/guess-series'
import { changeWorkbook } from '../screen/change'
import type { SheetScreen } from '../screen/screen'

/**
 * An optional sheet name with its "!", quoted or plain, then an area with two ends. A quote within
 * a quoted name is written twice. A single cell such as A1 doesn't match, nor does a row 0.
 */
const RANGE = /^((?:'(?:[^']|'')+'|[^\s'!(),:]+)!)?([A-Z]{1,3}[1-9]\d{0,6}:[A-Z]{1,3}[1-9]\d{0,6})$/i

/** Areas of the same rows, one behind the other; undefined when one of them can't be read. */
function areasIn(text: string): string | undefined {
  // A part that can't be read gives null and drops out of the areas, so the two lengths differ and
  // the whole text is refused. Addresses become upper case while the sheet name stays as typed:
  // "data!a1:b5" gives "data!A1:B5".
  const found = text.split(BETWEEN).map(part => RANGE.exec(part.trim()))
  const areas = found.flatMap(one => (one ? [(one[1] ?? '') + (one[2] ?? '').toUpperCase()] : []))
  return areas.length === found.length ? areas.join(';') : undefined
}

/**
 * Brings a typed and a stored range to one form: "=$A$1:$B$5" becomes "A1:B5". Trimmed first, or a
 * space before the "=" would keep it from being removed.
 */
const plain = (text: string): string => text.trim().replaceAll('$', '').replace(/^=/, '')

export async function chartDialog(screen: SheetScreen, chart: ChartModel): Promise<void> {
  const input = (value = '') => h('input', { class: 'inp', value })
  const type = dropDown<ChartType>(chartChoices(), chart.type)
  const stack = dropDown(
    [
      ['', _t('Yonma-yon')],
      ['stacked', _t('Ustma-ust')],
      ['percent', _t('Ustma-ust, 100%')],
    ],
    chart.stack ?? '',
  )
  const title = input(chart.title)
  // The names of the axes change places with lying bars.
  const isLying = () => kindOf({ type: type.value }).lies === true
  const [across, up] = [chart.xTitle, chart.yTitle]
  const horizontal = input(isLying() ? up : across)
  const vertical = input(isLying() ? across : up)
  const legend = dropDown(
    [
      ['b', _t('Pastda')],
      ['r', _t('Oʻngda')],
      ['t', _t('Yuqorida')],
      ['l', _t('Chapda')],
      ['none', _t('Koʻrsatilmaydi')],
    ],
    chart.legend ?? (isRound(chart) ? 'r' : 'b'),
  )
  // What was shown at the start, which may be a default that the chart doesn't store; take()
  // compares with it to tell a choice from an untouched field.
  const legendBefore = legend.value
  // Round charts have labels unless they are switched off, the others only when they are switched
  // on.
  const labels = tick(
    _t('Qiymat yorliqlari'),
    isRound(chart) ? chart.labels !== false : chart.labels === true,
  )
  const labelsBefore = labels.box.checked
  // A chart without a range of its own shows the value ranges of its series, one after the other.
  const written = chart.ref ?? (chart.series ?? []).flatMap(({ val }) => val ?? []).join('; ')
  const range = h('input', { class: 'inp mono', value: written, spellcheck: 'false' })
  const note =
    chart.series?.length && !chart.ref
      ? _t(
          'Faylda har bir qator alohida havolada; diapazonni oʻzgartirsangiz, qatorlar shu diapazondan qayta tuziladi.',
        )
      : _t('Birinchi qator — maʼlumotlar qatorlari nomi, birinchi ustun — toifalar (matn yoki sana boʻlsa).')

  const ok = await modal(
    _t('Diagramma'),
    h(
      'div',
      { class: 'tool-dialog chart-dialog' },
      field(_t('Turi'), type),
      field(_t('Joylashuv'), stack),
      h('div', { class: 'wide' }, field(_t('Sarlavha'), title)),
      field(_t('Gorizontal oʻq nomi'), horizontal),
      field(_t('Vertikal oʻq nomi'), vertical),
      field(_t('Shartli belgilar'), legend),
      labels.element,
      h('div', { class: 'wide' }, field(_t('Maʼlumotlar diapazoni'), range), h('p', { class: 'hint' }, note)),
    ),
    [
      { label: _t('Bekor qilish'), value: false },
      { label: 'OK', value: true, primary: true },
    ],
  )
  // The chart itself is first changed in take(), so cancelling has nothing to undo.
  if (ok) take()
  screen.focus()

  function take(): void {
    const text = plain(range.value)
    // Compared in their plain form, so adding "$" or "=" is no change. An emptied field also
    // leaves the data as they are.
    const isNew = text !== '' && text !== plain(written)
    const found = areasIn(text)
    // Checked before anything is written: with an unreadable range the other settings aren't taken
    // over either.
    if (isNew && !found) {
      toast(_t('Maydon notoʻgʻri: {v}', { v: range.value }), 3500)
      return
    }
    changeWorkbook(screen, () => {
      chart.type = type.value as ChartType
      // A missing title counts as empty, so a title left alone keeps noTitle; a changed one
      // removes it.
      if (title.value !== (chart.title ?? '')) {
        chart.title = title.value
        delete chart.noTitle
      }
      set('stack', stack.value as ChartModel['stack'])
      // Goes by the type chosen now, not the one the dialog opened with: for lying bars the
      // horizontal field holds yTitle, for the others xTitle.
      const [xTitle, yTitle] = isLying() ? [vertical, horizontal] : [horizontal, vertical]
      set('xTitle', xTitle.value.trim())
      set('yTitle', yTitle.value.trim())
      // Left as they were, they go on following the kind of chart.
      if (chart.legend || legend.value !== legendBefore) chart.legend = legend.value as ChartModel['legend']
      // A chart that stores nothing about labels gets a value only if the box was changed.
      if (chart.labels !== undefined || labels.box.checked !== labelsBefore) chart.labels = labels.box.checked
      if (!isNew || !found) return
      const looks = chart.file && chart.series
      const source = {
        workbook: screen.workbook,
        evaluation: screen.evaluation,
        sheet: screen.current,
      }
      // Needs the new chart.type, which was set above. Just a chart of a file that has its own
      // series takes this way.
      const series = looks && seriesOfRange(found, source, chart.type)
      if (series) {
        // They look as those of the file did.
        chart.series = series.map((each, at) => {
          // Looks go by position. If there were 2 series and now there are 3, the third finds none
          // and stays as seriesOfRange() made it.
          const { color, colors, type: own } = looks[at] ?? {}
          return { ...each, ...(color && { color }), ...(colors && { colors }), ...(own && { type: own }) }
        })
        return
      }
      // The range replaces the series, so the chart doesn't hold two sources of data at once.
      chart.ref = found
      delete chart.series
    })
  }

  // An empty choice removes the key instead of storing '', so side by side and a nameless axis are
  // kept as missing keys.
  function set<Key extends 'stack' | 'xTitle' | 'yTitle'>(key: Key, value: ChartModel[Key]): void {
    if (value) chart[key] = value
    else delete chart[key]
  }
}
