// The numbers of headings, as the page draws them.
import { clauseNumbers } from './clauses'

/** 1 to 6; the title of the document is 0. */
export const levelOf = (heading: Element): number =>
  heading.matches('h1.title') ? 0 : Number(heading.tagName.charAt(1))

/** The numbers that the page draws before headings, for whoever names them elsewhere. */
export function headingNumbers(root: ParentNode): (heading: Element) => string {
  const numbers = clauseNumbers(root)
  return heading => {
    const number = numbers.get(heading)
    return number ? `${number} ` : ''
  }
}
