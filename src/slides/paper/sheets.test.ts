/*
 * Checks the geometry of printed pages at 96 px to the inch: fixed numbers for slides of 16:9 and
 * 4:3, and page limits for extreme shapes. The handout tests go through handoutPlaces, the last
 * one through notesPage.
 */
import { expect, test } from 'vitest'
import { A4, handoutPlaces, notesPage } from './sheets'

const [wide, narrow] = [
  [1280, 720],
  [960, 720],
] as const

// For h2 and 960 × 720, a cell is 694 × 495, so height limits the width to 495 × 960 / 720 = 660
// and x is 50 + 34 / 2 = 67.
test.each([
  ['h2', wide, 694, 50, 112.3],
  ['h2', narrow, 660.0, 67, 60],
  ['h3', wide, 330, 50, 128.5],
  ['h6', wide, 336, 50, 126.8],
  ['h9', wide, 216.67, 50, 160.4],
] as const)('on %s the first slide of %s is %f px wide', (mode, size, width, x, y) => {
  const [first] = handoutPlaces(mode, size)
  expect(first?.slide.w).toBeCloseTo(width, 1)
  expect(first?.slide.x).toBeCloseTo(x, 1)
  expect(first?.slide.y).toBeCloseTo(y, 0)
})

test.each(['h2', 'h3', 'h6', 'h9'] as const)('%s keeps slides and lines of any shape on the page', mode => {
  for (const size of [wide, narrow, [720, 1280], [3600, 720]] as const)
    for (const { slide, lines = slide } of handoutPlaces(mode, size)) {
      expect(Math.min(slide.x, slide.y)).toBeGreaterThanOrEqual(50)
      // Modes without lines measure the slide twice.
      expect(Math.max(slide.x + slide.w, lines.x + lines.w)).toBeLessThanOrEqual(A4.width - 49.9)
      expect(slide.y + slide.h).toBeLessThanOrEqual(A4.height - 49.9)
    }
})

test('notes stand under their slide', () => {
  expect(notesPage(wide)).toEqual({
    slide: { x: 97, y: 70, w: 600, h: 338 },
    notes: { x: 97, y: 438, w: 600, h: 624 },
  })
  expect(notesPage(narrow).notes.y).toBe(550)
  expect(notesPage([720, 1280]).notes.h).toBeGreaterThan(300)
})
