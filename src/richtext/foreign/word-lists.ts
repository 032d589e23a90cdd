// Word processors put lists on the clipboard as plain paragraphs: the style names the list and the level, the
// number or bullet stands in the text. Here they become lists again.

interface Item {
  paragraph: HTMLElement
  list: string
  level: number
  /** The number or bullet as it was seen. */
  marker: string
}

export function readWordLists(root: HTMLElement): void {
  let run: Item[] = []
  for (const paragraph of root.querySelectorAll<HTMLElement>('p[style*="mso-list"]')) {
    const item = readItem(paragraph)
    if (!item) continue
    const last = run.at(-1)
    if (last && (last.list !== item.list || last.paragraph.nextElementSibling !== paragraph)) {
      build(run)
      run = []
    }
    run.push(item)
  }
  build(run)
}

function readItem(paragraph: HTMLElement): Item | undefined {
  const [, list, level] = /mso-list:\s*(l\d+)\s+level(\d)/.exec(paragraph.getAttribute('style') ?? '') ?? []
  const sign = paragraph.querySelector('[style*="mso-list"]')
  if (!list || !sign) return undefined
  const marker = sign.textContent?.trim() ?? ''
  sign.remove()
  return { paragraph, list, level: Number(level), marker }
}

function build(run: readonly Item[]): void {
  const [first] = run
  if (!first) return
  const multilevel = run.some(({ marker }) => /^\d+\.\d/.test(marker))
  // The lists open at this place, outermost first.
  const open: { level: number; list: HTMLElement }[] = []
  const place = first.paragraph.ownerDocument.createElement('div')
  first.paragraph.before(place)
  for (const { paragraph, level, marker } of run) {
    while (open.length > 1 && (open.at(-1)?.level ?? 0) > level) open.pop()
    let inner = open.at(-1)
    if (!inner || inner.level < level) {
      const parent = inner?.list.lastElementChild ?? place
      inner = { level, list: listFor(marker, multilevel, place.ownerDocument) }
      parent.append(inner.list)
      open.push(inner)
    }
    const item = place.ownerDocument.createElement('li')
    item.append(...paragraph.childNodes)
    inner.list.append(item)
    paragraph.remove()
  }
  place.replaceWith(...place.childNodes)
}

/** The kind of a list by the marker of its first item; what is no number is a bullet. */
function listFor(marker: string, multilevel: boolean, source: Document): HTMLElement {
  const [, sign = ''] = /^\(?(\d+|[a-z])[.)]/i.exec(marker) ?? []
  const list = source.createElement(sign || multilevel ? 'ol' : 'ul')
  if (multilevel) list.className = 'ml'
  else if (Number(sign) > 1) list.setAttribute('start', sign)
  else if (/[a-z]/.test(sign)) list.setAttribute('type', sign === 'i' ? 'i' : 'a')
  else if (/[A-Z]/.test(sign)) list.setAttribute('type', sign === 'I' ? 'I' : 'A')
  return list
}
