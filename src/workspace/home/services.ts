// What the home screen uses of rooms that stand beside it, where the suite has them: the cloud drive, the
// official samples and shared links. The page's entry hands them over; without them their sections stay away.
import type { DriveFile } from '../../shell/base/native'
import type { PendingUploads } from '../autosave/background/pending-uploads'
import type { CloudAccount } from '../autosave/types'
import type { TemplateCatalogue } from '../official/records'

export interface HomeServices {
  cloud?: HomeCloud
  /** Documents that wait for the cloud drive. */
  uploads?: PendingUploads
  samples?: SampleSource
  /** Opens the document behind a shared link; the user sees how that went. */
  openShared?: (id: string) => Promise<unknown>
}

export interface HomeCloud extends CloudAccount {
  /** The listener hears every state of the account, the first one too. */
  onChange(listener: () => void): void
  mountWidget(box: HTMLElement, options: { size: number }): void
  list(): Promise<DriveFile[]>
  download(id: string): Promise<{ data: Uint8Array }>
}

export interface SampleSource {
  list(): Promise<Partial<TemplateCatalogue> | undefined>
}
