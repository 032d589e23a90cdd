// The pages of one sheet for programs: as markup, or put where the browser prints them from.
import { $, h } from '../../shell/base/dom'
import type { SheetScreen } from '../screen/screen'
import { pageRules } from './page-rules'
import { paperPages, planSheet } from './paper-pages'

export interface PrintTable {
  html: string
  /** Landscape. */
  land: boolean
  /** The scale of the cells. */
  k: number
  css: string
}

export function printTable(screen: SheetScreen, si = screen.current, file = ''): PrintTable {
  const printed = planSheet(screen, si)
  if (!printed) return { html: '', land: false, k: 1, css: '' }
  const { paper, scale, pages } = printed.plan
  const elements = paperPages(screen, si, printed, { page: 1, pages: pages.length, file, now: new Date() })
  const html = elements.map(({ outerHTML }) => outerHTML).join('')
  return { html, land: paper.land, k: scale, css: pageRules([paper]) }
}

/** Readies the print of a sheet; true when it lies. */
export function buildPrint(screen: SheetScreen, si = screen.current, file = ''): boolean {
  const { html, land, css } = printTable(screen, si, file)
  const part = <Tag extends 'div' | 'style'>(tag: Tag, id: string): HTMLElement => {
    const known = $(`#${id}`)
    if (known) return known
    const made = h(tag, { id, 'aria-hidden': 'true' })
    document.body.append(made)
    return made
  }
  part('style', 'sheetPageStyle').textContent = css
  part('div', 'printArea').innerHTML = html
  return land
}
