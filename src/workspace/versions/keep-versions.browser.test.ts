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
  second.compareWith((await Store.listVersions('a'))[0])
  expect(await second.take(_t('Ochilganda'))).toBeUndefined()
  html = 'ikki'
  expect(await second.take(_t('Yopilganda'))).toBeTruthy()
  expect(await Store.listVersions('a')).toMatchObject([{ reason: 'Yopilganda' }, { reason: 'Ochilganda' }])
})
