/*
 * Feeds readSheetText small sheets cut at each possible piece size, and compares the text around
 * the cells and the joined rows with what is expected.
 */
import { expect, test } from 'vitest'
import { readSheetText } from './sheet-text'

test.each([
  ['<w><cols/><sheetData><row><c/></row><row/><row><c/></row></sheetData><m/></w>', '<w><cols/><m/></w>'],
  ['<x:w><x:sheetData ><x:row><x:c/></x:row></x:sheetData\n></x:w>', '<x:w></x:w>'],
  ['<w><sheetData/><m/></w>', '<w><m/></w>'],
  ['<chartsheet><m/></chartsheet>', '<chartsheet><m/></chartsheet>'],
  // It breaks off within a row.
  ['<w><sheetData><row><c/></row><row><c', '<w>'],
])('rows come whole, wherever pieces of a sheet end: %s', async (xml, around) => {
  // Greedy, so it spans from the first opening row tag to the last closing one and drops a row
  // that breaks off.
  const rows = /<(?:x:)?row>.*<\/(?:x:)?row>/.exec(xml)?.[0] ?? ''
  for (let size = 1; size <= xml.length; size++) {
    let read = ''
    const pieces = async function* () {
      for (let at = 0; at < xml.length; at += size) yield xml.slice(at, at + size)
    }
    const rest = await readSheetText(pieces(), async (text, from, end) => {
      // An empty range is fine: the end of the cells may arrive after their last row was read.
      expect(text.slice(from, end)).toMatch(/^$|row>$/)
      read += text.slice(from, end)
    })
    expect([rest, read]).toEqual([around, rows])
  }
})
