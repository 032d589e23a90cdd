// Reads an OpenDocument text: a package with its text, styles and pictures, or one XML file that holds them all.
import { chartSvg } from '../../charts/chart-svg'
import { readChart } from '../../charts/files/open-document'
import { type OpenDocument, openDocument } from '../../office/open-document/source'
import { readStyles } from '../../office/open-document/styles'
import { attr, deep, kid, kids } from '../../office/open-document/xml'
import { toBase64 } from '../../office/pictures/pictures'
import { type Breath, createBreath } from '../../shell/base/breath'
import { gathered } from '../gather-lists'
import type { ImportResult } from '../import-result'
import { withSize } from '../margin-texts'
import { noteAreas } from '../note-areas'
import { readChanges } from './changes'
import { storeHtml } from './comments'
import { textLook } from './looks'
import type { Odt } from './odt'
import { firstPageOf, readSections } from './pages'
import { paragraph, writeBlocks } from './text'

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
    tabsFromIndent: deep(file.part('settings.xml') ?? content, 'config-item').every(
      item => attr(item, 'name') !== 'TabsRelativeToIndent' || item.textContent !== 'false',
    ),
    pages: [],
    notes: [],
    comments: [],
    commentNames: new Map(),
    open: [],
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
  const sections = readSections(common ?? content, html, [firstPageOf(body, styles), ...odt.pages])
  const headers = readHeaders(odt, sections.master)
  return {
    html: gathered(sections.html) + noteAreas(odt.notes) + storeHtml(odt),
    page: sections.page,
    // The file that keeps the sections knows no headers.
    hf: headers && { ...withSize(headers, page.sz), ...(sections.asDocx && { src: 'own' }) },
    asDocx: sections.asDocx,
    defFont: page.font,
    defSize: page.sz,
    damaged,
  }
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
