// The presentation editor in the hand.
import { _t } from '../../shell/texts/translate'
import type { EditorTools } from '../bars/editor-bars'
import { aboutTool, alphabetCategories, fileTools } from './shared-tools'

/**
 * Nine command names, spread from two arrays into one flat list. The effect tool in the transition
 * category passes them as its `choices`, and `chooseCommand` in tool.ts makes one row of a sheet
 * from each, in this order. A name that `describe` doesn't answer gives no row: if just `trNone`
 * and `trFade` were known, the sheet would have two rows and no error. A misspelt name therefore
 * disappears silently. `isThere` keeps the tool as soon as one of the names is answered.
 */
const TRANSITIONS = [
  ...['trNone', 'trFade', 'trPush', 'trWipe', 'trSplit'],
  ...['trCover', 'trUncover', 'trZoom', 'trCut'],
]

/**
 * Builds plain data and runs nothing: a tapped tool takes effect through `runTool`, which picks
 * the branch by the key that the tool carries. Being a function, it calls `_t` for the labels at
 * each call, not when the module loads. A `cmd` must match a published command, or `isThere`
 * reports the tool as absent. `list` and `press` aren't checked that way: `fontSize` is looked up
 * as `#fontSize` in the ribbon, and the theme selector depends on the frame's markup, so renaming
 * either element leaves a button that does nothing or just shows a toast. Tools with `choices`
 * bring their own icon and label, as no single command describes them.
 */
