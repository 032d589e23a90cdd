// Packs and unpacks where the browser has no stream for it.

import { deflateSync, inflateSync } from 'fflate'
import { publish } from '../../shell/base/publish'
import type { DeflateInCode } from '../../shell/zip/deflate'

publish({ deflateInCode: { deflateSync, inflateSync } satisfies DeflateInCode })
