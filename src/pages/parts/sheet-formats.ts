// Files of workbooks in and out, for the spreadsheet that opens or saves one.
import { sheetFormats } from '../../sheetformats/formats'
import { publish } from '../../shell/base/publish'

publish({ sheetFormats })