export const phoneSlidesTools = (): EditorTools => ({
  kind: 'slides',
  moreTitle: _t('Taqdimot'),
  more: [
    ...fileTools(_t('PowerPoint fayli sifatida saqlash (.pptx)'), { pdf: true }),
    '-',
    { cmd: 'showFromStart', label: _t('Boshidan namoyish') },
    { cmd: 'showFromCurrent', label: _t('Joriy slayddan namoyish') },
    { cmd: 'presenter', label: _t('Maʼruzachi rejimi (eslatmalar, taymer)') },
    '-',
    aboutTool(),
  ],
  bar: [{ cmd: 'showFromStart', label: _t('Namoyish') }],
  tip: _t(
    '**Matnga bir marta bosing** — tanlanadi, surib joyini oʻzgartirasiz. **Yana bosing** — yozasiz. Uzoq bosib tursangiz — nusxa olish, oʻchirish.\n**▶** — namoyish, **⋮** — saqlash va yuborish.',
  ),
  categories: [
    {
      name: _t('Slayd'),
      tools: [
        { cmd: 'newSlideMenu', label: _t('Yangi slayd') },
        { cmd: 'layoutMenu', label: _t('Maket') },
        { press: '#themeGallery [aria-haspopup]', icon: 'brush', label: _t('Mavzu') },
        { cmd: 'bgMenu', label: _t('Fon') },
        { cmd: 'dupSlide', label: _t('Nusxa##dup') },
        { cmd: 'delSlide', label: _t('Oʻchirish') },
        { cmd: 'showFromStart', label: _t('Namoyish') },
        { cmd: 'hideSlide', label: _t('Yashirish##slide') },
        { cmd: 'sorter', label: _t('Saralagich') },
        { cmd: 'addSection', label: _t('Boʻlim') },
        { cmd: 'footer', label: _t('Kolontitul') },
        { cmd: 'masterView', label: _t('Namuna##master') },
      ],
    },
    ...alphabetCategories(),
    {
      name: _t('Oʻtish##tr'),
      tools: [
        { choices: TRANSITIONS, title: _t('Oʻtish effekti'), icon: 'trFade', label: _t('Effekt') },
        { cmd: 'trDirMenu', label: _t('Yoʻnalish##dir') },
        { cmd: 'trPreview', label: _t('Koʻrib chiqish') },
        { cmd: 'trAll', label: _t('Hamma slaydlarga') },
      ],
    },
    {
      name: _t('Animatsiya'),
      tools: [
        {
          choices: ['inAppear', 'inFade', 'inFly', 'inWipe', 'inZoom', 'inSplit'],
          title: _t('Kirish animatsiyasi'),
          icon: 'fxFly',
          label: _t('Kirish##anim'),
        },
        {
          choices: ['emphSpin', 'emphGrow'],
          title: _t('Urgʻu animatsiyasi'),
          icon: 'fxSpin',
          label: _t('Urgʻu##anim'),
        },
        {
          choices: ['outFade', 'outFly', 'outZoom', 'outAppear'],
          title: _t('Chiqish animatsiyasi'),
          icon: 'fxFade',
          label: _t('Chiqish##anim'),
        },
        { cmd: 'anDirMenu', label: _t('Yoʻnalish##dir') },
        { cmd: 'anPreview', label: _t('Koʻrib chiqish') },
        { cmd: 'animPane', label: _t('Roʻyxat##anim') },
        { cmd: 'anRemove', label: _t('Olib tashlash') },
      ],
    },
    {
      name: _t('Qoʻshish##tab'),
      tools: [
        { cmd: 'textbox', label: _t('Matn') },
        { cmd: 'image', label: _t('Rasm') },
        { cmd: 'shapeMenu', label: _t('Shakl') },
        { cmd: 'tableMenu', label: _t('Jadval##table') },
        { cmd: 'chart', label: _t('Diagramma') },
        { cmd: 'media', label: _t('Video, ovoz') },
        { cmd: 'link', label: _t('Havola') },
        { cmd: 'slideNum', label: _t('Slayd raqami') },
      ],
    },
    {
      name: _t('Matn##tab'),
      tools: [
        { cmd: 'bold', label: _t('Qalin') },
        { cmd: 'italic', label: _t('Kursiv') },
        { cmd: 'underline', label: _t('Tagiga chiziq') },
        { cmd: 'strike', label: _t('Ustidan chizish') },
        { cmd: 'superscript', label: _t('Yuqori indeks') },
        { cmd: 'subscript', label: _t('Pastki indeks') },
        { cmd: 'highlightMenu', label: _t('Belgilash##highlight') },
        { list: 'fontSize', title: _t('Harf oʻlchami'), sign: 'A', label: _t('Oʻlcham') },
        { cmd: 'growFont', sign: 'A⁺', label: _t('Kattaroq##font') },
        { cmd: 'shrinkFont', sign: 'A⁻', label: _t('Kichikroq##font') },
        { cmd: 'colorMenu', label: _t('Harf rangi') },
        { cmd: 'alignL', label: _t('Chapga') },
        { cmd: 'alignC', label: _t('Markazga') },
        { cmd: 'alignR', label: _t('Oʻngga') },
        { cmd: 'bullets', label: _t('Roʻyxat') },
        { cmd: 'numbering', label: _t('Raqamli') },
        { cmd: 'bulletMenu', icon: 'ul', label: _t('Roʻyxat belgisi') },
        { cmd: 'numberMenu', icon: 'ol', label: _t('Raqamlash turi') },
        { cmd: 'levelUp', label: _t('Darajani oshirish') },
        { cmd: 'levelDown', label: _t('Darajani kamaytirish') },
        { cmd: 'autofitMenu', label: _t('Matnni sigʻdirish') },
      ],
    },
    {
      name: _t('Shakl##tab'),
      tools: [
        { cmd: 'fillMenu', label: _t('Rang##fill') },
        { cmd: 'strokeMenu', label: _t('Kontur') },
        { cmd: 'widthMenu', label: _t('Qalinlik') },
        { cmd: 'duplicate', label: _t('Nusxa##dup') },
        { cmd: 'arrangeMenu', label: _t('Tartib') },
        { cmd: 'alignMenu', label: _t('Tekislash') },
        { cmd: 'rotateMenu', label: _t('Burish') },
        { cmd: 'groupMenu', label: _t('Guruh') },
        { cmd: 'lock', label: _t('Qulflash') },
        { cmd: 'alphaMenu', label: _t('Shaffoflik') },
        { cmd: 'dashMenu', label: _t('Chiziq turi') },
        { cmd: 'arrowMenu', label: _t('Uchlari') },
        { cmd: 'imageFx', label: _t('Rasmni kesish') },
      ],
    },
    {
      name: _t('Jadval##table'),
      tools: [
        { cmd: 'rowAdd', label: _t('Qator qoʻshish') },
        { cmd: 'colAdd', label: _t('Ustun qoʻshish') },
        { cmd: 'rowDel', label: _t('Qatorni oʻchirish') },
        { cmd: 'colDel', label: _t('Ustunni oʻchirish') },
        { cmd: 'mergeCells', label: _t('Birlashtirish') },
        { cmd: 'splitCells', label: _t('Ajratish') },
        { cmd: 'cellFillMenu', label: _t('Katak rangi') },
      ],
    },
  ],
})
