// The addresses of the installation's holder. What is not set has no link.

import { type Child, h } from '../../base/dom'
import { APP } from '../../start/config'
import { _t } from '../../texts/translate'

const site = (): string | undefined => APP.website?.replace(/\/+$/, '')

/** The site's address as people say it. */
export const siteHost = (): string | undefined => site()?.replace(/^https?:\/\//, '')

/** Opens in a new window, which in the desktop shell is the system's browser. */
export const link = (href: string, content: Child, extra: Record<string, string> = {}): HTMLElement =>
  h('a', { href, target: '_blank', rel: 'noopener', ...extra }, content)

/** The links that are set, of the channel and the site, for the end of a text. */
export function followLinks(): HTMLElement[] {
  const links: HTMLElement[] = []
  if (APP.telegram) links.push(link(APP.telegram, _t('Telegram kanalimiz')))
  if (APP.website) links.push(link(APP.website, siteHost()))
  return links
}

export function privacyLink(): HTMLElement | undefined {
  return site() ? link(`${site()}/maxfiylik`, _t('Maxfiylik siyosati')) : undefined
}

export function termsLink(): HTMLElement | undefined {
  return site() ? link(`${site()}/shartlar`, _t('Shartlar')) : undefined
}

/** Links with a point between them. */
export const joined = (links: readonly HTMLElement[]): Child[] =>
  links.flatMap((one, index) => (index === 0 ? [one] : [' · ', one]))
