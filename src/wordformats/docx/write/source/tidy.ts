// Parts of other programs that go into a new file: strict programs call it damaged where elements stand in another order
// than the format demands, or where lengths have fractions or are below zero.
import { kids } from '../../../../office/xml'

/**
 * Gives each name its place, counted from 0: in 'ilvl numId numberingChange ins' numId has 1.
 * Exactly one space must part the names, so a piece of a longer text that goes on in the next
 * piece has to end with one; otherwise two names become a single one that no element has.
 */
const words = (text: string): ReadonlyMap<string, number> =>
  new Map(text.split(' ').map((name, place) => [name, place]))

/** Lines and margins. */
const SIDES = words('top start left bottom end right insideH insideV tl2br tr2bl between bar')

/**
 * The keys are names of parents without "w:". The lists serve two ways: inOrder sorts markup by
 * them and puts names it doesn't find last, while tidy also removes "w:" children that their
 * parent's list lacks. A name left out here is therefore lost from copied parts, and a parent that
 * has no list keeps its children as they are. The sets of borders and margins share one list, so a
 * side added for one is allowed in all of them.
 */
const ORDERS = new Map([
  [
    'settings',
    words(
      'writeProtection view zoom removePersonalInformation removeDateAndTime doNotDisplayPageBoundaries ' +
        'displayBackgroundShape printPostScriptOverText printFractionalCharacterWidth printFormsData ' +
        'embedTrueTypeFonts embedSystemFonts saveSubsetFonts saveFormsData mirrorMargins alignBordersAndEdges ' +
        'bordersDoNotSurroundHeader bordersDoNotSurroundFooter gutterAtTop hideSpellingErrors hideGrammaticalErrors ' +
        'activeWritingStyle proofState formsDesign attachedTemplate linkStyles stylePaneFormatFilter ' +
        'stylePaneSortMethod documentType mailMerge revisionView trackRevisions doNotTrackMoves doNotTrackFormatting ' +
        'documentProtection autoFormatOverride styleLockTheme styleLockQFSet defaultTabStop autoHyphenation ' +
        'consecutiveHyphenLimit hyphenationZone doNotHyphenateCaps showEnvelope summaryLength clickAndTypeStyle ' +
        'defaultTableStyle evenAndOddHeaders bookFoldRevPrinting bookFoldPrinting bookFoldPrintingSheets ' +
        'drawingGridHorizontalSpacing drawingGridVerticalSpacing displayHorizontalDrawingGridEvery ' +
        'displayVerticalDrawingGridEvery doNotUseMarginsForDrawingGridOrigin drawingGridHorizontalOrigin ' +
        'drawingGridVerticalOrigin doNotShadeFormData noPunctuationKerning characterSpacingControl printTwoOnOne ' +
        'strictFirstAndLastChars noLineBreaksAfter noLineBreaksBefore savePreviewPicture doNotValidateAgainstSchema ' +
        'saveInvalidXml ignoreMixedContent alwaysShowPlaceholderText doNotDemarcateInvalidXml saveXmlDataOnly ' +
        'useXSLTWhenSaving saveThroughXslt showXMLTags alwaysMergeEmptyNamespace updateFields hdrShapeDefaults ' +
        'footnotePr endnotePr compat docVars rsids mathPr attachedSchema themeFontLang clrSchemeMapping ' +
        'doNotIncludeSubdocsInStats doNotAutoCompressPictures forceUpgrade captions readModeInkLockDown smartTagType ' +
        'schemaLibrary shapeDefaults doNotEmbedSmartTags decimalSymbol listSeparator',
    ),
  ],
  [
    'compat',
    words(
      'useSingleBorderforContiguousCells wpJustification noTabHangInd noLeading spaceForUL noColumnBalance ' +
        'balanceSingleByteDoubleByteWidth noExtraLineSpacing doNotLeaveBackslashAlone ulTrailSpace ' +
        'doNotExpandShiftReturn spacingInWholePoints lineWrapLikeWord6 printBodyTextBeforeHeader printColBlack ' +
        'wpSpaceWidth showBreaksInFrames subFontBySize suppressBottomSpacing suppressTopSpacing ' +
        'suppressSpacingAtTopOfPage suppressTopSpacingWP suppressSpBfAfterPgBrk swapBordersFacingPages ' +
        'convMailMergeEsc truncateFontHeightsLikeWP6 mwSmallCaps usePrinterMetrics doNotSuppressParagraphBorders ' +
        'wrapTrailSpaces footnoteLayoutLikeWW8 shapeLayoutLikeWW8 alignTablesRowByRow forgetLastTabAlignment ' +
        'adjustLineHeightInTable autoSpaceLikeWord95 noSpaceRaiseLower doNotUseHTMLParagraphAutoSpacing ' +
        'layoutRawTableWidth layoutTableRowsApart useWord97LineBreakRules doNotBreakWrappedTables ' +
        'doNotSnapToGridInCell selectFldWithFirstOrLastChar applyBreakingRules doNotWrapTextWithPunct ' +
        'doNotUseEastAsianBreakRules useWord2002TableStyleRules growAutofit useFELayout useNormalStyleForList ' +
        'doNotUseIndentAsNumberingTabStop useAltKinsokuLineBreakRules allowSpaceOfSameStyleInTable ' +
        'doNotSuppressIndentation doNotAutofitConstrainedTables autofitToFirstFixedWidthCell underlineTabInNumList ' +
        'displayHangulFixedWidth splitPgBreakAndParaMark doNotVertAlignCellWithSp doNotBreakConstrainedForcedTable ' +
        'doNotVertAlignInTxbx useAnsiKerningPairs cachedColBalance compatSetting',
    ),
  ],
  ...['pBdr', 'tcBorders', 'tblBorders', 'tcMar', 'tblCellMar'].map(name => [name, SIDES] as const),
  [
    'style',
    words(
      'name aliases basedOn next link autoRedefine hidden uiPriority semiHidden unhideWhenUsed qFormat locked personal ' +
        'personalCompose personalReply rsid pPr rPr tblPr trPr tcPr tblStylePr',
    ),
  ],
  [
    'pPr',
    words(
      'pStyle keepNext keepLines pageBreakBefore framePr widowControl numPr suppressLineNumbers pBdr shd tabs ' +
        'suppressAutoHyphens kinsoku wordWrap overflowPunct topLinePunct autoSpaceDE autoSpaceDN bidi adjustRightInd ' +
        'snapToGrid spacing ind contextualSpacing mirrorIndents suppressOverlap jc textDirection textAlignment ' +
        'textboxTightWrap outlineLvl divId cnfStyle rPr sectPr pPrChange',
    ),
  ],
  [
    'tblPr',
    words(
      'tblStyle tblpPr tblOverlap bidiVisual tblStyleRowBandSize tblStyleColBandSize tblW jc tblCellSpacing tblInd ' +
        'tblBorders shd tblLayout tblCellMar tblLook tblCaption tblDescription tblPrChange',
    ),
  ],
  [
    'rPr',
    words(
      'rStyle rFonts b bCs i iCs caps smallCaps strike dstrike outline shadow emboss imprint noProof snapToGrid vanish ' +
        'webHidden color spacing w kern position sz szCs highlight u effect bdr shd fitText vertAlign rtl cs em lang ' +
        'eastAsianLayout specVanish oMath rPrChange',
    ),
  ],
  ['numbering', words('numPicBullet abstractNum num numIdMacAtCleanup')],
  ['abstractNum', words('nsid multiLevelType tmpl name styleLink numStyleLink lvl')],
  ['num', words('abstractNumId lvlOverride')],
  ['lvlOverride', words('startOverride lvl')],
  ['lvl', words('start numFmt lvlRestart pStyle isLgl suff lvlText lvlPicBulletId legacy lvlJc pPr rPr')],
  ['numPr', words('ilvl numId numberingChange ins')],
  [
    'sectPr',
    words(
      'headerReference footerReference footnotePr endnotePr type pgSz pgMar paperSrc pgBorders lnNumType pgNumType cols ' +
        'formProt vAlign noEndnote titlePg textDirection bidi rtlGutter docGrid printerSettings sectPrChange',
    ),
  ],
  [
    'trPr',
    words(
      'cnfStyle divId gridBefore gridAfter wBefore wAfter cantSplit trHeight tblHeader tblCellSpacing jc hidden ins ' +
        'del trPrChange',
    ),
  ],
  [
    'tcPr',
    words(
      'cnfStyle tcW gridSpan hMerge vMerge tcBorders shd noWrap tcMar textDirection tcFitText vAlign hideMark ' +
        'tcPrChange',
    ),
  ],
])

