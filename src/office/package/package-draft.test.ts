/*
 * Writes a drafted package, unzips it and checks the root relationships: the lone per cent sign
 * becomes %25, while %20, already an escape, stays.
 */
import { expect, test } from 'vitest'
import { readZip } from '../../shell/zip/read'
import { draftPackage } from './package-draft'

test('an address with a lone per cent sign is written so that others accept it', async () => {
  const file = draftPackage()
  file.relate('', 'hyperlink', 'http://a.uz/?q=5%&b=%20', true)
  const text = new TextDecoder().decode((await readZip(await file.write())).get('_rels/.rels'))
  expect(text).toContain('"http://a.uz/?q=5%25&amp;b=%20"')
})
