// What the page publishes of the filters, together with the guard that files pass first.
import { zipGuard } from '../zip/guard'
import { ZIP_LIMITS } from '../zip/limits'
import { safeColor } from './colours'
import { safeFontName } from './fonts'
import { openableHref, safeHref } from './links'

export const KelvaraSafe = { safeHref, openableHref, safeColor, safeFontName, zipGuard, ZIP_LIMITS }