/** The place of a property, such as "w:jc", among the others of its set. */
export const placeIn = (set: string, property: string): number =>
  ORDERS.get(set)?.get(property.replace(/^w:/, '')) ?? Number.MAX_SAFE_INTEGER

/** Properties of a set as markup, by their names, in the order of the format. */
export const inOrder = (set: string, properties: ReadonlyMap<string, string>): string =>
  [...properties]
    .sort(([one], [other]) => placeIn(set, one) - placeIn(set, other))
    .map(([, xml]) => xml)
    .join('')

/**
 * Such an element holds the same content in several branches. Its own name has no place in the
 * lists, so its place is that of the first element in its first branch; with an empty first branch
 * it falls back to its own name and goes last.
 */
const isChoice = ({ nodeName }: Element): boolean => nodeName === 'mc:AlternateContent'

/** Of a property said in several ways, any one tells its place. */
const meant = (property: Element): Element =>
  (isChoice(property) && property.firstElementChild?.firstElementChild) || property

/** A property said twice is one with the attributes of both. */
function joinRepeated(properties: readonly Element[]): void {
  // Only neighbours are compared, so the list must come sorted, which brings equal names together.
  // Removing an element from the tree doesn't change this list, and the indexes stay right.
  properties.forEach((property, index) => {
    const next = properties[index + 1]
    // The last property has no next one and ends here, too. Two choices share a name but may speak
    // of different properties, so they are never joined.
    if (next?.nodeName !== property.nodeName || isChoice(property)) return
    // The later one wins where both say something: w:before="120" w:after="0" followed by
    // w:after="240" becomes w:after="240" w:before="120". The namespace goes along, so that the
    // attribute stays one of the format.
    for (const { name, value, namespaceURI } of property.attributes)
      if (!next.hasAttribute(name)) next.setAttributeNS(namespaceURI, name, value)
    // The later one stays and hands on what it gathered: of three in a row, the last ends up with
    // the attributes of all.
    property.remove()
  })
}

