// The part of the drawing library that works beside the page. It starts itself in a worker; on a page it only
// offers its services.
import '../../print/short-errors'

import 'pdfjs-dist/legacy/build/pdf.worker.mjs'
import { makeStreamsIterable } from '../../print/iterable-streams'
import { tellWhere } from '../../print/short-errors'

tellWhere()
makeStreamsIterable()
