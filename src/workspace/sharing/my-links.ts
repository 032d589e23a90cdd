// The links made on this device, newest first. Whoever has a link's token may delete it, so tokens lie encrypted and
// apart; only where the platform can't encrypt do they stand in the list.
import { readSecret, writeSecret } from '../../language/scripts/secrets'
import { ownList } from '../../shell/base/own-lists'
import { type CreatedLink, isShareId } from './service'

const MOST = 100

export interface MyLink extends Omit<CreatedLink, 'owner'> {
  owner?: string
}

const secretOf = (id: string) => `share.${id}`

const links = ownList('kelvara.shares', entries => (entries as (Partial<MyLink> | null)[]).filter(isLink))

const isLink = (link: Partial<MyLink> | null): link is MyLink =>
  isShareId(link?.id) && typeof link?.url === 'string' && isAlive(link)

const isAlive = ({ expires }: Partial<MyLink>): boolean => Number(expires) * 1000 > Date.now()

export const mine = (): MyLink[] => links.now().filter(isAlive)

/** Before the dialog needs them. */
export const loadLinks = (): void => links.follow()

export async function keepLink({ owner, ...link }: CreatedLink): Promise<MyLink> {
  await writeSecret(secretOf(link.id), owner).catch(() => {})
  const kept = (await readSecret(secretOf(link.id)).catch(() => '')) === owner
  const entry = kept ? link : { ...link, owner }
  links.change(list => [entry, ...list].slice(0, MOST))
  return entry
}

export const ownerOf = async (link: MyLink): Promise<string> =>
  link.owner ?? (await readSecret(secretOf(link.id)).catch(() => ''))

export async function forgetLink(id: string): Promise<void> {
  links.change(list => list.filter(link => link.id !== id))
  await writeSecret(secretOf(id), '').catch(() => {})
}
