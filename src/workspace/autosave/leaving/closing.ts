// Every way out of an editor: closing the window, leaving for another page, a reload. Each saves what is not
// saved yet, in one order and with a cap on every step, so that a hanging disk or network never holds the user.
import { native } from '../../../shell/base/native'
import { _t } from '../../../shell/texts/translate'
import { pause, within } from '../../bounded'
import { leaveLastWords } from '../../store/last-words'
import { type Engine, isUnsaved, needsRecordWrite } from '../engine'
import { hideOverlay, showOverlay } from './closing-overlay'
import { mayLeave } from './unsaved'

const WHOLE_ORDER = 8000
const CLOUD = 6000

export interface Closing {
  /** Leaves for another page of the suite. */
  navigate(address: string): Promise<void>
  /** A short save before a reload, which then passes without a question. False when the user stays. */
  flush(): Promise<boolean>
  /** An edit shows that the page lives on: after a close that was cancelled, or back from the page cache. */
  pageLives(): void
  start(): void
}

export function createClosing(engine: Engine): Closing {
  const { config, records, writeBack, versions, session } = engine
  let order: Promise<void> | null = null
  let mayUnload = false
  let closing = false
  let leaving = false

  const finishInput = () => within(WHOLE_ORDER, async () => config.beforeFinish?.())

  /** The record learns that its file is up to date, or the next opening would write it again. */
  async function writeFile(ms: number): Promise<void> {
    await within(ms, writeBack.now)
    if (config.getRec()?.fileBehind && !writeBack.differs) await within(ms, records.now)
  }

  async function closingOrder(): Promise<void> {
    await finishInput()
    session.clean = true
    if (needsRecordWrite(engine)) await within(3000, records.now)
    await writeFile(4000)
    if (versions.changed) await within(2000, () => versions.take('Yopilganda'))
    if (config.drive?.pending()) await uploadOrSkip(config.drive.flush)
    // Typed after the first step, before the overlay took the keyboard.
    if (records.waiting) await within(3000, records.now)
  }

  function uploadOrSkip(upload: () => Promise<unknown>): Promise<unknown> {
    const skipped = new Promise<void>(skip => showOverlay(_t('Google Driveʼga saqlanmoqda...'), skip))
    return Promise.race([skipped, within(CLOUD, upload)])
  }

  /**
   * Runs the order, once for all who ask; shows what is going on when it takes longer than `patience`. False when
   * the changes could not be stored and the user stays with them.
   */
  async function finish(title: string, patience: number): Promise<boolean> {
    const timer = setTimeout(showOverlay, patience, title)
    order ??= closingOrder()
    const running = order
    await within(WHOLE_ORDER, () => running)
    clearTimeout(timer)
    if (isUnsaved(engine)) {
      hideOverlay()
      if (!(await mayLeave(engine))) return false
    }
    mayUnload = true
    return true
  }

  /** The page is still there after all. */
  function stay(): void {
    order = null
    mayUnload = closing = leaving = false
    hideOverlay()
  }

  async function closeWindow(): Promise<void> {
    if (closing) return
    closing = true
    if (!(await finish(_t('Saqlanmoqda... dastur yopiladi'), 200))) return stay()
    // The shell may ignore a close that comes while it still handles the last one.
    await pause(60)
    for (let attempt = 0; attempt < 20; attempt++) {
      window.close()
      await pause(500)
    }
    stay()
  }

  function onBeforeUnload(event: BeforeUnloadEvent): void {
    if (mayUnload) return
    if (native()) {
      void closeWindow()
    } else {
      const unsaved = isUnsaved(engine)
      const needed = needsRecordWrite(engine)
      session.clean = true
      if (needed) void records.now()
      if (!unsaved) return
    }
    event.preventDefault()
    // Engines of 2023 and before ask for this instead.
    event.returnValue = true
  }

  return {
    async navigate(address) {
      if (leaving) return
      leaving = true
      if (!(await finish(_t('Saqlanmoqda...'), 250))) return stay()
      location.href = address
      // A page that never comes must not leave the document covered.
      setTimeout(stay, WHOLE_ORDER)
    },

    async flush() {
      await finishInput()
      const before = session.clean
      session.clean = true
      await within(2000, needsRecordWrite(engine) ? records.now : records.settled)
      await writeFile(700)
      if (!(await mayLeave(engine))) {
        session.clean = before
        return false
      }
      mayUnload = true
      setTimeout(() => {
        if (closing || leaving) return
        mayUnload = false
        // No reload came. An edit may have cleared the mark already.
        session.clean &&= before
      }, 2500)
      return true
    },

    pageLives() {
      if (!closing && !leaving) session.clean = false
    },

    start() {
      addEventListener('beforeunload', onBeforeUnload)
      addEventListener('pagehide', () => {
        if (records.waiting || (!session.clean && needsRecordWrite(engine))) {
          session.clean = true
          void records.now()
        }
      })
      // Between two listeners the browser runs the microtasks, in which the record got its last content, unless an
      // earlier write still holds that one up.
      addEventListener('pagehide', () => {
        const record = config.getRec()
        if (!record || !isUnsaved(engine)) return
        if (records.waiting) engine.fill(record)
        leaveLastWords(record)
      })
      addEventListener('pageshow', event => {
        if (event.persisted) stay()
      })
    },
  }
}
