// Text boxes, shapes and lines.

import {
  type ImageElement,
  isLine,
  type Joint,
  type MediaElement,
  type ShapeElement,
  type Side,
  type SlideElement,
  type TextElement,
} from '../../../../deck/elements'
import { sidesOf } from '../../../../deck/elements/connectors'
import { roleStyle } from '../../../../deck/text/role-style'
import { xmlText } from '../../../../office/xml-text'
import { element } from '../../markup'
import { backdropName, connectorName, shapeName } from '../../names'
import { siteOf } from '../../sites'
import { POSTER_ID } from '../media'
import { clickXml, mediaLink, type Page } from '../page'
import { fillXml, lineXml } from './fills'
import { frameXml, geometryXml, presetXml } from './geometry'
import { bodyXml, parasXml } from './text'

/** Number, name and link of a shape. */
export function nameXml(page: Page, el: SlideElement, id: number, name = shapeName(el, id)): string {
  const click = clickXml(page, el)
  // The tag is closed only once it is known whether there is a link: the click markup has to be a
  // child of `p:cNvPr`, and without it the element closes itself.
  const start = `<p:cNvPr id="${id}" name="${xmlText(el.deco ? backdropName(name) : name)}"`
  return click ? `${start}>${click}</p:cNvPr>` : `${start}/>`
}

/** Locks, or nothing. */
export function lockXml({ lock }: SlideElement, kind: string, more = ''): string {
  // `more` holds attributes of the caller and is enough by itself: a picture passes `
  // noChangeAspect="1"`, so it gets a lock element even when the user has locked nothing. With
  // neither, the result is an empty string that can be pasted anywhere.
  const locks = `${more}${lock ? ' noMove="1" noResize="1"' : ''}`
  return locks && `<a:${kind}${locks}/>`
}

/** `name` stands for the usual name; footers and the master's shapes bring their own. */
export function shapeXml(page: Page, el: TextElement | ShapeElement, id: number, name?: string): string {
  // Lines leave here because a glued one becomes a connector, a different element without a text
  // body.
  if (isLine(el)) return lineShapeXml(page, el, id, name)
  const isText = el.type === 'text'
  const style = roleStyle(el, page.draft.theme)
  const lock = lockXml(el, 'spLocks', el.lock ? ' noRot="1"' : '')
  // Settled here because `bodyXml` falls back to the top for everything, while the text of a shape
  // stands in the middle unless `va` says otherwise.
  const anchor = el.va ?? (isText ? 't' : 'm')
  // The schema fixes the order inside `p:spPr`: frame, geometry, fill, line. Strict programs
  // refuse the file if these change places.
  return [
    `<p:sp><p:nvSpPr>${nameXml(page, el, id, name)}`,
    `${element('p:cNvSpPr', isText ? ' txBox="1"' : '', lock)}<p:nvPr/></p:nvSpPr>`,
    `<p:spPr>${frameXml(el)}${geometryXml(el)}${fillXml(page, el)}${lineXml(el)}</p:spPr>`,
    `<p:txBody>${bodyXml({ ...el, va: anchor }, page.draft.shrunk(page, el.id))}${parasXml(el.paras, style, page)}</p:txBody></p:sp>`,
  ].join('')
}

/** Of a line that is glued at one end only. */
const sideOf = (joint: Joint | undefined, usual: 'l' | 'r') =>
  !joint || joint.side === 'auto' ? usual : joint.side

/**
 * Markup that glues one end of a line, or an empty string. Having a number in `page.ids` isn't
 * enough, since `treeXml` numbers elements before it knows whether they get written.
 * `page.written` decides, and it is complete for other elements because lines are written last.
 */
function endXml(page: Page, name: string, joint: Joint | undefined, side: Exclude<Side, 'auto'>): string {
  const target = joint && page.written.has(joint.id) ? page.ids.get(joint.id) : undefined
  if (!joint || !target) return ''
  return `<a:${name} id="${target}" idx="${siteOf(page.els.get(joint.id), side)}"/>`
}

/**
 * Glued at one end or both, the line becomes a `p:cxnSp`; otherwise it is a plain `p:sp` with the
 * geometry of a line.
 */
function lineShapeXml(page: Page, el: ShapeElement, id: number, name?: string): string {
  const [start, end] = [el.from, el.to].map(joint => joint && page.els.get(joint.id))
  // With both neighbours known, `sidesOf` chooses the two sides together. With only one, each end
  // takes the side that its joint names, and for `auto` or no joint the usual one: the line leaves
  // at the right and arrives at the left.
  const [leaves, arrives] =
    start && end ? sidesOf(el, start, end) : [sideOf(el.from, 'r'), sideOf(el.to, 'l')]
  const ends = endXml(page, 'stCxn', el.from, leaves) + endXml(page, 'endCxn', el.to, arrives)
  // A line without a stroke becomes black; as it has no fill either, nothing of it would be seen
  // otherwise.
  const look = `<p:spPr>${frameXml(el)}${geometryXml(el)}<a:noFill/>${lineXml({ ...el, stroke: el.stroke ?? '#000000' })}</p:spPr>`
  if (ends) {
    // Locks stand before `stCxn` and `endCxn` in the schema, so they can't be appended behind the
    // ends.
    const lock = lockXml(el, 'cxnSpLocks', el.lock ? ' noRot="1"' : '')
    return `<p:cxnSp><p:nvCxnSpPr>${nameXml(page, el, id, connectorName(id))}<p:cNvCxnSpPr>${lock}${ends}</p:cNvCxnSpPr><p:nvPr/></p:nvCxnSpPr>${look}</p:cxnSp>`
  }
  const lock = lockXml(el, 'spLocks', el.lock ? ' noRot="1"' : '')
  return `<p:sp><p:nvSpPr>${nameXml(page, el, id, name)}${element('p:cNvSpPr', '', lock)}<p:nvPr/></p:nvSpPr>${look}</p:sp>`
}

