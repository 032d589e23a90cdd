// The library that reads and draws PDF files.
import * as engine from 'pdfjs-dist/legacy/build/pdf.mjs'
import { publish } from '../../shell/base/publish'

publish({ KelvaraPdfEngine: engine })
