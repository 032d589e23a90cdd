// Commands that arrange what is selected: order, groups, alignment, angle, lock.

import { isLine, type SlideElement } from '../../deck/elements'
import {
  alignEls,
  canTurn,
  distribute,
  type Edge,
  flipEls,
  rotateEls,
  sameSize,
} from '../../deck/elements/arrange'
import { units } from '../../deck/elements/boxes'
import { syncConn } from '../../deck/elements/connectors'
import { newConnector } from '../../deck/elements/new-elements'
import {
  groupEls,
  removeEls,
  type StackMove,
  toggleLock,
  ungroupEls,
  zOrder,
} from '../../deck/elements/stacking'
import { dims } from '../../deck/size'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { type CommandTable, hasSelected, notTyping } from '../stage/commands'
import type { Stage } from '../stage/stage'

/** Changes the selected elements, and lays the connectors that hang on them anew. */
function change(stage: Stage, work: (els: readonly SlideElement[]) => unknown): void {
  // Work says that it did nothing by returning false; any other result, undefined too, counts as a
  // change.
  const { els, ids } = stage.selection
  if (!els.length || work(els) === false) return
  // The connectors are laid after the work, when the elements have their new places, and are
  // reported together with them.
  stage.changed([...els, ...syncConn(stage.slide, ids)])
}

/** What lies over what is drawn with the whole slide. */
function restack(stage: Stage, work: () => void): void {
  // The result of the work isn't looked at: with a selection, the slide is reported as changed
  // even if its order stayed the same. Callers that may have nothing to do must check that first.
  if (!stage.selection.els.length) return
  work()
  stage.changed('slide')
}

const stack = (label: string, move: StackMove) => ({
  label,
  // The slide and the selection are read when the command runs, not when the table is built.
  run: (stage: Stage) => restack(stage, () => zOrder(stage.slide, stage.selection.ids, move)),
})

const align = (label: string, edge: Edge, icon: string, toSlide = false) => ({
  label,
  icon,
  // The slide's box goes along even when toSlide is false, so alignEls has it at hand for a
  // selection that has nothing else to align to.
  run: (stage: Stage) => change(stage, els => alignEls(els, edge, slideBox(stage), toSlide)),
})

/**
 * Defined below its user align, which works because it is called only when a command runs.
 */
const slideBox = ({ deck }: Stage) => {
  const [w, h] = dims(deck)
  return { x: 0, y: 0, w, h }
}

const spread = (label: string, axis: 'h' | 'v', icon: string) => ({
  label,
  icon,
  run: (stage: Stage) =>
    change(stage, els => {
      // False from here keeps change from reporting anything, so a refused command leaves only the
      // message.
      if (distribute(els, axis)) return true
      toast(_t('Teng taqsimlash uchun kamida uchta elementni tanlang'))
      return false
    }),
})

const size = (label: string, what: 'w' | 'h', icon: string) => ({
  label,
  icon,
  run(stage: Stage) {
    // The primary element gives the size. It is read before change, and without one nothing
    // happens.
    const { primary } = stage.selection
    if (primary) change(stage, els => sameSize(els, primary, what))
  },
})

const turn = (label: string, degrees: number, absolute = false) => ({
  label,
  run: (stage: Stage) =>
    change(stage, els => {
      // With absolute, the degrees are the angle itself and not a step: turnBack passes 0 that
      // way, while the other turns pass 90 or 15 with a sign.
      if (rotateEls(els, degrees, absolute)) return true
      // The message comes only if something selected can't turn; otherwise a turn without effect
      // stays silent.
      if (els.some(el => !canTurn(el))) toast(_t('Jadval va diagrammalar burilmaydi'))
      return false
    }),
})

const flip = (label: string, axis: 'h' | 'v') => ({
  label,
  run: (stage: Stage) => change(stage, els => flipEls(els, axis)),
})

/** From the other element to the primary one. */
const connect = (label: string, elbow: boolean) => ({
  label,
  icon: 'connector',
  run(stage: Stage) {
    const { els, primary } = stage.selection
    // Lines can't be ends, so one that is selected along with two shapes doesn't get in the way.
    const ends = els.filter(el => !isLine(el))
    // The line should end at the primary element. With A and B selected and A primary, the order
    // is turned to B, A; with B primary it stays A, B. The copy is there because reverse changes
    // the array it is called on.
    const [first, second] = ends[0] === primary ? [...ends].reverse() : ends
    // Counts shapes without lines: two shapes and a line pass, three shapes or a single one don't.
    if (!first || !second || ends.length > 2) {
      toast(_t('Avval ulanadigan ikkita shaklni tanlang (Shift bilan bosib)'))
      return
    }
    const line = newConnector(stage.deck, first, second, elbow)
    // At the end of the list the line lies on top. It must be on the slide before it is reported
    // and selected.
    stage.slide.els.push(line)
    stage.changed([line])
    stage.selection.set([line])
  },
})

/**
 * False for an empty selection. The first test is needed because elements without a group share
 * the same undefined and would otherwise pass as one group.
 */
export const isOneGroup = (els: readonly SlideElement[]): boolean =>
  Boolean(els[0]?.g) && els.every(el => el.g === els[0]?.g)

