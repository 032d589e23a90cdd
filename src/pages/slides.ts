// The presentation editor's page: what it can do, its frame, then what starts, in order.

import { keepDocument } from '../editor/document/keep-document'
import { startEditorPage } from '../editor/editor-page'
import { showStates } from '../editor/states'
import { alphabetCommands } from '../language/scripts/conversion-commands'
import { startUzbekTools } from '../language/start'
import { startLayout } from '../phone/layout/phone-layout'
import { startPhoneEditor } from '../phone/start-editor'
import { phoneSlidesTools } from '../phone/tools/slides-tools'
import { startPhoneBridge } from '../platform/device/bridge'
import { need } from '../shell/base/dom'
import { expectWhenQuiet } from '../shell/base/load-script'
import { startPage } from '../shell/start/start-page'
import { _t } from '../shell/texts/translate'
import { chartDrawings } from '../shell/ui/drawings/charts'
import { slideMoveDrawings } from '../shell/ui/drawings/slide-moves'
import { slideShowDrawings } from '../shell/ui/drawings/slide-show'
import { slideToolDrawings } from '../shell/ui/drawings/slide-tools'
import { slideDrawings } from '../shell/ui/drawings/slides'
import { addDrawings } from '../shell/ui/icon-drawings'
import { createAnimations } from '../slides/animations/start-animations'
import { designerCommand } from '../slides/design/designer-command'
import { sizeCommand } from '../slides/design/slide-size'
import { startThemeGallery } from '../slides/design/theme-gallery'
import { startFitting } from '../slides/drawing/fit-texts'
import { textboxCommands } from '../slides/elements/add-elements'
import { arrangeCommands } from '../slides/elements/arrange-commands'
import { chartCommands } from '../slides/elements/charts/chart-commands'
import { startClipboard } from '../slides/elements/clipboard'
import { startContextMenu } from '../slides/elements/context-menu'
import { linkCommands } from '../slides/elements/links/link-command'
import { startLinks } from '../slides/elements/links/open-link'
import { mediaCommands } from '../slides/elements/media/media-commands'
import { startOpeningElements } from '../slides/elements/open-elements'
import { pictureCommands } from '../slides/elements/pictures/insert-picture'
import { pictureLookCommands } from '../slides/elements/pictures/picture-commands'
import { shapeCommands } from '../slides/elements/shapes/shape-menu'
import { styleCommands } from '../slides/elements/shapes/style-commands'
import { startSizeFields } from '../slides/elements/size-fields'
import { slideNumberCommands } from '../slides/elements/slide-number'
import { startSpokenSelection } from '../slides/elements/spoken'
import { startMarkedCells } from '../slides/elements/tables/marked-cells'
import { tableCommands } from '../slides/elements/tables/table-commands'
import { deckDocument } from '../slides/files/deck-document'
import { expectFormats, loadFormats } from '../slides/files/formats'
import { masterCommands } from '../slides/panel/commands/master-commands'
import { sectionCommands } from '../slides/panel/commands/sections'
import { slideCommands } from '../slides/panel/commands/slide-commands'
import { startNotes } from '../slides/panel/notes'
import { pickSlides } from '../slides/panel/picked-slides'
import { startSorter } from '../slides/panel/sorter'
import { startThumbnails } from '../slides/panel/thumbnails'
import { startViewMode } from '../slides/panel/view-mode'
import { pictureExport } from '../slides/paper/pictures/export-pictures'
import { startPrinting } from '../slides/paper/printing'
import { keySections } from '../slides/ribbon/key-list'
import { tabs, titlePlaces, viewPlaces } from '../slides/ribbon/tabs'
import { createShows, isAudience } from '../slides/show/start-shows'
import { basicCommands } from '../slides/stage/basic-commands'
import { commands } from '../slides/stage/commands'
import { createStage } from '../slides/stage/create-stage'
import { startFingers } from '../slides/stage/pointer/fingers'
import { startStatus } from '../slides/stage/status'
import { deckConversion, startAlphabet } from '../slides/text/convert-deck'
import { startTextEditing } from '../slides/text/edit-text'
import { boxCommands } from '../slides/text/format/box-commands'
import { sizeCommands, startFontLists } from '../slides/text/format/font-lists'
import { letterCommands } from '../slides/text/format/letter-commands'
import { listCommands } from '../slides/text/format/list-commands'
import { paragraphCommands } from '../slides/text/format/paragraph-commands'
import { createFormatting } from '../slides/text/format/targets'
import { startSlideSpelling } from '../slides/text/spelling'
import { startOwnLists } from '../workspace/own-lists'

