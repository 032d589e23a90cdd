// Texts of transitions and animations.
import type { Dictionary } from '../translate'

/**
 * Provides the Russian and English wordings for slide transitions, effects, their timing and the
 * keys of a show. Some labels exist twice, once with \n for a two-line form: 'Hamma slaydlarga'
 * and 'Hamma\nslaydlarga' are different keys, and each translation sets its own break. The
 * suffixes ##tr, ##anim, ##tab and ##show are part of the key as well, so dropping one makes a
 * different key. The text on the show's keys holds <b> tags, which must stay paired in each
 * language and need a place that renders markup. In the automatic delay an empty field means
 * waiting for a click, as its hint says.
 */
export const slidesMoves: Dictionary = {
  // Transitions
  Oʻtishlar: ['Переходы', 'Transitions'],
  'Slaydga oʻtish effekti': ['Переход к слайду', 'Transition to this slide'],
  Yoʻq: ['Нет', 'None'],
  'Soʻnish##anim': ['Затухание', 'Fade'],
  'Surish##tr': ['Сдвиг', 'Push'],
  'Artish##tr': ['Стирание', 'Wipe'],
  'Ajralish##tr': ['Разделение', 'Split'],
  'Qoplash##tr': ['Наползание', 'Cover'],
  'Ochilish##tr': ['Открывание', 'Uncover'],
  Yaqinlashish: ['Увеличение', 'Zoom'],
  'Keskin##tr': ['Сразу', 'Cut'],
  Vaqt: ['Время', 'Time'],
  'Davomiylik, s': ['Длительность, с', 'Duration, s'],
  'Avtomatik, s': ['Автоматически, с', 'Automatic, s'],
  'Shuncha soniyadan keyin keyingi slaydga oʻtadi (boʻsh — bosilganda)': [
    'Через столько секунд откроется следующий слайд (пусто — по щелчку)',
    'Goes to the next slide after so many seconds (empty: on a click)',
  ],
  Qoʻllash: ['Применить', 'Apply'],
  'Hamma slaydlarga': ['Ко всем слайдам', 'To all slides'],
  'Hamma\nslaydlarga': ['Ко всем\nслайдам', 'To all\nslides'],
  'Oʻtish effekti barcha slaydlarga qoʻllandi': [
    'Переход применён ко всем слайдам',
    'All slides have this transition now',
  ],
  Yoʻnalish: ['Направление', 'Direction'],
  'Bu effektning yoʻnalishi yoʻq': ['У этого эффекта нет направления', 'This effect has no direction'],
  'Pastdan yuqoriga': ['Снизу вверх', 'From bottom to top'],
  'Yuqoridan pastga': ['Сверху вниз', 'From top to bottom'],
  'Oʻngdan chapga': ['Справа налево', 'From right to left'],
  'Chapdan oʻngga': ['Слева направо', 'From left to right'],
  'Gorizontal, markazdan': ['По горизонтали, от центра', 'Horizontal, from the centre'],
  'Gorizontal, markazga': ['По горизонтали, к центру', 'Horizontal, to the centre'],
  'Vertikal, markazdan': ['По вертикали, от центра', 'Vertical, from the centre'],
  'Vertikal, markazga': ['По вертикали, к центру', 'Vertical, to the centre'],
  Kattalashib: ['С увеличением', 'Growing'],
  Kichrayib: ['С уменьшением', 'Shrinking'],
  'Koʻrib chiqish': ['Просмотр', 'Preview'],
  'Koʻrib\nchiqish': ['Просмотр\nэффекта', 'Preview\nthe effect'],

  // Effects
  Animatsiya: ['Анимация', 'Animation'],
  'Animatsiya...': ['Анимация...', 'Animation...'],
  'Kirish##anim': ['Вход', 'Entrance'],
  'Urgʻu##anim': ['Выделение', 'Emphasis'],
  'Chiqish##anim': ['Выход', 'Exit'],
  'Paydo boʻlish': ['Появление', 'Appear'],
  'Uchib kirish': ['Вылет', 'Fly in'],
  'Artib ochilish': ['Стирание', 'Wipe'],
  'Ajralib ochilish': ['Раскрытие', 'Split'],
  Aylanish: ['Вращение', 'Spin'],
  Kattalashish: ['Рост', 'Grow'],
  'Uchib chiqish': ['Вылет за край', 'Fly out'],
  'Kichrayib yoʻqolish': ['Сжатие', 'Shrink away'],
  Yoʻqolish: ['Исчезание', 'Disappear'],
  'Avval animatsiya beriladigan elementni tanlang': [
    'Сначала выберите элемент, который нужно анимировать',
    'Select what should be animated first',
  ],

  // How they play
  Boshlanishi: ['Начало', 'Start'],
  Bosilganda: ['По щелчку', 'On a click'],
  'Oldingisi bilan': ['Вместе с предыдущим', 'With the one before'],
  'Oldingisidan keyin': ['После предыдущего', 'After the one before'],
  'Kechikish, s': ['Задержка, с', 'Delay, s'],
  'Matn paragraflari bittadan (bosilganda) chiqadi': [
    'Абзацы текста появляются по одному (по щелчку)',
    'The paragraphs of the text come one by one (on a click)',
  ],
  'Pastdan##anim': ['Снизу', 'From the bottom'],
  'Yuqoridan##anim': ['Сверху', 'From the top'],
  'Chapdan##anim': ['Слева', 'From the left'],
  'Oʻngdan##anim': ['Справа', 'From the right'],

  // The list
  Animatsiyalar: ['Анимации', 'Animations'],
  'Animatsiyalar roʻyxati': ['Список анимаций', 'List of animations'],
  'Animatsiyalar\nroʻyxati': ['Список\nанимаций', 'List of\nanimations'],
  'Animatsiyani olib tashlash': ['Убрать анимацию', 'Remove the animation'],
  'Olib\ntashlash': ['Убрать\nанимацию', 'Remove\nanimation'],
  'Bu slaydda animatsiya yoʻq': ['На этом слайде нет анимации', 'This slide has no animations'],
  'Bu slaydda animatsiya yoʻq. Elementni tanlang va yuqoridan effekt tanlang.': [
    'На этом слайде нет анимации. Выберите элемент, затем эффект наверху.',
    'This slide has no animations. Select something on it, then an effect above.',
  ],
  Yuqoriga: ['Выше', 'Up'],
  Pastga: ['Ниже', 'Down'],
  Diagramma: ['Диаграмма', 'Chart'],
  Shakl: ['Фигура', 'Shape'],
  Ovoz: ['Звук', 'Sound'],
  Video: ['Видео', 'Video'],
  'Matn##tab': ['Текст', 'Text'],

  // The keys of the show
  'Tugmalar##show': ['Клавиши', 'Keys'],
  'Namoyish paytida: <b>→ / Probel / sichqoncha</b> — keyingi slayd, <b>←</b> — oldingi, <b>B</b> — qora ekran, <b>Home / End</b> — birinchi / oxirgi, <b>Esc</b> — chiqish.':
    [
      'Во время показа: <b>→ / Пробел / мышь</b> — следующий слайд, <b>←</b> — предыдущий, <b>B</b> — чёрный экран, <b>Home / End</b> — первый / последний, <b>Esc</b> — выход.',
      'During the show: <b>→ / Space / mouse</b>: next slide, <b>←</b>: the one before, <b>B</b>: black screen, <b>Home / End</b>: first / last, <b>Esc</b>: leave.',
    ],
}
