/*
 * Feeds broken documents to readDocx: damaged copies of a whole file, then bodies with faulty
 * markup, judged by the text and the damaged flag that come back.
 */
import { expect, test } from 'vitest'
import { silentDamages } from '../../../office/package/damaged-copies'
import { p, part, r, relationships, v, wordFile } from '../fixture'
import { readDocx } from './read-docx'

test('a damaged document never opens with another text or look in silence', async () => {
  const text = Array.from({ length: 30 }, (_, i) =>
    p(`${i + 1}-band. Tomonlar ${i * 37} soʻmga kelishdilar.`),
  )
  // The last run is bold only through style A, so the look depends on the styles part and its
  // relationship too.
  const file = await wordFile(text.join('') + p(r('Izoh', v('rStyle', 'A'))), {
    'word/_rels/document.xml.rels': relationships(['s', 'styles', 'styles.xml']),
    'word/styles.xml': part(
      'w:styles',
      `<w:style w:type="character" w:styleId="A"><w:name w:val="A"/><w:rPr><w:b/></w:rPr></w:style>`,
    ),
  })
  // Undefined marks a damage that was reported; HTML comes back only without the flag.
  const silent = await silentDamages(file, async bytes => {
    const { html, damaged } = await readDocx(bytes)
    return damaged ? undefined : html
  })
  expect(silent).toEqual([])
})

test('of a text that is not well-formed the blocks before the damage are read', async () => {
  const text = async (body: string) => {
    const { html, damaged } = await readDocx(await wordFile(body))
    return [html.replace(/<[^>]*>/g, ' ').trim(), damaged]
  }
  // Each tag becomes one space, hence two between the blocks. The unclosed run costs its own
  // paragraph and the intact one after it.
  expect(await text(`${p('bir')}${p('ikki')}<w:p><w:r></w:p>${p('uch')}`)).toEqual(['bir  ikki', true])
  expect(await text(p('bir'))).toEqual(['bir', undefined])
  // The fault is in the first paragraph: with no whole block before it, reading rejects.
  await expect(text(`<w:p></w:r>${p('bir')}`)).rejects.toThrow()
})
