// The workbooks by their id. Each file beside this one holds the forms of one desk, made with `workbook` of the kit.
import type { Papers } from '../records'
import { moneyForms } from './money'
import { schoolForms } from './school'
import { staffForms } from './staff'
import { stockForms } from './stock'
import { tradeForms } from './trade'

export const workbookPapers: Papers = {
  ...moneyForms,
  ...schoolForms,
  ...staffForms,
  ...stockForms,
  ...tradeForms,
}
