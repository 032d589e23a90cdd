// The library that reads and draws PDF files.
import * as engine from 'pdfjs-dist/legacy/build/pdf.mjs'
import { makeStreamsIterable } from '../../print/iterable-streams'
import { publish } from '../../shell/base/publish'

makeStreamsIterable()
publish({ KelvaraPdfEngine: engine })
