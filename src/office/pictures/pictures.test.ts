/*
 * Builds the beginnings of picture files by hand and checks the size read from them.
 */
import { expect, test } from 'vitest'
import { pictureSize } from './pictures'

const bytes = (start: string, ...more: number[]) =>
  Uint8Array.of(...[...start].map(sign => sign.charCodeAt(0)), ...more)

// The BMP stores its height as -9; the JPEG's 0xc4 segment lies in the range of frames but isn't
// one.
test.each([
  ['PNG', bytes('\x89PNG\r\n\x1a\n\0\0\0\rIHDR', 0, 0, 1, 0, 0, 0, 0, 9)],
  ['GIF', bytes('GIF89a', 0, 1, 9, 0)],
  ['BMP that runs from the top', bytes('BM', ...Array(16).fill(0), 0, 1, 0, 0, 0xf7, 0xff, 0xff, 0xff)],
  [
    'JPEG after other segments',
    bytes('\xff\xd8\xff\xe0\0\x04ab\xff\xc4\0\x02\xff\xc2\0\x11\x08', 0, 9, 1, 0),
  ],
])('the size of a %s', (_, picture) => {
  expect(pictureSize(picture)).toEqual({ width: 256, height: 9 })
  // Without these four bytes a read runs past the end and throws, which gives undefined.
  expect(pictureSize(picture.subarray(0, -4))).toBeUndefined()
})
