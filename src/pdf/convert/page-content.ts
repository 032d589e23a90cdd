// Everything on a page that a document can take over, as the reader sees it: turned pages stand upright, and cropped ones
// begin at their visible corner.

import { type Matrix, product } from '../drawing/places'
import { annotationsOf } from '../lib/annotations'
import { engineAtHand, type PageViewport, type PdfPage } from '../lib/engine'
import { readText } from '../lib/page-text'
import { chartsOf } from './drawn/charts'
import { type Box, type Drawings, drawingsOf, type Rule } from './drawn/drawings'
import { type Grid, gridsOf, holds } from './drawn/grids'
import { inkReader, noInks } from './drawn/inks'
import type { TextItem } from './text/lines'

export interface PageView {
  scale: number
  rotation: number
}

export interface PageContent extends Drawings {
  width: number
  height: number
  /** How the page is looked at. */
  view: PageView
  items: TextItem[]
  grids: Grid[]
}

/** The longer side of A3. */
const LONGEST = 1191

export async function readPage(page: PdfPage): Promise<PageContent> {
  const engine = engineAtHand()
  const rotation = await uprightTurn(page)
  const whole = page.getViewport({ scale: 1, rotation })
  // Posters and drawings shrink to the largest paper that documents and workbooks know.
  const scale = Math.min(1, LONGEST / Math.max(whole.width, whole.height))
  const viewport = page.getViewport({ scale, rotation })
  // The fonts are known once the page has been read as a drawing.
  const drawings = await drawingsOf(engine, page, viewport)
  const items = await itemsOf(page, viewport.transform as unknown as Matrix, drawings.inks)
  const links = await linksOf(page, viewport)
  const { width, height } = viewport
  const isInside = ({ x, y, w }: TextItem) => x + w > 0 && x < width && y > 0 && y < height + 4
  // A page without text is a picture as a whole.
  const isScan = items.every(({ n }) => n === 0)
  const charts = isScan ? [] : chartsOf(drawings, items, gridsOf(drawings.rules), viewport)
  const isFree = (at: Box) =>
    !charts.some(chart => holds(chart, (at.x + at.right) / 2, (at.y + at.bottom) / 2))
  const rules = drawings.rules.filter(rule => isFree(boxOfRule(rule)))
  return {
    width,
    height,
    view: { scale, rotation },
    items: items
      .filter(item => isInside(item) && isFree(boxOfText(item)))
      .flatMap(item => cutAtRules(item, drawings.rules))
      .map(withUnderline(drawings))
      .map(withLink(links)),
    ...drawings,
    rules,
    fills: drawings.fills.filter(isFree),
    pictures: [...drawings.pictures.filter(isFree), ...charts],
    grids: gridsOf(rules).filter(grid => !isFrame(grid, width, height)),
  }
}

/** A page whose text lies on its side, such as a wide table on tall paper, is read as the reader does who turns his head. */
async function uprightTurn(page: PdfPage): Promise<number> {
  const { items } = await page.getTextContent()
  const letters = new Map<number, number>()
  let all = 0
  for (const item of items) {
    if (!('str' in item) || !item.str.trim()) continue
    const [a, b] = item.transform as number[]
    const turn = (Math.round(Math.atan2(b ?? 0, a ?? 1) / (Math.PI / 2)) * 90 + 360) % 360
    letters.set(turn, (letters.get(turn) ?? 0) + item.str.length)
    all += item.str.length
  }
  return [...letters].find(([, count]) => count > 0.9 * all)?.[0] ?? page.rotate
}

const boxOfRule = ({ level, at, from, to }: Rule): Box =>
  level ? { x: from, right: to, y: at, bottom: at } : { x: at, right: at, y: from, bottom: to }

const boxOfText = ({ x, y, w, size }: TextItem): Box => ({ x, right: x + w, y: y - 0.6 * size, bottom: y })

/** A frame around the page makes no table of it. */
const isFrame = ({ x, y, right, bottom, cells }: Grid, width: number, height: number): boolean =>
  cells.length < 4 && (right - x) * (bottom - y) > 0.8 * width * height

