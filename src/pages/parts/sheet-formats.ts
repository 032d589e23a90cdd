// Files of workbooks in and out, for the spreadsheet that opens or saves one.
import { sheetFormats } from '../../sheetformats/formats'
import { publish } from '../../shell/base/publish'
import { expectDeflate } from '../../shell/zip/deflate'

publish({ sheetFormats })
expectDeflate()
