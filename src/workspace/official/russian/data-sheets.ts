// What people tell of themselves: the data sheet that offices ask for, and a résumé.
import { centred, form, gap, layout, newPage, plain, table, title } from '../kit/blocks'
import { paper } from '../kit/paper'
import type { Papers } from '../records'
import { company, fullName } from './frames'

/**
 * Lays out the two papers in which a person describes himself or herself: a data sheet on two
 * pages and a résumé. The data sheet is put together from rows of cells, each cell a pair of style
 * and text, and the constants and the helper at the top supply the pairs that recur. The résumé
 * sets a period beside what was done in it through `form`, and asks `paper` for the compact
 * variant. Both are plain records once the module has loaded.
 */
const half = 'width:50%;vertical-align:top'
/**
 * With 'Год рождения' and '{10}' the text is the label in bold with a colon, and the blank on the
 * next line. An empty label cuts the expression short and gives an empty text, so `asked('', '')`
 * still fills its half of the row and keeps a lone question on the left. `as const` makes the
 * result a pair and not a list of strings.
 */
const asked = (label: string, answer: string) => [half, label && `**${label}:**\n${answer}`] as const

/**
 * Its 25% and the 75% of `post` make up the full width, so change them together. The same pair
 * serves all five rows of the work history.
 */
const period = ['width:25%;vertical-align:top', '{4}—{4} гг.'] as const
const post = ['width:75%;vertical-align:top', '— {34}'] as const

/**
 * The widths of the relatives' table add up to 100: 14 + 22 + 20 + 24 + 20. Its rows name the
 * relation alone and leave the other four columns without text.
 */
export const dataSheets: Papers = {
  'ru-obektivka': paper('Объективка', [
    title('СПРАВКА (ОБЪЕКТИВКА)'),
    layout([
      [
        'width:75%;vertical-align:top',
        centred('**{34}**', fullName) + plain('С {4} года — {18} [[место работы и должность]]'),
      ],
      ['width:25%;vertical-align:top;text-align:center', centred('', 'Фото', '3×4', '', '')],
    ]),
    layout(
      [asked('Год рождения', '{10}'), asked('Место рождения', '{18}')],
      [asked('Национальность', '{10}'), asked('Партийность', '{10}')],
      [asked('Образование', '{10}'), asked('Окончил(а)', '{4} г., {18}')],
      [asked('Специальность по образованию', '{18}'), asked('', '')],
      [asked('Учёная степень', '{10}'), asked('Учёное звание', '{10}')],
      [asked('Владеет иностранными языками', '{18}'), asked('Государственные награды', '{18}')],
      [asked('Является ли депутатом', '{18}'), asked('', '')],
    ),
    gap,
    title('ТРУДОВАЯ ДЕЯТЕЛЬНОСТЬ'),
    layout([period, post], [period, post], [period, post], [period, post], [period, post]),
    newPage,
    centred('**СВЕДЕНИЯ О БЛИЗКИХ РОДСТВЕННИКАХ**', '{34}'),
    table({
      columns: [
        ['Степень родства', 14],
        ['Фамилия, имя, отчество', 22],
        ['Год и место рождения', 20],
        ['Место работы и должность', 24],
        ['Место жительства', 20],
      ],
      rows: [['Отец'], ['Мать'], ['Супруг(а)'], ['Брат'], ['Сестра'], ['Дети']],
    }),
  ]),

  'ru-rezyume': paper(
    'Резюме',
    [
      centred('**{16: {34}}**', fullName),
      centred('г. Ташкент · {tel} · {10}@{10} · Telegram: @{10}'),
      gap,
      plain('**Желаемая должность:** {18}'),
      plain('**ОПЫТ РАБОТЫ**'),
      form(
        25,
        ['{4} 20{2} — по настоящее время', `**{18}**, ${company}\n— обязанности: {18}\n— результаты: {18}`],
        ['{4} 20{2} — {4} 20{2}', '**{18}**, {18}\n— обязанности: {18}\n— результаты: {18}'],
      ),
      plain('**ОБРАЗОВАНИЕ**'),
      form(
        25,
        ['20{2} — 20{2}', '{18} [[высшее учебное заведение]], специальность {18}, бакалавр'],
        ['20{2}', 'Курсы (сертификат): {18}'],
      ),
      plain('**ЯЗЫКИ**'),
      plain('Узбекский — {10}; русский — {10}; английский — {10}.'),
      plain('**НАВЫКИ**'),
      plain('{18}, {18}, {18}'),
      plain('**О СЕБЕ**'),
      plain('{66}.'),
    ],
    'compact',
  ),
}
