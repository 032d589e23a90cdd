// The encyclopedia of functions, for the spreadsheet when somebody types a formula or opens the guide.
import { encyclopedia } from '../../formula/help/encyclopedia'
import { publish } from '../../shell/base/publish'

publish({ FormulaHelp: encyclopedia })
