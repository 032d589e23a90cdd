/*
 * Keeps two versions of one document that hold the same picture, then looks into the store. The
 * picture must be there once, and a version read back must give its full markup again.
 */
import { expect, test } from 'vitest'
import { Store } from '../../workspace/store/documents'
import { partsOf, withParts } from '../../workspace/store/large-parts'
import { namedPictures } from '../../workspace/store/named-pictures'
import { shownPictures } from './version-pictures'

test('versions share their pictures', async () => {
  const picture = `data:image/png;base64,${'A'.repeat(4000)}`
  const whole = (text: string) => `<p>${text}<img src="${picture}" style="width:9px"></p>`
  // A new id, so parts kept for other documents don't count here.
  const docId = Store.newId()
  const keep = (text: string) => {
    const { html, parts } = namedPictures(whole(text))
    const data = withParts({ html }, parts)
    return Store.addVersion(docId, {
      kind: 'doc',
      data,
      size: 1,
      label: '',
      name: '',
      reason: '',
      hash: text,
    })
  }
  const kept = [await keep('a'), await keep('b')]
  expect(Object.values(await partsOf(docId))).toEqual([picture])
  const version = await Store.getVersion(kept[1] ?? '')
  const { html } = Object(version?.data) as { html: string }
  // The second version is the telling one: its picture was already stored with the first.
  expect(await shownPictures(html, docId)).toBe(whole('b'))
})
