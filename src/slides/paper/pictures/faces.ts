// The font files that a slide needs, as rules that hold them whole: a picture can load nothing.
import { toBase64 } from '../../../office/pictures/pictures'
import { $$ } from '../../../shell/base/dom'

/** Which letters stand on a slide in which fonts. */
interface Letters {
  families: Set<string>
  codes: Set<number>
}

const nameOf = (family: string): string =>
  family
    .trim()
    .replace(/^["']|["']$/g, '')
    .toLowerCase()

function lettersOf(slide: HTMLElement): Letters {
  const letters: Letters = { families: new Set(), codes: new Set() }
  const add = (text: string) => {
    for (const sign of text) letters.codes.add(sign.codePointAt(0) ?? 0)
  }
  const texts = document.createTreeWalker(slide, NodeFilter.SHOW_TEXT)
  for (let text = texts.nextNode(); text; text = texts.nextNode()) {
    add(text.nodeValue ?? '')
    const holder = text.parentElement
    for (const family of holder ? getComputedStyle(holder).fontFamily.split(',') : [])
      letters.families.add(nameOf(family))
  }
  for (const marked of $$('[data-m]', slide)) add(marked.dataset.m ?? '')
  return letters
}

/** Whether a rule such as "U+0000-00FF, U+4??" has one of the letters. */
export function covers(range: string, codes: ReadonlySet<number>): boolean {
  if (!range) return true
  const parts = range.split(',').map(part => part.trim().replace(/^u\+/i, ''))
  return parts.some(part => {
    const [from = '', to = from] = part.split('-')
    const least = Number.parseInt(from.replaceAll('?', '0'), 16)
    const most = Number.parseInt(to.replaceAll('?', 'F'), 16)
    return [...codes].some(code => code >= least && code <= most)
  })
}

const files = new Map<string, Promise<string>>()

/** A file as a data address, fetched once. */
function dataOf(address: string): Promise<string> {
  const known = files.get(address)
  if (known) return known
  const file = fetch(address)
    .then(answer => answer.arrayBuffer())
    .then(bytes => `data:font/woff2;base64,${toBase64(new Uint8Array(bytes))}`)
  files.set(address, file)
  return file
}

function* faceRules(): Generator<readonly [rule: CSSFontFaceRule, base: string]> {
  for (const sheet of document.styleSheets) {
    let rules: Iterable<CSSRule> = []
    try {
      rules = sheet.cssRules
    } catch {
      // Pages opened from the disk can't read their sheets: pictures then use the fonts of the device.
    }
    for (const rule of rules)
      if (rule instanceof CSSFontFaceRule) yield [rule, sheet.href ?? document.baseURI]
  }
}

/** The slide must stand on the page. */
export async function facesOf(slide: HTMLElement): Promise<string> {
  const { families, codes } = lettersOf(slide)
  const rules = [...faceRules()].flatMap(([rule, base]) => {
    const value = (name: string) => rule.style.getPropertyValue(name)
    const address = /url\(["']?([^"')]+)["']?\)/.exec(value('src'))?.[1]
    if (!address || !families.has(nameOf(value('font-family'))) || !covers(value('unicode-range'), codes))
      return []
    return [faceWith(rule, address, new URL(address, base).href)]
  })
  return (await Promise.all(rules)).join('\n')
}

async function faceWith(rule: CSSFontFaceRule, address: string, file: string): Promise<string> {
  try {
    return rule.cssText.replace(address, await dataOf(file))
  } catch (error) {
    console.warn('A font stays out of the picture', error)
    return ''
  }
}
