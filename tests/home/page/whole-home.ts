// The home screen with everything it can show: all screens, a cloud drive and official samples.
import type { DriveFile } from '../../../src/shell/base/native'
import { publish } from '../../../src/shell/base/publish'
import { startPage } from '../../../src/shell/start/start-page'
import { files } from '../../../src/shell/texts/dictionary/files'
import { home } from '../../../src/shell/texts/dictionary/home'
import { templateNames } from '../../../src/shell/texts/dictionary/templates'
import { bringTexts } from '../../../src/shell/texts/texts-script'
import type { HomeCloud } from '../../../src/workspace/home/services'
import { startHome } from '../../../src/workspace/home/start-home'
import type { TemplateCatalogue } from '../../../src/workspace/official/records'
import { Store } from '../../../src/workspace/store/documents'

const listeners: (() => void)[] = []
/**
 * The cloud below holds this very object, so signing in changes its field; a new object in its
 * place would not be seen.
 */
const state = { signedIn: false }
/**
 * Either the files or the failure that the next listing gives. It is read at each call, so it can
 * be exchanged while the page runs.
 */
let drive: DriveFile[] | Error = []

const cloud: HomeCloud = {
  available: true,
  ready: Promise.resolve(),
  state,
  onChange: listener => listeners.push(listener),
  mountWidget: box => box.append(document.createElement('button')),
  // As the method is async, the error reaches the caller as a rejected promise, the way a failing
  // network would.
  async list() {
    if (drive instanceof Error) throw drive
    return drive
  },
  download: async () => ({ data: new TextEncoder().encode('a,b') }),
}

/**
 * Odd numbers are tables, even ones applications: numbered(3) gives "sheet", "x-3", "jadvallar"
 * and "Oʻquv jadvali 3". Twelve items from 0 on make six of each.
 */
const numbered = (n: number) =>
  ['sheet' as const, `x-${n}`, n % 2 ? 'jadvallar' : 'arizalar', `Oʻquv jadvali ${n}`] as const
/**
 * The languages differ on purpose of the data: twelve items in Latin script, a category without
 * any item in Cyrillic, and a single item in Russian.
 */
const catalogue: TemplateCatalogue = {
  cats: {
    uz: [
      ['arizalar', 'Arizalar'],
      ['jadvallar', 'Excel jadvallar'],
    ],
    'uz-cyrl': [['arizalar', 'Аризалар']],
    ru: [['arizalar', 'Заявления']],
  },
  items: {
    uz: Array.from({ length: 12 }, (_, n) => {
      // A record of the catalogue has the id before the kind, the other way round from what
      // numbered returns.
      const [kind, id, category, title] = numbered(n)
      return [id, kind, category, title]
    }),
    'uz-cyrl': [],
    ru: [['ru-zayavlenie', 'doc', 'arizalar', 'Заявление']],
  },
}

const kit = {
  Store,
  /** The account signs in, and its drive holds these files or fails. */
  signIn(found: DriveFile[] | Error) {
    // Files and state are set before the listeners are told, because a listener may ask for the
    // list at once.
    drive = found
    state.signedIn = true
    for (const listener of listeners) listener()
  },
}
export type Kit = typeof kit

publish({ kit })
bringTexts(home, templateNames, files)
startPage()
startHome({ cloud, samples: { list: async () => catalogue } })
