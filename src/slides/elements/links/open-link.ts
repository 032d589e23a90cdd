// Opening what a link on a slide leads to.
import { linkedSlide } from '../../../deck/slides/slide-links'
import { openableHref } from '../../../shell/safe/links'
import type { Stage } from '../../stage/stage'

/** In a new window. Web and mail addresses only; anything else is left alone. */
export function openLink(address: string | undefined): void {
  const safe = openableHref(address)
  if (safe) open(safe, '_blank', 'noopener')
}

/** A click with Ctrl opens a link on the stage; without it the click is for the text. */
export function startLinks(stage: Stage): void {
  stage.view.area.addEventListener('click', event => {
    const link = event.target instanceof Element && event.target.closest<HTMLElement>('.lnk')
    if (!link || !(event.ctrlKey || event.metaKey)) return
    event.preventDefault()
    const slide = linkedSlide(link.dataset.href, stage.deck.slides)
    if (slide === undefined) openLink(link.dataset.href)
    else stage.goTo(slide)
  })
}