export const arrangeCommands: CommandTable = {
  toFront: stack('Eng oldinga', 'front'),
  forward: stack('Bir qadam oldinga', 'fwd'),
  backward: stack('Bir qadam orqaga', 'bwd'),
  toBack: stack('Eng orqaga', 'back'),
  arrangeMenu: {
    label: 'Tartib',
    tip: 'Tartib: oldinga / orqaga',
    ready: hasSelected,
    icon: 'arrange',
    menu: () => ['toFront', 'forward', 'backward', 'toBack'],
  },

  alignLeft: align('Chapga##obj', 'l', 'objLeft'),
  alignCenter: align('Markazga##obj', 'c', 'objCenter'),
  alignRight: align('Oʻngga##obj', 'r', 'objRight'),
  alignTop: align('Yuqoriga##obj', 't', 'objTop'),
  alignMiddle: align('Oʻrtaga##obj', 'm', 'objMiddle'),
  alignBottom: align('Pastga##obj', 'b', 'objBottom'),
  slideCenterAcross: align('Slayd markaziga (gorizontal)', 'c', 'objSlideAcross', true),
  slideCenterDown: align('Slayd markaziga (vertikal)', 'm', 'objSlideDown', true),
  spreadAcross: spread('Gorizontal teng taqsimlash', 'h', 'objSpreadAcross'),
  spreadDown: spread('Vertikal teng taqsimlash', 'v', 'objSpreadDown'),
  sameWidth: size('Bir xil kenglik', 'w', 'objSameWidth'),
  sameHeight: size('Bir xil balandlik', 'h', 'objSameHeight'),
  alignMenu: {
    label: 'Tekislash##obj',
    tip: 'Tekislash va teng taqsimlash',
    ready: hasSelected,
    icon: 'align',
    menu(stage) {
      // Counts units, not single elements. With just one, the heading says that alignment is to
      // the slide, so the two entries for the slide's centre would repeat the others, and same
      // width or height would have nothing to compare with.
      const many = units(stage.selection.els).length > 1
      return [
        { header: many ? _t('Tanlanganlarni oʻzaro') : _t('Slaydga nisbatan') },
        'alignLeft',
        'alignCenter',
        'alignRight',
        '-',
        'alignTop',
        'alignMiddle',
        'alignBottom',
        ...(many ? ['-', 'slideCenterAcross', 'slideCenterDown'] : []),
        '-',
        'spreadAcross',
        'spreadDown',
        ...(many ? ['-', 'sameWidth', 'sameHeight'] : []),
      ]
    },
  },

  group: {
    label: 'Guruhlash',
    keys: 'Ctrl+G',
    keysWhen: notTyping,
    run(stage) {
      const { els, ids } = stage.selection
      if (els.length < 2) toast(_t('Guruhlash uchun kamida ikkita elementni tanlang'))
      else if (!isOneGroup(els)) restack(stage, () => groupEls(stage.slide, ids))
    },
  },
  ungroup: {
    label: 'Guruhdan chiqarish',
    keys: 'Ctrl+Shift+G',
    keysWhen: notTyping,
    run(stage) {
      const { els, ids } = stage.selection
      // One grouped element in the selection is enough. With none, restack isn't called, as it
      // would report a change anyway.
      if (els.some(el => el.g)) restack(stage, () => ungroupEls(stage.slide, ids))
    },
  },
  selectAll: {
    label: 'Hammasini belgilash',
    keys: 'Ctrl+A',
    keysWhen: notTyping,
    inReadOnly: true,
    // Allowed in read-only mode because it changes the selection and not the slide.
    run: stage => stage.selection.all(),
  },
  groupMenu: {
    label: 'Guruh',
    tip: 'Guruhlash',
    icon: 'group',
    menu: () => ['group', 'ungroup', '-', 'selectAll', 'lock'],
  },

  turnRight: turn('Oʻngga 90°', 90),
  turnLeft: turn('Chapga 90°', -90),
  turnBack: turn('Burishni bekor qilish', 0, true),
  flipAcross: flip('Gorizontal aks ettirish', 'h'),
  flipDown: flip('Vertikal aks ettirish', 'v'),
  turnStepRight: { ...turn('Oʻngga 15° burish', 15), keys: 'Alt+ArrowRight', keysWhen: notTyping },
  turnStepLeft: { ...turn('Chapga 15° burish', -15), keys: 'Alt+ArrowLeft', keysWhen: notTyping },
  rotateMenu: {
    label: 'Burish##obj',
    tip: 'Burish va aks ettirish',
    ready: hasSelected,
    icon: 'rotCw',
    menu: () => ['turnRight', 'turnLeft', 'turnBack', '-', 'flipAcross', 'flipDown'],
  },

  connectStraight: connect('Ikki shaklni ulash (toʻgʻri)', false),
  connectElbow: connect('Ikki shaklni ulash (burchakli)', true),

  lock: {
    label: 'Qulflash',
    tip: 'Qulflash: surib ham, oʻlchamini oʻzgartirib ham boʻlmaydi',
    ready: hasSelected,
    icon: 'lock',
    // The length is checked because every is true for an empty list, which would show the lock as
    // on with nothing selected.
    on: ({ selection: { els } }) => els.length > 0 && els.every(el => el.lock),
    // toggleLock does its work while the message is being chosen: its result tells whether the
    // elements are now locked.
    run: stage =>
      change(stage, els =>
        toast(
          toggleLock(els)
            ? _t('Qulflandi: surib ham, oʻlchamini oʻzgartirib ham boʻlmaydi')
            : _t('Qulf ochildi'),
        ),
      ),
  },

  deleteEls: {
    label: 'Oʻchirish##obj',
    icon: 'trash',
    keys: 'Delete',
    alsoKeys: ['Backspace'],
    keysWhen: notTyping,
    // Goes through restack because removed elements can't be reported one by one; the slide is
    // drawn as a whole.
    run: stage => restack(stage, () => removeEls(stage.slide, stage.selection.ids)),
  },
}
