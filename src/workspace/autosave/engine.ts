// The parts of the autosave engine of one page, as they see each other.
import type { DocGuard } from '../store/guard'
import type { DocRecord } from '../store/types'
import type { VersionKeeper } from '../versions/keep-versions'
import type { RecordWrites } from './record-writes'
import type { AutosaveConfig } from './types'
import type { WriteBack } from './write-back'

export interface PageSession {
  /** When the page was opened, in ms. */
  readonly openedAt: number
  /** The page has ended well: its last writes clear the open mark of the record. */
  clean: boolean
  /** The last page that held the record did not end well. */
  crashed: boolean
  /** Another window has deleted the record. The next change stores it anew. */
  deleted: boolean
  /** The user has changed something here. */
  edited: boolean
  /** The engine knows what an earlier page has left to do; until then the record must go on saying it. */
  tookOver: boolean
}

export interface Engine {
  readonly config: AutosaveConfig
  readonly guard: DocGuard
  readonly records: RecordWrites
  readonly writeBack: WriteBack
  readonly versions: VersionKeeper
  readonly session: PageSession
  /** The record says what the document is at this moment. */
  fill(record: DocRecord): void
  refreshStatus(): void
}

/** The record is on its way to the store, as also that of a file which was just opened. */
export const isStoring = ({ records }: Engine): boolean => records.waiting || records.running

/** A change is not stored yet. */
export const isUnsaved = (engine: Engine): boolean => engine.session.edited && isStoring(engine)

/** The stored record lacks a change, or still says that a page holds it open. */
export const needsRecordWrite = (engine: Engine): boolean =>
  isUnsaved(engine) || (!engine.session.deleted && Boolean(engine.config.getRec()?.session?.open))
