/*
 * Takes one editable box through its whole life on a single surface: spelling marks, bold, undo,
 * script conversion and closing. The steps run in a fixed order, since each starts from the text
 * that the step before it left. The dictionary files are replaced by a one-word dictionary, so the
 * misspelt word is known beforehand.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { serializeDict } from '../language/spelling/dictionary-format'
import { ready } from '../language/spelling/speller'
import { createSurface } from './create-surface'
import { exec } from './format/letters'
import { convertText } from './language/convert-text'
import { startSpelling } from './language/spelling'

vi.mock('../language/spelling/dictionary-files', async original => ({
  ...(await original<object>()),
  // With "kitob" as the only entry, "kitb" is the one word of the text that gets marked.
  readBaseDictionary: async () => serializeDict({}, [['kitob', 'N', 12]]),
}))

beforeAll(ready)

const marked = () => Array.from(CSS.highlights.get('misspelt') ?? [], range => `${range}`)

test('a box outside of any document can be bold, spelled, undone and converted, and ends without a trace', async () => {
  const box = document.createElement('div')
  box.contentEditable = 'true'
  document.body.append(box)

  const text = createSurface({ root: box })
  startSpelling(text, () => {})
  text.load('<p>Kitob kitb</p>')
  // The marks appear some time after the load, so the check polls for them.
  await expect.poll(marked).toEqual(['kitb'])

  getSelection()?.selectAllChildren(box)
  exec(text, 'bold')
  expect(box.innerHTML).toContain('font-weight: bold')
  text.undo()
  expect(box.innerHTML).toBe('<p>Kitob kitb</p>')

  await convertText(text, 'cyr')
  expect(box.innerHTML).toBe('<p>Китоб китб</p>')

  text.close()
  expect(marked()).toEqual([])
})
