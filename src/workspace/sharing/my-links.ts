// The links made on this device, newest first. Whoever has a link's token may delete it, so tokens lie encrypted and
// apart; only where the platform can't encrypt do they stand in the list.
import { readSecret, writeSecret } from '../../language/scripts/secrets'
import { readSetting, writeSetting } from '../../shell/base/settings-store'
import { type CreatedLink, isShareId } from './service'

const KEY = 'kelvara.shares'
const MOST = 100

export interface MyLink extends Omit<CreatedLink, 'owner'> {
  owner?: string
}

const secretOf = (id: string) => `share.${id}`

export function mine(): MyLink[] {
  try {
    const list: unknown = JSON.parse(readSetting(KEY) ?? '[]')
    if (!Array.isArray(list)) return []
    return list.filter((link: Partial<MyLink> | null): link is MyLink => {
      return isShareId(link?.id) && Number(link?.expires) * 1000 > Date.now() && typeof link?.url === 'string'
    })
  } catch {
    return [] // Not a list of ours.
  }
}

const write = (links: readonly MyLink[]) => void writeSetting(KEY, JSON.stringify(links.slice(0, MOST)))

export async function keepLink({ owner, ...link }: CreatedLink): Promise<MyLink> {
  await writeSecret(secretOf(link.id), owner).catch(() => {})
  const kept = (await readSecret(secretOf(link.id)).catch(() => '')) === owner
  const entry = kept ? link : { ...link, owner }
  write([entry, ...mine()])
  return entry
}

export const ownerOf = async (link: MyLink): Promise<string> =>
  link.owner ?? (await readSecret(secretOf(link.id)).catch(() => ''))

export async function forgetLink(id: string): Promise<void> {
  write(mine().filter(link => link.id !== id))
  await writeSecret(secretOf(id), '').catch(() => {})
}
