// What the page publishes of the filters, together with the guard that files pass first.

import { safeColor } from '../safe/colours'
import { safeFontName } from '../safe/fonts'
import { openableHref, safeHref } from '../safe/links'
import { zipGuard } from '../zip/guard'
import { ZIP_LIMITS } from '../zip/limits'

export const KelvaraSafe = { safeHref, openableHref, safeColor, safeFontName, zipGuard, ZIP_LIMITS }
