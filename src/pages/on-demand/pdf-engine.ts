// The library that reads and draws PDF files.
import '../../print/short-errors'

import * as engine from 'pdfjs-dist/legacy/build/pdf.mjs'
import { makeStreamsIterable } from '../../print/iterable-streams'
import { tellWhere } from '../../print/short-errors'
import { publish } from '../../shell/base/publish'

tellWhere()
makeStreamsIterable()
publish({ KelvaraPdfEngine: engine })
