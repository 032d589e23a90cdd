// What brands an installation: names, version, holder, links. What is not set is not shown anywhere.
import { version } from '../../../package.json'
import { WEB_BUILD } from '../base/channel'
import { _t, tryT } from '../texts/translate'

/** The maker's legal details, as the About box shows them. */
export interface Developer {
  readonly name: string
  readonly fullName?: string
  /** Taxpayer number. */
  readonly stir?: string
  readonly address?: string
  readonly director?: string
  readonly phone?: string
  readonly telegram?: string
}

export interface Services {
  /** News of versions, installers for phones, and the daily sign of use. */
  readonly site?: string
  /** The app's page in the phone's store. */
  readonly store?: string
  /** The outside text service. */
  readonly text?: string
}

export interface AppConfig {
  readonly name: string
  readonly docName?: string
  readonly sheetName?: string
  readonly slidesName?: string
  /** Three whole numbers joined by points. */
  readonly version: string
  /** ISO date of the release. */
  readonly buildDate: string
  readonly author: string
  readonly year: number
  readonly website?: string
  readonly telegram?: string
  readonly developer?: Developer
  readonly channel?: 'web'
  /** Addresses of the maker's services, without a slash at the end. What has none doesn't exist for the suite. */
  readonly services?: Services
  /** Origin of the service that shares documents by link, before every other choice. */
  readonly shareOrigin?: string
}

export const APP: AppConfig = {
  name: 'Kelvara',
  docName: 'Kelvara Hujjat',
  sheetName: 'Kelvara Jadval',
  slidesName: 'Kelvara Taqdimot',
  version,
  buildDate: '2026-11-16',
  author: 'Kelvara',
  year: 2026,
  ...(WEB_BUILD && { channel: 'web' }),
}

/** A text of the configuration as it is shown: in the interface language where the dictionary knows it. */
export const dataT = (value: string): string => (value && tryT(value)) || value

/** The display name of an editor; an unknown kind means the word processor. */
export function appName(kind?: string, app: Partial<AppConfig> = APP): string {
  if (kind === 'sheet') return app.sheetName ? dataT(app.sheetName) : _t('Kelvara Jadval')
  if (kind === 'slides') return app.slidesName ? dataT(app.slidesName) : _t('Kelvara Taqdimot')
  return app.docName ? dataT(app.docName) : _t('Kelvara Hujjat')
}
