// Reads a Word file (.docx, .docm, .dotx, .dotm): from the package to the document's HTML and its page
// settings. The file is only read, nothing in it runs, and nothing of it is fetched from outside.

import { readTheme } from '../../../office/colors/theme'
import { damagedParts } from '../../../office/package/damage'
import {
  mainPart,
  type OfficePackage,
  packageOf,
  relatedPart,
  relationshipsOf,
} from '../../../office/package/package'
import { find, kid, kids } from '../../../office/xml'
import { atOnce, type Breath, createBreath, inTurns } from '../../../shell/base/breath'
import { _t } from '../../../shell/texts/translate'
import { readZip } from '../../../shell/zip/read'
import { gatherLists } from '../../gather-lists'
import type { ImportResult } from '../../import-result'
import { inUsualForm } from '../usual-form'
import { beginningOf } from './beginning'
import { addCommentStore, readComments } from './parts/comments'
import { readHeaders } from './parts/headers'
import { addNotesArea, readNotes } from './parts/notes'
import { readNumberings } from './parts/numbering'
import { alignsTableText, isOn, points } from './parts/properties'
import { makeResolver } from './parts/resolve'
import {
  findCountEnds,
  findPageEnds,
  firstNumber,
  numberOnTitlePage,
  numbersBehindSections,
  paperOfSection,
  readPage,
  sectionsOf,
  shownSections,
  signsOfSections,
} from './parts/sections'
import { readStyles } from './parts/styles'
import { type Docx, make, startStory } from './story'
import { blockSteps, buildBlocks } from './text/blocks'

const MAIN = 'word/document.xml'
const DEFAULT_TAB_STOP = 36
/** Blocks stand in the body of the document. */
const BLOCKS = 2

export interface DocxResult extends ImportResult {
  /** The file itself, for whoever asks more of it. */
  readonly office: OfficePackage
}

/**
 * Fails on a text with a wrong checksum; other damaged parts are left out, and the result says so. `show` gets the first
 * pages of a long document while the rest is still to be read.
 */
export async function readDocx(
  data: Uint8Array | ArrayBuffer,
  breath: Breath = createBreath(),
  show?: (beginning: ImportResult) => Promise<void>,
): Promise<DocxResult> {
  const unreadable = new Set<string>()
  const parts = inUsualForm(await readZip(data, unreadable))
  const office = remembering(packageOf(parts))
  const beginning = show && !unreadable.size && beginningOf(office, mainPart(office) ?? MAIN)
  if (beginning) await show(readPackage(beginning))
  const result = await inTurns(readInSteps(office), breath)
  const damaged = damagedParts(parts, unreadable).length > 0 || office.malformed.size > 0
  return { ...result, office, ...(damaged && { damaged }) }
}

/** The first pages and the whole text ask for the same styles and lists. */
function remembering(office: OfficePackage): OfficePackage {
  const known = new Map<string, Element | undefined>()
  return {
    ...office,
    xml(part) {
      if (!known.has(part)) known.set(part, office.xml(part))
      return known.get(part)
    },
  }
}

/** Fails when the package has no readable main part; everything else in it may be missing. */
export const readPackage = (office: OfficePackage): ImportResult => atOnce(readInSteps(office))

/** The same with turns for the page. */
export const readPackageInTurns = (office: OfficePackage, breath: Breath): Promise<ImportResult> =>
  inTurns(readInSteps(office), breath)

function* readInSteps(office: OfficePackage): Generator<void, ImportResult> {
  const part = mainPart(office) ?? MAIN
  // Programs write texts that aren't well-formed. The blocks before the damage are as they were written; of a text whose
  // checksum is wrong nobody knows where it is.
  const main = (yield* office.longXml(part)) ?? office.beginning(part, BLOCKS)
  // Some programs write one text after the other.
  const bodies = kids(main, 'w:body')
  if (!main || bodies.length === 0) throw new Error(_t('Word faylining asosiy qismi topilmadi'))
  const relationships = relationshipsOf(office, part)
  const related = (type: string) => office.xml(relatedPart(relationships, type) ?? `word/${type}.xml`)

  const theme = readTheme(related('theme'))
  const styles = readStyles(related('styles'), theme)
  const numberings = readNumberings(related('numbering'), styles)
  const settings = related('settings')
  const sections = sectionsOf(main)
  const shown = shownSections(main)
  const docx: Docx = {
    office,
    page: document.implementation.createHTMLDocument(''),
    theme,
    styles,
    numberings,
    paper: paperOfSection(shown.at(-1)),
    resolver: makeResolver(styles, numberings),
    notes: { fn: readNotes(office, relationships, 'fn'), en: readNotes(office, relationships, 'en') },
    comments: readComments(office, relationships),
    pageEnds: findPageEnds(sections),
    countEnds: findCountEnds(sections, shown.at(-1), settings),
    numbersBehind: numbersBehindSections(sections),
    sectionSigns: signsOfSections(sections),
    tableStyles: new Map(),
    alignsTableText: alignsTableText(settings),
    pictures: new Map(),
    walk: buildBlocks,
  }

  const root = make(docx, 'div')
  const story = startStory(docx, main, relationships)
  for (const body of bodies) yield* blockSteps(story, root, body)
  addNotesArea(docx, root, relationships, 'fn')
  addNotesArea(docx, root, relationships, 'en')
  gatherLists(root)
  const hf = readHeaders(docx, relationships, shown)
  addCommentStore(docx, root)
  const { font, sz } = docx.resolver.base.R
  const firstPage = hf?.diffFirst ? numberOnTitlePage(main, shown) : undefined
  return {
    html: root.innerHTML,
    page: {
      ...readPage(shown.at(-1), points(find(settings, 'w:defaultTabStop'), 'w:val') || DEFAULT_TAB_STOP),
      ...firstNumber(sections),
      ...(firstPage !== undefined && { firstPage }),
      ...(sections.some(section => kid(section, 'w:sectPrChange')) && { formerPages: 'kept' }),
    },
    defFont: font,
    defSize: sz,
    hf,
    track: isOn(find(settings, 'w:trackRevisions')),
  }
}
