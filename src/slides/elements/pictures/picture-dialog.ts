// Crop, outline and tone of a picture. Every movement shows on the slide at once; the deck knows of it only at the end.

import type { ImageElement } from '../../../deck/elements'
import { syncConn } from '../../../deck/elements/connectors'
import { type Crop, cropImage, NO_CROP, replacePicture } from '../../../deck/elements/crop'
import { newMediaId } from '../../../deck/ids'
import { choosePicture } from '../../../editor/picture-files'
import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { dropDown, field, tick } from '../../../shell/ui/fields'
import { modal } from '../../../shell/ui/modal'
import { toast } from '../../../shell/ui/toast'
import { drawFrame } from '../../stage/selection-frame'
import type { Stage } from '../../stage/stage'
import { ACCEPT, readImage } from './insert-picture'

/**
 * What a reset deletes from the element. The crop is not among them, because undoing it must also
 * move and resize the box.
 */
const LOOKS = ['mask', 'gray', 'bright', 'contrast', 'fa'] as const

const masks = () =>
  [
    ['rect', _t('Toʻrtburchak')],
    ['roundRect', _t('Yumaloq burchakli')],
    ['ellipse', _t('Ellips (doira)')],
    ['hexagon', _t('Oltiburchak')],
    ['diamond', _t('Romb')],
    ['triangle', _t('Uchburchak')],
    ['star5', _t('Yulduz')],
    ['heart', _t('Yurak')],
    ['teardrop', _t('Tomchi')],
  ] as const

/**
 * The element itself is changed while the dialog is open, and `before` is the only way back. OK
 * and reset round the box and report the change; any other answer restores the copy and never
 * calls `stage.changed`.
 */
export async function editPicture(stage: Stage, el: ImageElement): Promise<void> {
  const before = structuredClone(el)
  const show = () => {
    // The elements that syncConn gives for this id are redrawn along with the picture, so that
    // they follow a box that a crop has moved.
    stage.view.redraw([el, ...syncConn(stage.slide, new Set([el.id]))])
    drawFrame(stage)
  }
  const answer = await modal<'reset' | 'cancel' | 'ok'>(
    _t('Rasm: kesish va effektlar'),
    pictureForm(stage, el, show),
    [
      { label: _t('Asl holi'), value: 'reset', danger: true },
      { label: _t('Bekor qilish'), value: 'cancel' },
      { label: 'OK', value: 'ok', primary: true },
    ],
  )
  if (answer === 'ok' || answer === 'reset') {
    if (answer === 'reset') {
      // Goes through cropImage since the box grows back with the picture: with 0.6 cut from the
      // top, a height of 200 becomes 500.
      cropImage(el, NO_CROP)
      for (const look of LOOKS) delete el[look]
    }
    // What no cut moved stays where it is, to the last part of a px.
    for (const side of ['x', 'y', 'w', 'h'] as const)
      el[side] = Math.abs(el[side] - before[side]) < 0.01 ? before[side] : Math.round(el[side])
    // The only report of the whole dialog, however many movements came before it.
    stage.changed([el, ...syncConn(stage.slide, new Set([el.id]))])
  } else {
    // Object.assign alone would leave fields that were added meanwhile, such as `fa`. The object
    // stays the same one, because the slide holds it.
    for (const name of Object.keys(el)) delete el[name as keyof ImageElement]
    Object.assign(el, before)
    show()
  }
}

