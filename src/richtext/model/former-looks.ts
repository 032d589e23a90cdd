// Files record which looks somebody changed, and what was there before. The page shows the new look; the name of what its
// file says of an element (`data-own` and the like) tells of such a record by a second part: "1a2b-3c4d". Where the change
// is accepted, or the element is a new one like another, that part is 0: what the file says, without the record.
import { $$ } from '../../shell/base/dom'

const NAMES = ['own', 'letters', 'drop', 'behind', 'below', 'alone'].map(name => `data-${name}`)
const NAMED = NAMES.map(name => `[${name}*="-"]:not(img)`).join()

/** An attribute may hold several names. Behind a colon stand styles, which may look like one. */
const RECORDED = /(?<=^|[ /])([\da-f]{1,8})-(?!0\b)[\da-f]{1,8}/g

/** What a name says without a record. */
export const withoutFormerLook = (name: string): string => name.replace(RECORDED, '$1-0')

export const hasFormerLook = (element: Element): boolean =>
  NAMES.some(name => {
    const own = element.getAttribute(name)
    return own !== null && withoutFormerLook(own) !== own
  })

/** Elements with looks that somebody changed, in the order of the text. */
export const formerLooksIn = (root: ParentNode): HTMLElement[] => $$(NAMED, root).filter(hasFormerLook)

/** The looks stay, and nobody can refuse them any more. */
export function dropFormerLook(element: Element): void {
  for (const name of NAMES) {
    const own = element.getAttribute(name)
    if (own?.includes('-')) element.setAttribute(name, withoutFormerLook(own))
  }
}
