// The Uzbek word papers by their id, in Latin script. A family is a file in the folder of its kind.
import type { Papers } from '../records'
import { acts } from './acts/acts'
import { minutesOfMeetings } from './acts/minutes'
import { applicationsAtWork } from './applications/at-work'
import { applicationsForStudy } from './applications/for-study'
import { contractsAtWork } from './contracts/at-work'
import { contractsBetweenPeople } from './contracts/between-people'
import { contractsInBusiness } from './contracts/in-business'
import { powersAndReceipts } from './contracts/powers-and-receipts'
import { lettersOfOrganisations } from './letters/of-organisations'
import { lettersOfPeople } from './letters/of-people'
import { dataSheets } from './personnel/data-sheets'
import { jobDescription } from './personnel/job-description'
import { orders } from './personnel/orders'
import { references } from './personnel/references'
import { reports } from './reports/reports'
import { internshipReport } from './study/internship'
import { lessonPlan } from './study/lesson-plan'
import { studyReferences } from './study/references'
import { titlePages } from './study/title-pages'

/**
 * Gathers the paper families into one lookup by copying their entries into a single object while
 * the module loads. Each family stays a plain record that knows nothing of the others, so a new
 * family takes an import and a spread here. The spread order matters twice: ids keep the order in
 * which they were first added, so listing the entries begins with work applications and ends with
 * study references, and an id that occurs in two families keeps only the later paper, with no
 * error at run time.
 */
export const documentPapers: Papers = {
  ...applicationsAtWork,
  ...applicationsForStudy,
  ...lettersOfPeople,
  ...lettersOfOrganisations,
  ...orders,
  ...jobDescription,
  ...references,
  ...dataSheets,
  ...contractsAtWork,
  ...contractsBetweenPeople,
  ...contractsInBusiness,
  ...powersAndReceipts,
  ...acts,
  ...minutesOfMeetings,
  ...reports,
  ...titlePages,
  ...internshipReport,
  ...lessonPlan,
  ...studyReferences,
}
