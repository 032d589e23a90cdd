// Texts of transitions and animations.
import type { Dictionary } from '../../translate'

/**
 * Translates the names, directions, timing and hints of slide transitions and animations into
 * Russian and English. Endings split words by use: ##tr marks transitions and ##anim mostly
 * effects, though 'Soʻnish##anim' (Fade) is listed among the transitions, so copy the whole key,
 * not the pattern. The form with \n may say more than its one-line twin: 'Koʻrib chiqish' is
 * 'Preview', 'Koʻrib\nchiqish' is 'Preview\neffect'. The text on the keys of the show carries <b>
 * tags in the key and in both translations, and these have to stay paired. Labels ending in ', s'
 * name seconds as the unit.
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
    'Moves to the next slide after this many seconds (empty: on click)',
  ],
  Qoʻllash: ['Применить', 'Apply'],
  'Hamma slaydlarga': ['Ко всем слайдам', 'To all slides'],
  'Hamma\nslaydlarga': ['Ко всем\nслайдам', 'To all\nslides'],
  'Oʻtish effekti barcha slaydlarga qoʻllandi': [
    'Переход применён ко всем слайдам',
    'Transition applied to all slides',
  ],
  Yoʻnalish: ['Направление', 'Direction'],
  'Bu effektning yoʻnalishi yoʻq': ['У этого эффекта нет направления', 'This effect has no direction'],
  'Pastdan yuqoriga': ['Снизу вверх', 'From bottom to top'],
  'Yuqoridan pastga': ['Сверху вниз', 'From top to bottom'],
  'Oʻngdan chapga': ['Справа налево', 'From right to left'],
  'Chapdan oʻngga': ['Слева направо', 'From left to right'],
  'Gorizontal, markazdan': ['По горизонтали, от центра', 'Horizontal, from the center'],
  'Gorizontal, markazga': ['По горизонтали, к центру', 'Horizontal, to the center'],
  'Vertikal, markazdan': ['По вертикали, от центра', 'Vertical, from the center'],
  'Vertikal, markazga': ['По вертикали, к центру', 'Vertical, to the center'],
  Kattalashib: ['С увеличением', 'Growing'],
  Kichrayib: ['С уменьшением', 'Shrinking'],
  'Koʻrib chiqish': ['Просмотр', 'Preview'],
  'Koʻrib\nchiqish': ['Просмотр\nэффекта', 'Preview\neffect'],

  // Effects
  Animatsiya: ['Анимация', 'Animation'],
  'Animatsiya...': ['Анимация...', 'Animation...'],
  'Ijro etish': ['Воспроизведение', 'Play'],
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
  'Kichrayib yoʻqolish': ['Сжатие', 'Shrink and disappear'],
  Yoʻqolish: ['Исчезание', 'Disappear'],
  'Avval animatsiya beriladigan elementni tanlang': [
    'Сначала выделите объект, который нужно анимировать',
    'Select an object to animate first',
  ],

  // How they play
  Boshlanishi: ['Начало', 'Start'],
  Bosilganda: ['По щелчку', 'On click'],
  'Oldingisi bilan': ['Вместе с предыдущим', 'With previous'],
  'Oldingisidan keyin': ['После предыдущего', 'After previous'],
  'Kechikish, s': ['Задержка, с', 'Delay, s'],
  'Matn paragraflari bittadan (bosilganda) chiqadi': [
    'Абзацы текста появляются по одному (по щелчку)',
    'Paragraphs appear one by one (on click)',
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
  'Bu slaydda animatsiya yoʻq. Elementni tanlang va «Animatsiya» boʻlimidan effekt tanlang.': [
    'На этом слайде нет анимации. Выделите объект и выберите эффект в разделе «Анимация».',
    'This slide has no animations. Select an object, then choose an effect under “Animation”.',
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
      'During the show: <b>→ / Space / mouse</b> — next slide, <b>←</b> — previous, <b>B</b> — black screen, <b>Home / End</b> — first / last, <b>Esc</b> — exit.',
    ],
}
