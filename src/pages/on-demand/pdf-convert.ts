// Takes PDF files apart, for word documents and workbooks.
import { convert } from '../../pdf/convert/convert'
import { findTables } from '../../pdf/convert/tables'
import { workbookOf } from '../../pdf/convert/workbook'
import { publish } from '../../shell/base/publish'

publish({ KelvaraPdfConvert: { convert, findTables, workbookOf } })
