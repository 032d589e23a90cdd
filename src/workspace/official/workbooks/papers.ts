// The workbooks by their id. Each is a file beside this one, made with `workbook` of the kit.
import type { Papers } from '../records'

export const workbookPapers: Papers = {}
