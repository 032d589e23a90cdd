// What is asked before the rows of a table are sorted, in a sheet as in a document: where it isn't clear which of them are
// records, the user sees them and decides.
import { h } from '../shell/base/dom'
import { _t } from '../shell/texts/translate'
import { modal } from '../shell/ui/modal'

/** Whether the first row names the columns; null when the user gives up. */
export const asksHeading = (names: readonly string[]): Promise<boolean | null> =>
  modal<boolean | null>(
    _t('Saralash'),
    h('p', null, _t('Birinchi qator ustunlarning nomlarimi: «{names}»?', { names: names.join(', ') })),
    [
      { label: _t('Bekor qilish'), value: null },
      { label: _t('Yoʻq, u ham saralansin'), value: false },
      { label: _t('Ha, joyida qolsin'), value: true, primary: true },
    ],
  )

const MOST_NAMED = 6

/** Totals between the records stay where they are, and so does what they count: the parts are sorted each by itself. */
export async function allowsParts(parts: readonly string[]): Promise<boolean> {
  if (parts.length < 2) return true
  const named = parts.slice(0, MOST_NAMED).join(', ')
  const answer = await modal(
    _t('Saralash'),
    h(
      'div',
      null,
      h(
        'p',
        null,
        _t(
          'Yozuvlarni jami yoki boʻlim qatorlari ajratib turadi. Ular joyida qoladi, har bir qism oʻz ichida saralanadi:',
        ),
      ),
      h('p', null, parts.length > MOST_NAMED ? `${named} …` : named),
    ),
    [
      { label: _t('Bekor qilish'), value: false },
      { label: _t('Har bir qismni saralash'), value: true, primary: true },
    ],
  )
  return answer === true
}