/**
 * Undefined if there is no picture to link to. `treeXml` then leaves the element out of
 * `page.written`, and a line that was glued to it loses the glue at that end.
 */
export function pictureXml(page: Page, el: ImageElement, id: number): string | undefined {
  const link = mediaLink(page, el.media, 'image')
  if (!link) return undefined
  const { fa, gray, bright = 0, contrast = 0, crop, mask } = el
  // An opacity of 0.35 becomes `amt="35000"`; below 0 it counts as 0, and from 1 on nothing is
  // written. Brightness and contrast are percentages here and thousandths of a percent in the
  // file: 20 becomes 20000.
  const effects = [
    fa !== undefined && fa < 1 ? `<a:alphaModFix amt="${Math.round(Math.max(0, fa) * 100_000)}"/>` : '',
    gray ? '<a:grayscl/>' : '',
    bright || contrast
      ? `<a:lum bright="${Math.round(bright * 1000)}" contrast="${Math.round(contrast * 1000)}"/>`
      : '',
  ].join('')
  // `crop` holds the parts cut off at the left, top, right and bottom. `[0.1, 0, 0.25, 0]` gives
  // `l="10000" r="25000"`: sides of zero are skipped, and if all are, there is no `a:srcRect`.
  const cut = ['l', 't', 'r', 'b'].flatMap((side, at) =>
    crop?.[at] ? [` ${side}="${Math.round(crop[at] * 100_000)}"`] : [],
  )
  return [
    `<p:pic><p:nvPicPr>${nameXml(page, el, id)}<p:cNvPicPr>${lockXml(el, 'picLocks', ' noChangeAspect="1"')}</p:cNvPicPr><p:nvPr/></p:nvPicPr>`,
    `<p:blipFill>${element('a:blip', ` r:embed="${link}"`, effects)}${cut.length ? `<a:srcRect${cut.join('')}/>` : ''}<a:stretch><a:fillRect/></a:stretch></p:blipFill>`,
    `<p:spPr>${frameXml(el)}${presetXml(mask)}${el.stroke ? lineXml(el) : ''}</p:spPr></p:pic>`,
  ].join('')
}

/**
 * A second relationship for media that are in the deck: `a:videoFile` or `a:audioFile` uses the
 * ordinary one, the `p14:media` extension uses this one.
 */
const MEDIA_RELATIONSHIP = 'http://schemas.microsoft.com/office/2007/relationships/media'

/** Films and sounds are pictures that play. A film outside of the deck stays where it is. */
export function mediaXml(page: Page, el: MediaElement, id: number): string | undefined {
  const { file } = page.draft
  const type = el.kind === 'audio' ? 'audio' : 'video'
  const inside = mediaLink(page, el.media, type)
  // The address counts only when the deck has no media of its own to link to.
  const link = inside ?? (el.url ? file.relate(page.part, type, el.url, true) : undefined)
  // `writePptx` enters a default picture under `POSTER_ID`, which stands in when the film has no
  // poster or its poster can't be linked.
  const poster = mediaLink(page, el.poster, 'image') ?? mediaLink(page, POSTER_ID, 'image')
  if (!link || !poster) return undefined
  const embedded = inside
    ? `<p:extLst><p:ext uri="{DAA4B4D4-6D71-4841-9C94-3DE7FCFB9230}"><p14:media xmlns:p14="http://schemas.microsoft.com/office/powerpoint/2010/main" r:embed="${mediaLink(page, el.media, MEDIA_RELATIONSHIP)}"/></p:ext></p:extLst>`
    : ''
  // `nameXml` isn't used here, as it would put the element's own link where the action that plays
  // the film has to be.
  const name = xmlText(shapeName(el, id))
  return [
    `<p:pic><p:nvPicPr><p:cNvPr id="${id}" name="${name}"><a:hlinkClick r:id="" action="ppaction://media"/></p:cNvPr>`,
    `<p:cNvPicPr>${lockXml(el, 'picLocks', ' noChangeAspect="1"')}</p:cNvPicPr><p:nvPr><a:${type}File r:link="${link}"/>${embedded}</p:nvPr></p:nvPicPr>`,
    `<p:blipFill><a:blip r:embed="${poster}"/><a:stretch><a:fillRect/></a:stretch></p:blipFill>`,
    `<p:spPr>${frameXml(el)}${presetXml('rect')}</p:spPr></p:pic>`,
  ].join('')
}
