/*
 * Runs the version keeper against the real `Store`. Each test has a document id of its own, so
 * their histories stay apart, and changes the document by assigning `html`, which `snapshot` reads
 * afresh.
 */
import { expect, test } from 'vitest'
import { files } from '../../shell/texts/dictionary/files'
import { _t, addRows, settleLanguage } from '../../shell/texts/translate'
import { Store } from '../store/documents'
import { createVersionKeeper } from './keep-versions'

test('equal content is kept once, also after a reload, and reasons are stored in Uzbek', async () => {
  addRows(files)
  settleLanguage('ru')
  let html = 'bir'
  const openPage = () =>
    createVersionKeeper({
      kind: 'doc',
      getRec: () => ({ id: 'a', type: 'doc' }),
      snapshot: () => ({ data: { html }, label: '' }),
      isReadOnly: () => false,
    })
  const first = openPage()
  first.markChanged()
  expect(await first.take(_t('Ochilganda'))).toBeTruthy()
  expect(await first.take(_t('Avtomatik'))).toBeUndefined()

  const second = openPage()
  // A new keeper knows no hash; without this line the same content would be stored again.
  second.compareWith((await Store.listVersions('a'))[0])
  expect(await second.take(_t('Ochilganda'))).toBeUndefined()
  html = 'ikki'
  expect(await second.take(_t('Yopilganda'))).toBeTruthy()
  // The newest comes first. `_t` gave Russian reasons, which `take` turned back with `source`.
  expect(await Store.listVersions('a')).toMatchObject([{ reason: 'Yopilganda' }, { reason: 'Ochilganda' }])
})

test('a version that waits for a file holds what stood in that, and not what was typed since', async () => {
  let html = 'bir'
  const keeper = createVersionKeeper({
    kind: 'doc',
    getRec: () => ({ id: 'b', type: 'doc' }),
    snapshot: () => ({ data: { html }, label: '' }),
    isReadOnly: () => false,
  })
  keeper.markChanged()
  let written = () => {}
  const after = new Promise<void>(resolve => {
    written = resolve
  })
  // `take` reads the state and the count of changes before it first waits, so it holds 'bir' and
  // count 1.
  const taken = keeper.take('Saqlash', { after })
  expect(keeper.changed).toBe(true)
  html = 'ikki'
  keeper.markChanged()
  written()
  expect((await Store.getVersion((await taken) ?? ''))?.data).toEqual({ html: 'bir' })
  // One change is kept, two were made.
  expect(keeper.changed).toBe(true)
})
