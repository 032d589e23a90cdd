// The Russian papers by their id, as notaries, personnel officers and secretaries in Uzbekistan word them.
import type { Papers } from '../records'
import { acts } from './acts'
import { applications } from './applications'
import { contracts } from './contracts'
import { dataSheets } from './data-sheets'
import { letters } from './letters'
import { personnelPapers } from './personnel'
import { powersAndReceipts } from './powers-and-receipts'

export const russianPapers: Papers = {
  ...acts,
  ...applications,
  ...contracts,
  ...dataSheets,
  ...letters,
  ...personnelPapers,
  ...powersAndReceipts,
}
