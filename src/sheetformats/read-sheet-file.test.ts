/*
 * Checks that breaksOff looks for the closing root tag, lets line breaks and NULs follow it, and
 * leaves csv, which has no root, alone.
 */
import { expect, test } from 'vitest'
import { breaksOff } from './read-sheet-file'

test.each([
  ['fods', '<office:document><office:body/></office:document>\n', false],
  ['fods', '<office:document><office:body/>', true],
  ['xmlss', '<Workbook><Worksheet/></Workbook>\0\0', false],
  ['xmlss', '<Workbook><Worksheet/></Work', true],
  ['csv', '1;2', false],
])('a %s file that reads %s breaks off or not', (ext, text, isCut) => {
  expect(breaksOff(new TextEncoder().encode(text), ext)).toBe(isCut)
})
