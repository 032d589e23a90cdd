// Reads an OpenDocument text: a package with its text, styles and pictures, or one XML file that holds them all.
import { chartSvg } from '../../charts/chart-svg'
import { readChart } from '../../charts/files/open-document'
import { type OpenDocument, openDocument } from '../../office/open-document/source'
import { readStyles, type Styles } from '../../office/open-document/styles'
import { attr, deep, kid, kids, points } from '../../office/open-document/xml'
import { toBase64 } from '../../office/pictures/pictures'
import { type Breath, createBreath } from '../../shell/base/breath'
import { gathered } from '../gather-lists'
import type { ImportResult } from '../import-result'
import { withSize } from '../margin-texts'
import { noteAreas } from '../note-areas'
import { paperOf } from '../paper'
import { readChanges } from './changes'
import { storeHtml } from './comments'
import { textLook } from './looks'
import type { Odt } from './odt'
import { PAGE_BREAK, paragraph, writeBlocks } from './text'

export const readOdt = async (
  data: Uint8Array | ArrayBuffer,
  breath: Breath = createBreath(),
): Promise<ImportResult> => readSource(await openDocument(data, breath), breath)

async function readSource(file: OpenDocument, breath: Breath): Promise<ImportResult> {
  const { content, styles: common, damaged, picture } = file
  const styles = readStyles([common, content])
  const page = textLook(styles.base)
  const odt: Odt = {
    styles,
    page,
    notes: [],
    comments: [],
    changes: readChanges(common === content ? [content] : [content, common]),
    series: new Map(),
    starts: [],
    write: writeBlocks,
    writeItem: paragraph,
    picture,
    chart(object, width, height) {
      const chart = readChart(object, file)
      const svg = chart && chartSvg(chart, width, height, { size: 13 })
      return svg && `data:image/svg+xml;base64,${toBase64(new TextEncoder().encode(svg))}`
    },
  }
  const body = kid(kid(content, 'body'), 'text')
  let html = ''
  for (const block of kids(body)) {
    html += writeBlocks(odt, { place: 'body' }, [block])
    await breath()
  }
  while (html.startsWith(PAGE_BREAK)) html = html.slice(PAGE_BREAK.length)
  const master = masterOf(common ?? content, firstPageOf(body, styles))
  const headers = readHeaders(odt, master)
  return {
    html: gathered(html) + noteAreas(odt.notes) + storeHtml(odt),
    page: readPage(common ?? content, master),
    hf: headers && withSize(headers, page.sz),
    defFont: page.font,
    defSize: page.sz,
    damaged,
  }
}

/** The page that the first paragraph asks for. */
function firstPageOf(body: Element | undefined, styles: Styles): string | undefined {
  const first = deep(body, '*').find(({ localName }) => localName === 'p' || localName === 'h')
  return styles.pageOf('paragraph', attr(first, 'style-name'))
}

/** The page of the document's usual text: a title page names the one that follows it. */
function masterOf(root: Element | undefined, first = 'Standard'): Element | undefined {
  const masters = deep(root, 'master-page')
  const named = (name: string | undefined) => masters.find(element => attr(element, 'name') === name)
  const begin = named(first) ?? named('Standard') ?? masters[0]
  return named(attr(begin, 'next-style-name')) ?? begin
}

function readHeaders(odt: Odt, master: Element | undefined): ImportResult['hf'] {
  const textOf = (name: string): string | undefined => {
    const part = kid(master, name)
    if (!part || attr(part, 'display') === 'false') return undefined
    const html = writeBlocks(odt, { place: 'text-box' }, kids(part))
    return /<img|class="fld"|>[^<\s]/.test(html) ? gathered(html) : undefined
  }
  const [header, footer] = [textOf('header'), textOf('footer')]
  const [firstHeader, firstFooter] = [textOf('header-first'), textOf('footer-first')]
  const diffFirst = firstHeader !== undefined || firstFooter !== undefined
  return header || footer || diffFirst ? { header, footer, firstHeader, firstFooter, diffFirst } : undefined
}

function readPage(root: Element | undefined, master: Element | undefined): ImportResult['page'] {
  const name = attr(master, 'page-layout-name')
  const layout = deep(root, 'page-layout').find(element => attr(element, 'name') === name)
  const properties = kid(layout, 'page-layout-properties')
  if (!properties) return undefined
  const twips = (side: string, usual: number) => (points(attr(properties, side)) ?? usual) * 20
  const margin = (side: string) =>
    Math.round((points(attr(properties, `margin-${side}`) ?? attr(properties, 'margin')) ?? 0) / 0.75)
  const edges = [margin('top'), margin('bottom')] as const
  // Header and footer stand between the margins and the text.
  const room = (name: 'header' | 'footer') => {
    const own = kid(kid(layout, `${name}-style`), 'header-footer-properties')
    const height = attr(own, 'min-height') ?? attr(own, 'height')
    return kid(master, name) ? Math.round((points(height) ?? 0) / 0.75) : 0
  }
  const margins = [
    edges[0] + room('header'),
    margin('right'),
    edges[1] + room('footer'),
    margin('left'),
  ] as const
  return {
    ...paperOf(
      twips('page-width', 595),
      twips('page-height', 842),
      attr(properties, 'print-orientation') === 'landscape',
    ),
    ...(margins.some(side => side > 0) && { margins: [...margins], edges }),
  }
}
