/*
 * Checks the animation XML by picking values out of the text with patterns, not by parsing it. A
 * page filled by hand stands in for one that a writer has been through, and the same three
 * elements serve every test. The cases cover the order and start times of effects, effects on
 * paragraphs, played sounds, and targets that were not written.
 */
import { expect, test } from 'vitest'
import type { SlideElement } from '../../../../deck/elements'
import type { SlideAnimation } from '../../../../deck/types'
import type { Draft } from '../page'
import { newPage } from '../page'
import { timingXml } from './timing'

/**
 * The second paragraph is blank on purpose: effects have to skip it and still count it.
 */
const els: SlideElement[] = [
  { id: 'text', type: 'text', x: 0, y: 0, w: 9, h: 9, paras: ['a', ' ', 'c'].map(t => ({ runs: [{ t }] })) },
  { id: 'picture', type: 'image', x: 0, y: 0, w: 9, h: 9 },
  { id: 'sound', type: 'media', kind: 'audio', x: 0, y: 0, w: 9, h: 9 },
]

/**
 * An empty draft will do, as the timing reads just `ids` and `written` of the page. `missing` has
 * an id but no entry in `written`.
 */
function write(...animations: SlideAnimation[]): string {
  const page = newPage({} as Draft, 'ppt/slides/slide1.xml', 1)
  page.ids.set('text', 5).set('picture', 6).set('missing', 7).set('sound', 8)
  page.written.set('text', 'shape').set('picture', 'frame').set('sound', 'frame')
  return timingXml(page, els, animations)
}
const all = (xml: string, pattern: RegExp) => [...xml.matchAll(pattern)].map(([, value]) => value)

test('clicks, parts and effects follow each other as they play', () => {
  const fade = (start: SlideAnimation['start'], more = {}): SlideAnimation => ({
    el: 'picture',
    cls: 'in',
    fx: 'fade',
    start,
    ...more,
  })
  // The first part ends at 100 + 500 = 600, where the second begins; the click starts again from
  // 0.
  const xml = write(fade('with', { delay: 100 }), fade('after', { dur: 700 }), fade('with'), fade('click'))
  expect(all(xml, /nodeType="(\w+)Effect"/g)).toEqual(['with', 'after', 'with', 'click'])
  // The second part begins when the first has ended.
  expect(all(xml, /<p:cTn id="\d+" fill="hold"><p:stCondLst><p:cond delay="(\w+)"/g)).toEqual([
    'indefinite',
    '0',
    '600',
    'indefinite',
    '0',
  ])
  expect(xml).toContain('evt="onBegin"')
  const ids = all(xml, /<p:cTn id="(\d+)"/g)
  expect(new Set(ids).size).toBe(ids.length)
})

test('an effect on paragraphs is one on each that says something', () => {
  const xml = write(
    { el: 'text', cls: 'out', fx: 'fly', dir: 'l', para: 'after' },
    { el: 'text', cls: 'emph', fx: 'spin' },
  )
  // The pattern for a spin captures nothing, hence `undefined` for the effect on the whole shape.
  expect(all(xml, /<p:animRot|<p:set>.*?<p:pRg st="(\d)"/g)).toEqual(['0', '2', undefined])
  // Each of the two paragraphs is hidden at 500 - 1.
  expect(all(xml, /<p:cond delay="(499)"/g)).toHaveLength(2)
  expect(all(xml, /<p:bldP spid="5" grpId="(\d" \w+)=/g)).toEqual(['0" build', '1" animBg'])
})

test('a sound that a press plays waits for it', () => {
  const xml = write({ el: 'sound', cls: 'play', fx: 'play' })
  // The player must follow the main sequence, not stand in it.
  expect(xml).toMatch(
    /presetID="1" presetClass="mediacall".*nodeType="clickEffect".*cmd="playFrom\(0.0\)".*<\/p:seq><p:audio><p:cMediaNode.*spid="8"/,
  )
})

test('what isn’t in the file doesn’t move', () => {
  expect(write({ el: 'missing', cls: 'in', fx: 'fade' })).toBe('')
})
