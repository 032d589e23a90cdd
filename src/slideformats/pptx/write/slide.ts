// A slide as a part of the file.
import { footerEls } from '../../../deck/footer'
import type { Slide } from '../../../deck/types'
import { part, partType } from '../markup'
import { SAME_COLORS } from './master'
import { timingXml } from './motion/timing'
import { transitionXml } from './motion/transitions'
import { addNotes } from './notes'
import { type Draft, mediaLink, newPage, type Page } from './page'
import { groundXml } from './shapes/fills'
import { ROOT_GROUP, treeXml } from './shapes/tree'

/** Writes a slide into a part of this name. */
export function addSlide(draft: Draft, slide: Slide, index: number, own: string): void {
  const { file, deck, shared } = draft
  // Pages count from 1, slides in the deck from 0. `shrunk` in the draft relies on this and
  // subtracts 1 again.
  const page = newPage(draft, own, index + 1)
  file.relate(own, 'slideLayout', shared.layout)
  const footers = footerEls(deck, index)
  const names = new Map(footers.map(footer => [footer.id, footer.name]))
  // Footers come last and so lie on top of the slide's own elements.
  const els = [...slide.els, ...footers]
  // Numbers begin at 2 because `ROOT_GROUP` has taken 1. This call has to precede `timingXml`,
  // which gets the page with the numbers entered here.
  const shapes = treeXml(page, els, 2, el => names.get(el.id))
  const content = [
    `<p:cSld>${backgroundXml(page, slide)}<p:spTree>${ROOT_GROUP}${shapes}</p:spTree></p:cSld>${SAME_COLORS}`,
    transitionXml(slide.tr),
    timingXml(page, els, slide.anims),
  ]
  const attributes = `${slide.noMaster ? ' showMasterSp="0"' : ''}${slide.hidden ? ' show="0"' : ''}`
  file.add(own, part('p:sld', content.join(''), attributes), partType('slide'))
  // The same test as `hasNotes` in `addPresentation`, which decides whether there is a notes
  // master. Change both together.
  if (slide.notes.trim()) addNotes(draft, own, index + 1, slide.notes)
}

export function backgroundXml(page: Page, { bg, bgImg }: Pick<Slide, 'bg' | 'bgImg'>): string {
  const picture = mediaLink(page, bgImg, 'image')
  // A picture wins over the colour. With neither, no `p:bg` is written and the slide shows the
  // background it inherits.
  const fill = picture
    ? `<a:blipFill dpi="0" rotWithShape="1"><a:blip r:embed="${picture}"/><a:srcRect/><a:stretch><a:fillRect/></a:stretch></a:blipFill>`
    : bg && groundXml(bg)
  return fill ? `<p:bg><p:bgPr>${fill}<a:effectLst/></p:bgPr></p:bg>` : ''
}
