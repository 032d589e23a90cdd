// The user's documents on the cloud drive, and the upload of those that changed while there was no drive.

import { h } from '../../shell/base/dom'
import type { DriveFile } from '../../shell/base/native'
import { recentItem } from '../../shell/frame/recent-item'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { baseName, extOf, typeOfExt } from '../files/file-types'
import { documentOnDrive } from '../files/newer/known-document'
import { holdsSame, markOf } from '../files/newer/outside-file'
import { Store } from '../store/documents'
import { leaveNewer } from '../store/newer-files'
import type { DocKind, DocRecord } from '../store/types'
import { openDocument } from './opening'
import type { HomeCloud, HomeServices } from './services'

/** What the suite itself puts there. */
const LISTED = ['docx', 'xlsx', 'csv', 'pptx']

/**
 * A name without a known extension counts as a text document.
 */
const kindOf = (name: string): DocKind => typeOfExt(extOf(name)) ?? 'doc'
const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error))

/**
 * Builds the section hidden and fetches nothing yet. The list is first filled when the cloud
 * reports a change or the connection returns, and the button repeats that on request.
 */
export function driveSection({ cloud, uploads }: HomeServices): HTMLElement {
  const list = h('div', { id: 'driveList', class: 'recent-list' })
  const refresh = h('button', { type: 'button', id: 'driveRefresh', class: 'pbtn' }, _t('Yangilash'))
  const section = h(
    'section',
    { id: 'driveWrap', class: 'wrap', hidden: true, 'aria-labelledby': 'driveTitle' },
    h(
      'div',
      { class: 'section-head' },
      h('h2', { id: 'driveTitle' }, _t('Google Driveʼdagi fayllarim')),
      refresh,
    ),
    list,
  )
  // Without a cloud the section stays hidden and no listener is attached, so the caller can place
  // it either way.
  if (!cloud) return section

  const say = (text: string) => list.replaceChildren(h('p', { class: 'empty' }, text))

  async function render(cloud: HomeCloud): Promise<void> {
    // This runs on every change of the cloud's state, so signing out hides the section again and
    // signing in shows it.
    section.hidden = !(cloud.available && cloud.state.signedIn)
    if (section.hidden) return
    say(_t('Yuklanmoqda...'))
    try {
      const files = (await cloud.list()).filter(({ name }) => LISTED.includes(extOf(name)))
      if (files.length > 0) list.replaceChildren(...files.map(file => row(cloud, file)))
      else
        say(
          _t(
            'Driveʼda hali Kelvara fayllari yoʻq. Hujjat yarating — u avtomatik ravishda Driveʼga saqlanadi.',
          ),
        )
    } catch (error) {
      if (navigator.onLine) say(_t('Drive fayllarini olib boʻlmadi: {msg}', { msg: messageOf(error) }))
      else say(_t('Internet yoʻq — Drive fayllari ulanganda koʻrinadi.'))
    }
  }

  async function sync(cloud: HomeCloud): Promise<void> {
    const { signedIn, drive } = cloud.state
    // Only an explicit `false` for `drive` stops the upload; an undefined value lets it go on.
    if (!uploads || !signedIn || drive === false || !navigator.onLine) return
    const { synced } = await uploads.syncAll()
    // When nothing was sent, the list drawn by the same event needs no second drawing. After an
    // upload it is fetched again, as the first answer may have come before the new files were
    // there.
    if (synced === 0) return
    toast(_t('{n} ta hujjat Google Driveʼga yuborildi', { n: synced }))
    await render(cloud)
  }

  refresh.addEventListener('click', () => void render(cloud))
  cloud.onChange(() => {
    void render(cloud)
    void sync(cloud)
  })
  addEventListener('online', () => {
    void sync(cloud)
    void render(cloud)
  })
  return section
}

/**
 * `modifiedTime` is a date in text form, while the item takes milliseconds. The file's bytes are
 * fetched only on a click.
 */
const row = (cloud: HomeCloud, file: DriveFile): HTMLElement =>
  recentItem(
    {
      id: file.id,
      type: kindOf(file.name),
      name: baseName(file.name),
      updated: Date.parse(file.modifiedTime),
    },
    () => void download(cloud, file),
  )

/** Makes a document of the drive's file. Its changes go back to the same file there. */
async function download(cloud: HomeCloud, { id, name, modifiedTime }: DriveFile): Promise<void> {
  try {
    const known = await documentOnDrive(id)
    const time = Date.parse(modifiedTime)
    // The same modification time means that the drive's file is the one already known, so the
    // local document opens without a download.
    if (known && known.driveMark?.time === time) return openDocument(known)
    toast(_t('Driveʼdan yuklanmoqda...'))
    const { data } = await cloud.download(id)
    const mark = markOf(data, time)
    if (known) {
      // A new time alone doesn't prove new content, so the marks are compared as well. Bytes that
      // differ are handed over beside the known document, and its record isn't overwritten here.
      // `slice()` copies them first, because `buffer` of a view would bring along everything else
      // in the memory it looks into.
      if (!holdsSame(known.driveMark, mark))
        await leaveNewer(known.id, { where: 'drive', bytes: data.slice().buffer, mark })
      return openDocument(known)
    }
    const now = Date.now()
    // The bytes go in unread as `importData`, with the extension that tells how to read them.
    // `driveId` lets the next click find this record instead of making another, and the time in
    // `driveMark` lets it skip the download while the drive's file is unchanged. `handle` is null
    // because no local file belongs to it.
    const record: DocRecord = {
      id: Store.newId(),
      type: kindOf(name),
      name: baseName(name),
      updated: now,
      importData: data.slice().buffer,
      importExt: extOf(name),
      handle: null,
      driveId: id,
      driveSyncedAt: now,
      driveMark: mark,
    }
    // Stored before it is opened: if the store refuses the record, the error is shown below and no
    // editor opens on a document that isn't kept.
    await Store.put(record)
    openDocument(record)
  } catch (error) {
    toast(_t('Yuklab boʻlmadi: {msg}', { msg: messageOf(error) }), 4000)
  }
}
