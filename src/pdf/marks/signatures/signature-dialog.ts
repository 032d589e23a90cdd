// The dialog that makes a signature: written by hand, typed, or taken from a photo.

import { choosePicture } from '../../../editor/picture-files'
import { $, h } from '../../../shell/base/dom'
import { isPhone } from '../../../shell/input/phone-layout'
import { _t } from '../../../shell/texts/translate'
import { modal } from '../../../shell/ui/modal'
import { toast } from '../../../shell/ui/toast'
import type { Colour } from '../../screen/mark'
import type { MarkEditor } from '../editor'
import { swatches } from '../recolour'
import { createPad } from './pad'
import { loadPicture, PICTURE_TYPES, type Picture, penOf, trimmed } from './pictures'
import { forgetSignature, rememberSignature, savedSignatures } from './saved-signatures'

/**
 * Three ways of making a signature sit behind tabs, and each gives a body, a result and a hook for
 * when it is shown. The chosen colour, the current way and a picked saved signature are shared by
 * all the inner functions. When the modal is confirmed, the saved picture or else the result of
 * the current way is placed as a mark of type 'sign'. A result that is a string is the reason why
 * there is no picture: it is shown as a toast, and nothing is placed.
 */
const COLORS: readonly Colour[] = ['#111827', '#1d4ed8', '#0f766e']
/**
 * The width of each placed signature, whatever its picture measures; the height follows from the
 * proportions.
 */
const WIDTH = 150

const fonts = () => [
  { label: _t('Qoʻlyozma 1'), family: '"Segoe Script", "Brush Script MT", cursive' },
  { label: _t('Qoʻlyozma 2'), family: '"Lucida Handwriting", "Segoe Script", cursive' },
  { label: _t('Klassik'), family: 'Georgia, "Times New Roman", serif' },
]

/**
 * The dialog treats the ways alike through this. result is asked only after the dialog was
 * confirmed, and shown runs on each change of tab and of colour.
 */
interface Way {
  label: string
  body: HTMLElement
  /** Its picture, or why there is none. */
  result(): Picture | string
  shown(): void
}

