// Reads an OpenDocument text: a package with its text, styles and pictures, or one XML file that holds them all. What it
// says is written as a Word file of today, and the reader of those does the rest.
import { openDocument } from '../../office/open-document/source'
import { readStyles } from '../../office/open-document/styles'
import { attr, deep, kid, kids } from '../../office/open-document/xml'
import { draftPackage } from '../../office/package/package-draft'
import { type Breath, createBreath } from '../../shell/base/breath'
import { _t } from '../../shell/texts/translate'
import { readPackageInTurns } from '../docx/read/read-docx'
import { CORE_PROPERTIES, corePropertiesXml } from '../docx/write/parts/document-properties'
import type { ImportResult } from '../import-result'
import { readChanges } from './changes'
import { addComments } from './comments'
import { propertiesOf, settingOf, settingsXml } from './document'
import { draftLists } from './lists'
import { textStyles } from './looks/styles'
import { saysMore } from './looks/unread'
import { BODY, type Odt } from './odt'
import { common, draftSections, groundOfPages, PARAGRAPH, textPart, widthOfText, withSections } from './pages'
import { readReferences } from './references'
import { paragraph, writeBlocks } from './text'

const MAIN = 'application/vnd.openxmlformats-officedocument.wordprocessingml.document.main+xml'

/**
 * Collects everything in one shared state while the text is written block by block, then writes
 * the parts that depend on it: notes, comments, styles, numbering and settings. The finished draft
 * is opened as a package and goes through the DOCX reader, so the result comes from that reader
 * and not from the ODF tree.
 */
export async function readOdt(
  data: Uint8Array | ArrayBuffer,
  breath: Breath = createBreath(),
): Promise<ImportResult> {
  const file = await openDocument(data, breath)
  const { content, styles: shared } = file
  // A file that is a single XML document gives the same root twice, and listing it once keeps its
  // fonts and changes from being gathered twice. The content comes last, so in the map of fonts
  // its declaration wins over a shared one of the same name.
  const roots = shared === content ? [content] : [shared, content]
  const styles = readStyles(roots)
  const fonts = new Map(
    roots.flatMap(root =>
      deep(root, 'font-face').map((face): [string, string] => [
        attr(face, 'name') ?? '',
        attr(face, 'font-family') ?? '',
      ]),
    ),
  )
  const body = kid(kid(content, 'body'), 'text')
  const sections = draftSections(shared ?? content, body, styles)
  const losses = new Set(file.hasMacros ? [_t('makroslar')] : [])
  let ids = 0
  // Numbers start at 1 and are shared by whatever takes this function, so ids from different
  // writers don't collide.
  const newId = () => ++ids
  // Writers add to this object as they go. A setting compared with !== 'false' holds when the file
  // is silent about it, while one compared with === 'true' has to be stated. Cells of tables are
  // written through the write function held here.
  const odt: Odt = {
    file,
    styles,
    looks: textStyles(styles, fonts, settingOf(file, 'TabsRelativeToIndent') !== 'false'),
    out: draftPackage(),
    column: widthOfText({ file, sections }),
    spacesInCells: {
      above: settingOf(file, 'AddParaTableSpacingAtStart') !== 'false',
      below: settingOf(file, 'AddParaSpacingToTableCells') === 'true',
    },
    changes: readChanges(roots, losses),
    comments: { list: [], open: new Map() },
    lists: draftLists(styles),
    references: readReferences(body, newId),
    sections,
    notes: { footnote: [], endnote: [] },
    waiting: '',
    losses,
    newId,
    write: writeBlocks,
    writeItem: paragraph,
  }
  const { out } = odt
  let text = ''
  for (const block of kids(body)) {
    text += writeBlocks(odt, BODY, [block])
    const wait = breath()
    if (wait) await wait
  }
  // Markup still waiting after the last block has no paragraph left to go into, so it gets an
  // empty one of its own.
  if (odt.waiting) text += `${PARAGRAPH}<w:pPr></w:pPr>${odt.waiting}</w:p>`
  // An empty string means no ground, and then both the background here and the switch in the
  // settings are left out. Word needs the two together to show a page colour.
  const ground = groundOfPages(odt)
  out.relate('', 'officeDocument', BODY.part)
  out.add(
    BODY.part,
    textPart(
      'w:document',
      `${ground && `<w:background w:color="${ground}"/>`}<w:body>${withSections(odt, text)}</w:body>`,
    ),
    MAIN,
  )
  for (const [kind, notes] of Object.entries(odt.notes))
    if (notes.length > 0) {
      // The id is the place in the list plus one, so the first note has id 1 and the order of the
      // list must stay as it was filled. An empty note gets a paragraph, as a note can't be
      // without a block.
      const all = notes.map((note, index) => `<w:${kind} w:id="${index + 1}">${note || '<w:p/>'}</w:${kind}>`)
      common(out, `${kind}s`, `w:${kind}s`, all.join(''))
    }
  addComments(out, BODY.part, odt.comments)
  // The losses are a set, so many styles with unread properties still give one entry.
  for (const [kind, properties] of styles.inUse())
    if (saysMore(kind, properties)) losses.add(_t('ayrim bezaklar'))
  common(out, 'styles', 'w:styles', odt.looks.xml())
  common(out, 'numbering', 'w:numbering', odt.lists.xml(odt.looks.rules))
  // One left header or footer that isn't switched off is enough, because Word has a single setting
  // for the whole document.
  const hasEvenHeaders = ['header-left', 'footer-left'].some(name =>
    roots.some(root => deep(root, name).some(header => attr(header, 'display') !== 'false')),
  )
  common(
    out,
    'settings',
    'w:settings',
    `${ground && '<w:displayBackgroundShape/>'}${settingsXml(file, styles, hasEvenHeaders)}`,
  )
  const core = 'docProps/core.xml'
  out.relate('', CORE_PROPERTIES, core)
  out.add(core, corePropertiesXml(propertiesOf(file), ''))
  const result = await readPackageInTurns(out.open(), breath)
  // The function that writes the DOCX is handed over uncalled. The losses are copied last, when
  // the steps above have added theirs.
  return { ...result, asDocx: out.write, damaged: file.damaged, losses: [...losses] }
}