/** Only spacing can't be negative: text may stand out, and letters may stand closer. */
const DISTANCES = new Set(['w:before', 'w:after'])

/** Sets in which one thing may be said of several. */
const REPEATING = new Set(['style', 'settings', 'compat', 'sectPr', 'numbering', 'abstractNum', 'num'])

/** Their values are texts, whatever they look like. */
const TEXTS = new Set(['w:docVar', 'w:lvlText', 'w:name', 'w:aliases'])

/**
 * Changes the tree in place, the root included. Each element first has its children sorted and
 * joined, then its own numbers mended.
 */
export function tidy(root: Element): void {
  // The list is copied before the walk, because getElementsByTagName is live and would shift while
  // children are moved and removed. Parents come before their children, so attributes that a child
  // gets by joining are still rounded when its own turn comes.
  for (const element of [root, ...root.getElementsByTagName('*')]) {
    // The prefix counts because other namespaces use the same local names, such as wps:style for
    // shapes, whose children follow other rules.
    const order = element.nodeName.startsWith('w:') ? ORDERS.get(element.localName) : undefined
    if (order) {
      // What has no place gets the one behind the last: in numPr, with four names from 0 to 3,
      // that is 4.
      const place = (child: Element) => order.get(meant(child).localName) ?? order.size
      // What one program says for itself alone is damage to others.
      const children = kids(element).filter(child => {
        // Only children with the prefix "w:" are judged. Extensions such as w14 and choices stay,
        // even where the list doesn't name them.
        const isKnown = !child.nodeName.startsWith('w:') || order.has(child.localName)
        // It must leave the tree and not just the list: append moves only what it is given, and
        // the unknown child would remain in front of the others.
        if (!isKnown) child.remove()
        return isKnown
      })
      // Sorting works in place, so a copy is sorted and the old order remains for the comparison
      // below. Equal places keep their order, which matters for repeated elements such as the
      // levels of a list.
      const sorted = [...children].sort((a, b) => place(a) - place(b))
      // Appending elements that are already here moves them: numId before ilvl has the places 1
      // and 0 and comes out as ilvl, numId. Where the order is right, nothing is touched.
      if (sorted.some((child, index) => child !== children[index])) element.append(...sorted)
      // A style may have several tblStylePr and a section several headerReference; joining those
      // would leave only the last.
      if (!REPEATING.has(element.localName)) joinRepeated(sorted)
    }
    // Stands behind the sorting, so that only the numbers are skipped. A w:lvlText with the value
    // "1.0" would otherwise become "1".
    if (TEXTS.has(element.nodeName)) continue
    for (const { name, value } of [...element.attributes]) {
      // The whole value must be a plain decimal number; "auto", "50%" or "12pt" pass unchanged.
      if (!/^-?\d+(\.\d+)?$/.test(value)) continue
      // Halves go up, also below zero: 2.5 gives 3 and -12.5 gives -12.
      const number = Math.round(Number(value))
      // A w:before of "-120" becomes "0", while a w:left of "-12.5" keeps its sign as "-12". Whole
      // numbers aren't written anew, so values with leading zeros, such as "007", keep them.
      if (DISTANCES.has(name) && number < 0) element.setAttribute(name, '0')
      else if (value.includes('.')) element.setAttribute(name, String(number))
    }
  }
}
