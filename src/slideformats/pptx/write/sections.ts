// The sections of the deck, as an extension of the presentation.

import type { Deck } from '../../../deck/types'
import { guid } from '../../../office/guid'
import { attr, find, kid, kids } from '../../../office/xml'
import { xmlText } from '../../../office/xml-text'
import { _t } from '../../../shell/texts/translate'

export const SECTIONS = '{521415D9-36F7-43E2-AB2F-B90AF26B5E84}'

/** `numbers` are those by which the file names the slides. Slides before the first section belong to one without a name of its own. */
export function sectionsXml({ slides }: Deck, numbers: readonly number[]): string {
  if (slides.every(slide => slide.section === undefined)) return ''
  const sections: { name: string; ids: string[] }[] = []
  slides.forEach(({ section }, index) => {
    if (section !== undefined || !index) sections.push({ name: section ?? _t('Boʻlim'), ids: [] })
    sections.at(-1)?.ids.push(`<p14:sldId id="${numbers[index]}"/>`)
  })
  const written = sections.map(
    ({ name, ids }) =>
      `<p14:section name="${xmlText(name)}" id="${guid()}"><p14:sldIdLst>${ids.join('')}</p14:sldIdLst></p14:section>`,
  )
  return `<p:ext uri="${SECTIONS}"><p14:sectionLst xmlns:p14="http://schemas.microsoft.com/office/powerpoint/2010/main">${written.join('')}</p14:sectionLst></p:ext>`
}

/** Sections of the source go on under their numbers. Those without slides, which no deck has, stay behind the one before them. */
export function continueSections(before: Element, now: Element): void {
  const [old, own] = [before, now].map(extension => find(extension, 'p14:sectionLst'))
  const left = new Set(kids(own))
  let last: Element | undefined
  for (const section of kids(old)) {
    const isEmpty = !find(section, 'p14:sldId')
    const same = [...left].find(each => !isEmpty && attr(each, 'name') === attr(section, 'name'))
    if (!same && !isEmpty) continue
    if (same) {
      left.delete(same)
      kid(section, 'p14:sldIdLst')?.replaceWith(kid(same, 'p14:sldIdLst') ?? '')
      same.replaceWith(section)
    } else if (last) last.after(section)
    else own?.prepend(section)
    last = section
  }
}
