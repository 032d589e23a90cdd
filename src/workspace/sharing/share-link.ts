// Sharing by link, as pages and shells use it.
import { languageReady } from '../../shell/texts/interface-language'
import { mine } from './my-links'
import { openShared } from './open-shared'
import { isShareId, shareOrigin } from './service'
import type { create, revoke } from './share-dialog'

const dialog = () => import('./share-dialog')

export const ShareLink = {
  create: async (): ReturnType<typeof create> => (await dialog()).create(),
  open: openShared,
  mine,
  revoke: async (...link: Parameters<typeof revoke>): ReturnType<typeof revoke> =>
    (await dialog()).revoke(...link),
  get base() {
    return shareOrigin()
  },
}

/** A service to share with is set. */
export const canShare = (): boolean => shareOrigin() !== ''

/** On the home page: the address may name a shared file. */
export async function openSharedInAddress(): Promise<void> {
  const id = new URLSearchParams(location.search).get('share')
  if (id === null) return
  await languageReady
  await openShared(isShareId(id) ? id : '')
}
