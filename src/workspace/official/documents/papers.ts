// The Uzbek word papers by their id, in Latin script. A family is a file beside this one.
import type { Papers } from '../records'
import { applicationsAtWork } from './applications-at-work'
import { applicationsForStudy } from './applications-for-study'
import { lettersOfOrganisations } from './letters-of-organisations'
import { lettersOfPeople } from './letters-of-people'

export const documentPapers: Papers = {
  ...applicationsAtWork,
  ...applicationsForStudy,
  ...lettersOfPeople,
  ...lettersOfOrganisations,
}