/** Each control changes only what it shows: files bring values that no slider reaches. */
function pictureForm(stage: Stage, el: ImageElement, show: () => void): HTMLElement {
  // The text shows the value as given, while a range input holds its own within its limits: a crop
  // of 0.6 reads 60% with the slider at 45. The element keeps 0.6 until the slider is moved.
  const slider = (label: string, [least, most]: readonly [number, number], value: number, unit: string) => {
    const output = h('output', null, `${value}${unit}`)
    const input = h('input', { type: 'range', min: least, max: most, step: 1, value })
    input.addEventListener('input', () => {
      output.textContent = `${input.value}${unit}`
    })
    return { input, row: h('label', { class: 'slider' }, h('span', null, label), input, output) }
  }
  // Rounds away binary remainders: 0.07 * 100 is slightly more than 7.
  const percent = (part = 0) => Math.round(part * 100)
  /** What says nothing is left out. */
  const set = (look: (typeof LOOKS)[number], value: unknown) => {
    // Zero and false count as nothing, so a slider back at 0 or a cleared tick removes the field.
    if (value) Object.assign(el, { [look]: value })
    else delete el[look]
    show()
  }

  // The order of the labels is the order of the parts in a Crop: left, top, right, bottom.
  const sides = [_t('Chapdan'), _t('Yuqoridan'), _t('Oʻngdan'), _t('Pastdan')].map((label, side) => {
    const cut = slider(label, [0, 45], percent(el.crop?.[side]), '%')
    cut.input.addEventListener('input', () => {
      // A copy, so that neither NO_CROP nor the element's present crop is written into. The other
      // three sides keep their exact values.
      const crop: Crop = [...(el.crop ?? NO_CROP)]
      crop[side] = cut.input.valueAsNumber / 100
      cropImage(el, crop)
      show()
    })
    return cut
  })
  const tone = (label: string, look: 'bright' | 'contrast') => {
    const { input, row } = slider(label, [-50, 50], el[look] ?? 0, '')
    input.addEventListener('input', () => set(look, input.valueAsNumber))
    return row
  }
  // The slider counts transparency and `fa` opacity: an `fa` of 0.7 stands at 30, and 30 gives 0.7
  // again. At 0 the field goes.
  const clear = slider(_t('Shaffoflik'), [0, 90], percent(1 - (el.fa ?? 1)), '%')
  clear.input.addEventListener('input', () => {
    const { valueAsNumber } = clear.input
    set('fa', valueAsNumber && (100 - valueAsNumber) / 100)
  })
  // The cast is for the type only: a file may bring a mask that is not in the list, and it stays
  // on the element until something is chosen here.
  const mask = dropDown(masks(), (el.mask ?? 'rect') as 'rect', {
    oninput: () => set('mask', mask.value !== 'rect' && mask.value),
  })
  const gray = tick(_t('Oq-qora'), el.gray === true)
  gray.box.addEventListener('input', () => set('gray', gray.box.checked))

  const replace = () =>
    choosePicture(
      null,
      async file => {
        if (!(await replaceImage(stage, el, file))) return
        // A value set by script fires no event, so each slider is sent one. That updates its text
        // and takes the cut off that side, and the new picture starts whole.
        for (const { input } of sides) {
          input.value = '0'
          input.dispatchEvent(new Event('input'))
        }
      },
      { accept: ACCEPT },
    )
  const heading = (text: string) => h('h4', null, text)
  return h(
    'div',
    { class: 'picture-form' },
    heading(_t('Kesish (har tomondan)')),
    sides.map(({ row }) => row),
    field(_t('Shakl'), mask),
    heading(_t('Effektlar')),
    tone(_t('Yorqinlik'), 'bright'),
    tone(_t('Kontrast'), 'contrast'),
    clear.row,
    gray.element,
    h('button', { type: 'button', class: 'pbtn', onclick: replace }, _t('Rasmni almashtirish...')),
  )
}

/** False when the file is no picture; the user has been told. */
async function replaceImage({ deck }: Stage, el: ImageElement, file: File): Promise<boolean> {
  // Read before anything is touched, so a file that fails leaves element and deck as they were.
  const picture = await readImage(file)
  if (!picture) {
    toast(_t('Rasmni oʻqib boʻlmadi'), 3500)
    return false
  }
  // A new id rather than new content under the old one, which other elements may still show.
  const media = newMediaId()
  deck.media[media] = picture.url
  replacePicture(el, media, picture)
  return true
}
