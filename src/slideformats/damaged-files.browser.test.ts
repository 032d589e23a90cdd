/*
 * Presentations made by the fixture are damaged on purpose, and the reader must either report it
 * or fail with the name of the lost part.
 */
import { expect, test } from 'vitest'
import { silentDamages } from '../office/package/damaged-copies'
import { pptxFile, sp } from './pptx/fixture'
import { readPresentation } from './read-presentation'

test('a damaged presentation never opens with other slides in silence', async () => {
  const file = await pptxFile({ slides: [sp({ text: 'Bir' }), sp({ text: 'Ikki' })] })
  const silent = await silentDamages(file, async bytes => {
    const { deck, damaged } = await readPresentation(bytes)
    // Elements other than text count as `false`, so their number and order are compared too.
    const texts = deck.slides.map(slide => slide.els.map(element => element.type === 'text' && element.paras))
    return damaged ? undefined : JSON.stringify(texts)
  })
  expect(silent).toEqual([])
})

test('a presentation that lost its main part is a damaged one, not some other file', async () => {
  const file = await pptxFile({ slides: [sp({ text: 'Bir' })] })
  const name = 'ppt/presentation.xml'
  // Latin-1 gives one sign for a byte, so the index in the text is also the offset in the file.
  const at = new TextDecoder('latin1').decode(file).indexOf(name) + name.length
  await expect(readPresentation(file.fill(0, at, at + 40))).rejects.toThrow(name)
})