/** Pieces of text as they are seen. Their fonts are known once the page has been read as a drawing. */
export async function itemsOf(page: PdfPage, onPage: Matrix, inks = noInks()): Promise<TextItem[]> {
  const { items } = await readText(page)
  const factor = Math.hypot(onPage[0], onPage[1])
  const inkOf = inkReader(inks)
  const texts: TextItem[] = []
  for (const item of items) {
    if (!('str' in item) || !item.str.trim()) continue
    const [a, b, c, d, x, y] = product(onPage, item.transform as unknown as Matrix)
    const rot = Math.abs(b) > 0.1 * Math.abs(a) || a < 0
    const { name, isBold, isItalic } = lookOf(page, item.fontName)
    texts.push({
      // Signs that no file can hold, and the marks of fonts without names for their letters.
      s: item.str.replace(/\p{Cc}/gu, ' ').normalize('NFC'),
      x,
      y,
      w: item.width * factor,
      size: Math.hypot(c, d),
      rot,
      n: item.str.replace(/\s/g, '').length,
      font: name,
      b: isBold,
      i: isItalic,
      ...inkOf(item.str),
    })
  }
  return texts.flatMap(apart)
}

/** Texts that are set apart with many spaces are pieces of their own. */
function apart(item: TextItem): TextItem[] {
  const parts = item.s.split(/(\s{3,})/)
  if (parts.length === 1) return [item]
  const wide = item.w / item.s.length
  let at = 0
  return parts.flatMap(s => {
    const x = item.x + at * wide
    at += s.length
    return s.trim() ? [{ ...item, s, x, w: s.length * wide, n: s.replace(/\s/g, '').length, starts: [] }] : []
  })
}

/** The library joins the texts of narrow cells. The line between them cuts them apart, at the space nearest to it. */
export function cutAtRules(item: TextItem, rules: readonly Rule[]): TextItem[] {
  const { s, x, y, w, size, rot } = item
  const middle = y - 0.3 * size
  const rule = rules.find(
    ({ level, at, from, to }) => !level && at > x + 1 && at < x + w - 1 && from < middle && to > middle,
  )
  if (!rule || rot) return [item]
  const wanted = ((rule.at - x) / w) * s.length
  const spaces = [...s.matchAll(/\s+/g)].map(({ index }) => index).filter(at => at > 0 && at < s.length - 1)
  if (spaces.length === 0) return [item]
  const at = spaces.reduce((best, one) => (Math.abs(one - wanted) < Math.abs(best - wanted) ? one : best))
  const [before, after] = [s.slice(0, at), s.slice(at).trimStart()]
  const part = (text: string, from: number, to: number) => ({
    ...item,
    s: text,
    x: from,
    w: to - from,
    n: text.replace(/\s/g, '').length,
    starts: [],
  })
  return [
    part(before, x, Math.min(x + (w * at) / s.length, rule.at - 1)),
    ...cutAtRules(part(after, Math.max(x + w - (w * after.length) / s.length, rule.at + 1), x + w), rules),
  ]
}

interface Link extends Box {
  url: string
}

async function linksOf(page: PdfPage, viewport: PageViewport): Promise<Link[]> {
  const annotations = (await annotationsOf(page)) as { url?: string; rect: number[] }[]
  return annotations.flatMap(({ url, rect }) => {
    if (!url) return []
    const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = viewport.convertToViewportRectangle(rect) as number[]
    const [x, y] = [Math.min(x1, x2), Math.min(y1, y2)]
    return [{ url, x, y, right: Math.max(x1, x2), bottom: Math.max(y1, y2) }]
  })
}

const withLink =
  (links: readonly Link[]) =>
  (item: TextItem): TextItem => {
    const [x, y] = [item.x + item.w / 2, item.y - 0.3 * item.size]
    const link = links.find(one => x > one.x && x < one.right && y > one.y && y < one.bottom)
    return link ? { ...item, link: link.url } : item
  }

interface FontLook {
  name: string
  isBold: boolean
  isItalic: boolean
}

function lookOf({ commonObjs }: PdfPage, id: string): FontLook {
  const font = commonObjs.has(id) ? (commonObjs.get(id) as Record<string, unknown> | null) : null
  const name = String(font?.['name'] ?? '').replace(/^[A-Z]{6}\+/, '')
  return {
    name,
    isBold: Boolean(font?.['bold'] || font?.['black']) || /bold|black|heavy|demi/i.test(name),
    isItalic: Boolean(font?.['italic']) || /italic|oblique/i.test(name),
  }
}

/** A line drawn right under a text underlines it. */
const withUnderline =
  ({ rules }: Drawings) =>
  (item: TextItem): TextItem => {
    const { x, y, w, size } = item
    const isUnder = ({ level, at, from, to }: { level: boolean; at: number; from: number; to: number }) =>
      level && at > y && at < y + 0.22 * size && from < x + 0.1 * w + 1 && to > x + 0.9 * w - 1
    return rules.some(isUnder) ? { ...item, u: true } : item
  }