// Builds the presentation editor's page in one run: the stage first, then typing, picked slides,
// marked cells and formatting, which lean on it directly or through one another. Commands join one
// shared list in batches, once the objects they need exist. The kept document wraps the stage and
// gives autosave, name and read-only state to later parts. The frame takes the stage, the commands
// and the document, and the remaining tools start after it. The last step splits by role: an
// audience window starts the show, while any other window opens the document.
startPhoneBridge()
startLayout()
startPage()
addDrawings(slideDrawings, slideToolDrawings, slideShowDrawings, slideMoveDrawings, chartDrawings)
startOwnLists()

startUzbekTools()
// With an id in the address the formats are expected right away and not only after the opening.
// The check is for presence alone, so "?id=" without a value counts too. The end of the page asks
// for the formats again, so expectFormats has to bear a second call.
if (new URLSearchParams(location.search).has('id')) expectFormats()

startFitting()
const stage = createStage(need('#canvasArea'))
/**
 * Made early because the clipboard, the formatting, the links, the slide numbers and the spelling
 * all take this same object.
 */
const typing = startTextEditing(stage)
const desk = need('.slides-desk')
const picked = pickSlides(stage)
// The clipboard gets an arrow instead of the positions themselves, so it reads the slides picked
// at the moment it asks, not those picked at start.
commands.add(
  basicCommands,
  arrangeCommands,
  textboxCommands,
  pictureCommands,
  startClipboard(stage, typing, () => picked.positions),
  slideCommands(picked),
  sectionCommands,
  masterCommands,
  startNotes(stage, need('.slide-column')),
  startSorter(stage, picked, desk),
)
/**
 * One object serves both the formatting and the table commands, so the two agree on which cells
 * are marked.
 */
const cells = startMarkedCells(stage)
/**
 * Needs the typing and the marked cells, and must come before the letter, size, paragraph, list
 * and box commands, which are all built from it.
 */
const format = createFormatting(typing, cells)
commands.add(letterCommands(format), sizeCommands(format), paragraphCommands(format))
commands.add(listCommands(format), boxCommands(format))
commands.add(sizeCommand, designerCommand)
commands.add(shapeCommands, styleCommands, tableCommands(cells))
commands.add(linkCommands(typing), slideNumberCommands(typing), chartCommands, pictureLookCommands)
/**
 * Stands after the stage and the desk, which it wraps, and before media, conversion, shows,
 * printing and picture export, which take the document or a part of it.
 */
const kept = keepDocument(deckDocument(stage, desk))
// The stage is older than the document, so the read-only state reaches it through a hook. Until
// this line the hook holds only what createStage left there.
stage.hooks.readOnly = kept.readOnly
commands.add(mediaCommands(kept.autosave), deckConversion(kept.autosave), alphabetCommands)
const shows = createShows(stage, kept)
/**
 * Used in two steps: the commands are added at once, but start is called only after the frame and
 * the thumbnails.
 */
const animations = createAnimations(stage, desk)
commands.add(shows.commands, animations.commands)
// loadFormats is passed uncalled, so making the export command doesn't load anything by itself.
commands.add(startPrinting(stage, kept.name.get), pictureExport(kept, loadFormats))
// The last batch of commands has been added by now, so the frame and the tabs built here meet the
// full list. A new batch belongs above this call.
startEditorPage({
  context: stage,
  commands,
  document: kept,
  icon: 'slides',
  nameTitle: _t('Taqdimot nomi'),
  title: titlePlaces(),
  tabs: tabs(),
  facts: [{ id: 'stSlide' }, { id: 'stTheme' }, { id: 'stLang' }],
  view: viewPlaces(),
  zoom: {
    area: stage.view.area,
    // An arrow reads the zoom afresh at each call; a plain value would stay at the zoom of the
    // start.
    zoom: () => stage.view.zoom,
    setZoom: stage.view.setZoom,
    range: { min: 20, max: 200, step: 5 },
  },
  keys: keySections,
  onKey: stage.onKey,
  showStates: () => stage.showStates(true),
})

// Takes the same format object as the commands, so the lists and the buttons act on the same
// targets.
startFontLists(stage, format)
startThemeGallery(stage)
// Shares the picked slides with the slide commands, the sorter and the clipboard, so a choice made
// in one place holds in the others.
startThumbnails(stage, picked, need('.slide-panel'))
startContextMenu(stage)
startSizeFields(stage)
animations.start()
startOpeningElements(stage)
startLinks(stage)
startFingers(stage)
startViewMode(stage)
startStatus(stage)
startSpokenSelection(stage)
startAlphabet(stage)
startSlideSpelling(typing)
// This is the imported showStates, which gets the whole command list, and not the stage's method
// of the same name that the frame calls above.
stage.on('states', () => showStates(commands, stage))
startPhoneEditor(phoneSlidesTools)
// An audience window never gets to kept.open here, and so it also skips startShowFile and the
// later request for formats.
if (isAudience()) void shows.startAudience()
else
  void kept.open().then(() => {
    // Waits until the opening has succeeded; if it is rejected, neither this nor the next step
    // runs.
    shows.startShowFile()
    expectWhenQuiet(expectFormats)
  })
