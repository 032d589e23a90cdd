// A document's file on the cloud drive, where the user's other computers write it too. The drive's list tells its time.

import { changedSince, type OutsideFile } from '../files/newer/outside-file'
import type { NewerFile } from '../store/newer-files'
import type { DocRecord } from '../store/types'
import type { Cloud } from './account'

export type Drive = Pick<Cloud, 'list' | 'download'>

/** Undefined when it isn't there any more. */
export async function fileOnDrive(drive: Drive, id: string): Promise<OutsideFile | undefined> {
  const file = (await drive.list()).find(file => file.id === id)
  if (!file) return undefined
  return {
    time: Date.parse(file.modifiedTime),
    read: async () => (await drive.download(id)).data.slice().buffer,
  }
}

/** The clocks of this computer and of the drive may differ by so much, in ms. */
const CLOCKS = 120_000

/** What somebody else has written there since this document last read or wrote it. */
export async function newerOnDrive(drive: Drive, record: DocRecord): Promise<NewerFile | undefined> {
  const { driveId, driveMark, driveSyncedAt = 0 } = record
  const file = driveId ? await fileOnDrive(drive, driveId) : undefined
  const found = file && (await changedSince(file, driveMark, driveSyncedAt + CLOCKS, 'drive'))
  if (!found) return undefined
  if ('bytes' in found) return found
  record.driveMark = found
  return undefined
}