export async function signatureDialog(editor: MarkEditor): Promise<void> {
  if (!editor.mayMark()) return
  let color = COLORS[0] ?? ''
  // Set only by a click on a saved signature, and then it goes before whatever the current tab
  // holds.
  let saved: Picture | undefined
  let current: Way

  // Each way that uses colour calls this for a row of its own, since an element can have only one
  // parent. The colour itself is shared, so show builds the buttons again to press the right one
  // after a choice in another tab.
  const colourRow = () => {
    const row = h('div', { class: 'sign-colours' })
    const show = () =>
      row.replaceChildren(
        h('span', null, _t('Rang:')),
        swatches(COLORS, color, chosen => {
          color = chosen
          show()
          // Lets the current way paint its signature again in the new colour.
          current.shown()
        }),
      )
    return { row, show }
  }
  const ways = [drawn(), typed(), photographed()]
  const [first] = ways
  if (!first) return
  current = first

  const tabs = ways.map(way =>
    h('button', { type: 'button', role: 'tab', onclick: () => choose(way) }, way.label),
  )
  function choose(way: Way): void {
    current = way
    for (const [i, other] of ways.entries()) {
      other.body.hidden = other !== way
      const tab = tabs[i]
      if (tab) tab.ariaSelected = `${other === way}`
    }
    // Comes after the body is made visible: a hidden pad has no size to draw in, and a hidden
    // field cannot take the focus.
    way.shown()
  }
  const remember = h('input', { type: 'checkbox', checked: true })
  const body = h(
    'div',
    { class: 'sign-dialog' },
    savedRow(picture => {
      // Must be set before the click below, which confirms the dialog as if the user had pressed
      // its main button.
      saved = picture
      $('.modal .pbtn.primary')?.click()
    }),
    h('div', { class: 'sign-ways', role: 'tablist' }, tabs),
    ways.map(way => way.body),
    h('label', { class: 'choice' }, remember, _t('Imzoni shu qurilmada eslab qolish')),
    h('p', { class: 'sign-note' }, _t('Imzo faqat shu qurilmada saqlanadi va hech qayerga yuborilmaydi.')),
  )
  const answer = modal(_t('Imzo qoʻyish'), body, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Joylashtirish##imzo'), value: true, primary: true },
  ])
  // Only after modal() was called, because the first way measures its pad when it is shown.
  choose(first)
  if (!(await answer)) return
  const picture = saved ?? current.result()
  if (typeof picture === 'string') return toast(picture)
  // A saved signature that is used again is not stored again, so the order of the list stays.
  if (!saved && remember.checked) rememberSignature(picture)
  const { url, width, height } = picture
  // A picture of 300 by 120 becomes 150 by 60. Math.max keeps a stored width of 0 from dividing by
  // zero.
  editor.place({ type: 'sign', url, width: WIDTH, height: (WIDTH * height) / Math.max(1, width) })

  function drawn(): Way {
    const pad = createPad(_t('Imzo chizish uchun joy'))
    const { row, show } = colourRow()
    const clear = h('button', { type: 'button', class: 'pbtn', onclick: pad.clear }, _t('Tozalash'))
    return {
      label: _t('Chizish##imzo'),
      body: h('div', { class: 'sign-way' }, pad.element, h('div', { class: 'sign-row' }, row, clear)),
      // isEmpty tells that no stroke was made; picture() can still be undefined when the strokes
      // left nothing visible enough.
      result: () => (pad.isEmpty ? _t('Avval imzo chizing') : (pad.picture() ?? _t('Imzo boʻsh'))),
      shown() {
        show()
        // Gives the canvas its size and colour; the strokes made before a change of tab are drawn
        // again.
        pad.redraw(color)
      },
    }
  }

  function typed(): Way {
    const { row, show } = colourRow()
    const preview = h('div', { class: 'sign-preview' })
    const input = h('input', {
      class: 'inp',
      autocomplete: 'off',
      placeholder: _t('Ism familiyangizni yozing'),
      'aria-label': _t('Imzo matni'),
    })
    const font = h(
      'select',
      { class: 'sel', 'aria-label': _t('Yozuv uslubi') },
      fonts().map(({ label, family }) => h('option', { value: family }, label)),
    )
    // Renewed by draw at each change of name, style or colour, so result has it at hand. An empty
    // name makes it undefined.
    let picture: Picture | undefined
    const draw = () => {
      picture = writtenName(input.value.trim(), font.value, color)
      preview.replaceChildren(picture ? h('img', { src: picture.url, alt: '' }) : '')
    }
    input.addEventListener('input', draw)
    font.addEventListener('change', draw)
    return {
      label: _t('Yozish'),
      body: h('div', { class: 'sign-way' }, input, h('div', { class: 'sign-row' }, font, row), preview),
      result: () => picture ?? _t('Imzo boʻsh'),
      shown() {
        show()
        draw()
        input.focus()
      },
    }
  }

  function photographed(): Way {
    const preview = h('div', { class: 'sign-preview' }, _t('Rasm tanlanmagan'))
    const clean = h('input', { type: 'checkbox', checked: true })
    // The chosen file is kept, so that ticking or unticking the box starts from the original and
    // not from a picture already cleaned.
    let file: Blob | undefined
    let picture: Picture | undefined
    const load = async () => {
      if (!file) return
      const loaded = await loadPicture(file, clean.checked)
      // A file that cannot be read leaves the earlier picture and its preview in place.
      if (!loaded) return toast(_t('Rasmni oʻqib boʻlmadi'), 3000)
      picture = loaded
      preview.replaceChildren(h('img', { src: loaded.url, alt: '' }))
    }
    clean.addEventListener('change', load)
    const pick = (label: string, camera: boolean) =>
      h(
        'button',
        {
          type: 'button',
          class: 'pbtn',
          onclick: () =>
            choosePicture(
              null,
              chosen => {
                file = chosen
                void load()
              },
              { camera, accept: PICTURE_TYPES },
            ),
        },
        label,
      )
    return {
      label: _t('Rasmdan'),
      body: h(
        'div',
        { class: 'sign-way' },
        h(
          'div',
          { class: 'sign-row' },
          pick(_t('Rasm tanlash...'), false),
          isPhone() && pick(_t('Kamerada suratga olish'), true),
          h('label', { class: 'choice' }, clean, _t('Oq fonni olib tashlash')),
        ),
        preview,
      ),
      result: () => picture ?? _t('Rasm tanlanmagan'),
      // There is no colour to follow here, and the preview stays as it was.
      shown: () => undefined,
    }
  }
}

/** A name in a handwriting, as far as the device has one. */
function writtenName(name: string, family: string, color: Colour): Picture | undefined {
  if (!name) return undefined
  const font = `120px ${family}`
  const canvas = h('canvas', { height: 190 })
  const pen = penOf(canvas)
  pen.font = font
  // The text is measured first, because the canvas must be wide enough for it: 400.2 becomes 401 +
  // 60 = 461, with 30 free on the left. Setting the width resets the pen, which is why the font is
  // given again below.
  canvas.width = Math.ceil(pen.measureText(name).width) + 60
  Object.assign(pen, { font, fillStyle: color, textBaseline: 'middle' })
  pen.fillText(name, 30, 95)
  // Cuts away the spare room around the letters; undefined when they left nothing to see.
  return trimmed(canvas)
}

/**
 * With nothing saved there is no row, not even its heading.
 */
function savedRow(choose: (picture: Picture) => void): HTMLElement | false {
  const list = savedSignatures()
  if (list.length === 0) return false
  const row = h('div', { class: 'sign-saved' })
  row.append(
    h('p', null, _t('Saqlangan imzolar — bosib qoʻying:')),
    ...list.map(picture => {
      const tile = h(
        'div',
        { class: 'sign-tile' },
        h(
          'button',
          { type: 'button', title: _t('Shu imzoni qoʻyish'), onclick: () => choose(picture) },
          h('img', { src: picture.url, alt: _t('Imzo') }),
        ),
        h(
          'button',
          {
            type: 'button',
            class: 'sign-forget',
            title: _t('Oʻchirish'),
            'aria-label': _t('Oʻchirish'),
            onclick: () => {
              // Takes effect at once and is not undone when the dialog is cancelled. The row was
              // built from a list read once, so the tile has to be removed by hand.
              forgetSignature(picture)
              tile.remove()
            },
          },
          '×',
        ),
      )
      return tile
    }),
  )
  return row
}
