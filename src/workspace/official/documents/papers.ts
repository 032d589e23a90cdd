// The Uzbek word papers by their id, in Latin script. A family is a file beside this one.
import type { Papers } from '../records'
import { applicationsAtWork } from './applications-at-work'

export const documentPapers: Papers = {
  ...applicationsAtWork,
}
