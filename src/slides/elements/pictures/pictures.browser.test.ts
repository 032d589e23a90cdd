/*
 * Runs the picture dialog and the insertion of files in a real browser, on the stage shared
 * through the testing module. Each test begins with `open`, which sets up the slide that it works
 * on. The dialog is driven through its inputs and footer buttons, and the results are read from
 * the deck and the page.
 */
import { expect, test } from 'vitest'
import type { ImageElement } from '../../../deck/elements'
import { open, stage } from '../../testing'
import { insertImageFile } from './insert-picture'
import { editPicture } from './picture-dialog'

/**
 * Values that the controls can't produce: a top cut beyond 45%, a mask outside the list and a
 * broken px in `y`. They must survive changes to other fields.
 */
const picture: ImageElement = {
  ...{ id: 'i', type: 'image', media: 'm', x: 100, y: 100.4, w: 400, h: 200 },
  ...{ crop: [0, 0.6, 0, 0], mask: 'snip1Rect' },
}

/**
 * The dialog's promise is awaited only after the click, since it doesn't settle before a button is
 * chosen.
 */
async function edit(button: string, change: (inputs: HTMLInputElement[]) => void): Promise<ImageElement> {
  open(structuredClone(picture))
  stage.selection.all()
  const closed = editPicture(stage, stage.selection.primary as ImageElement)
  change([...document.querySelectorAll<HTMLInputElement>('.picture-form input')])
  document.querySelector<HTMLElement>(`.mfoot ${button}`)?.click()
  await closed
  return stage.slide.els[0] as ImageElement
}
const pull = (input: HTMLInputElement | undefined, value: number) => {
  if (input) input.value = `${value}`
  input?.dispatchEvent(new Event('input', { bubbles: true }))
}

test('a control changes only what it shows, at once on the slide; cancelling puts everything back', async () => {
  const changed = await edit('.primary', ([left, , , , , , clear]) => {
    pull(left, 10)
    pull(clear, 30)
    expect(stage.slide.els[0]).toMatchObject({ crop: [0.1, 0.6, 0, 0], fa: 0.7 })
    expect(document.querySelector<HTMLElement>('#stage .pic')?.style.opacity).toBe('0.7')
  })
  // A tenth of 400 is cut from the left, so `x` moves by 40 and `w` loses 40. `y` stays at 100.4
  // because no cut moved it.
  expect(changed).toEqual({ ...picture, crop: [0.1, 0.6, 0, 0], fa: 0.7, x: 140, w: 360 })
  stage.undo()
  expect(stage.slide.els[0]).toEqual(picture)
  expect(await edit('.pbtn:nth-child(2)', ([, , right]) => pull(right, 45))).toEqual(picture)
  const { crop: _, mask: __, ...plain } = picture
  // 200 px were the 40% left of the height, so the whole is 500. The top goes up by 300 to -199.6,
  // rounded to -200.
  expect(await edit('.danger', () => {})).toEqual({ ...plain, y: -200, h: 500 })
})

test('a picture that comes late goes to its slide and leaves alone who types by then', async () => {
  open({ id: 't', type: 'text', x: 0, y: 0, w: 200, h: 50, paras: [{ runs: [{ t: 'bir' }] }] })
  const [first, second] = stage.deck.slides
  const canvas = new OffscreenCanvas(2, 2)
  // A browser may refuse to encode a canvas that never had a context.
  canvas.getContext('2d')
  const blob = await canvas.convertToBlob()
  // `meanwhile` runs after the insertion has begun and before it is awaited, while the file is
  // still being read.
  const read = async (meanwhile: () => void) => {
    const inserted = insertImageFile(stage, new File([blob], 'rasm.png', { type: 'image/png' }))
    meanwhile()
    await inserted
  }
  await read(() => {
    for (const el of stage.slide.els) stage.hooks.editText(el, 'end')
  })
  document.execCommand('insertText', false, 'ikki')
  expect(first?.els).toMatchObject([{ paras: [{ runs: [{ t: 'birikki' }] }] }, { type: 'image' }])
  // The slide is changed during the reading; the picture must still land on the first, as its
  // third element.
  await read(() => stage.goTo(1))
  expect([first?.els.length, second?.els.some(({ type }) => type === 'image')]).toEqual([3, false])
  stage.undo()
  expect(stage.deck.slides[0]?.els).toHaveLength(2)
})

test('what is no picture says so and leaves nothing in the deck', async () => {
  open()
  // The name and type claim a PNG, but the bytes don't decode.
  await insertImageFile(stage, new File(['no'], 'rasm.png', { type: 'image/png' }))
  expect(document.querySelector('.toast')?.textContent).toBe('Rasmni oʻqib boʻlmadi')
  expect([stage.slide.els, stage.deck.media]).toEqual([[], {}])
})
