import { expect, test } from 'vitest'
import { openCompoundFile } from './compound-file'
import { compoundFile } from './compound-fixture'

const [FIRST, SECOND] = [new Uint8Array(3000).fill(1), new Uint8Array(3000).fill(2)]

/** The file as it is when one of its sectors leads elsewhere. The first stream begins behind table and directory. */
function linked(from: number, to: number) {
  const file = compoundFile({ a: FIRST, b: SECOND })
  new DataView(file.buffer).setUint32(512 + from * 4, to, true)
  const compound = openCompoundFile(file)
  return [compound?.isDamaged(), compound?.stream('a')?.length]
}

test.each([
  ['as it was written', 4, 5, false, 3000],
  ['to the end of the chain', 4, 0xfffffffe, true, 1024],
  ['into the other stream, which then lacks them', 4, 10, true, 3000],
  ['back to itself', 4, 4, true, 1024],
  ['to the first sector, as zeros do', 4, 0, true, 1536],
])('a chain that leads %s', (_, from, to, damaged, length) => {
  expect(linked(from, to)).toEqual([damaged, length])
})
