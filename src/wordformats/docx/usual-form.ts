// Word files in the strict form also say lengths with their units.
import { inUsualForm as inUsualAddresses } from '../../office/package/usual-form'
import type { ZipPackage } from '../../shell/zip/read'
import { sayHidden } from './hidden-by-style'

export const inUsualForm = (parts: ZipPackage): ZipPackage =>
  sayHidden(
    inUsualAddresses(parts, xml =>
      xml
        .replace(/\s[\w.-]+:conformance="strict"/, '')
        .replace(/<w:\w+\s[^>]*="-?[\d.]+(?:mm|cm|in|pt|pc|pi)"[^>]*>/g, inNumbers),
    ),
  )

/** In points */
const UNITS = new Map([
  ['mm', 72 / 25.4],
  ['cm', 72 / 2.54],
  ['in', 72],
  ['pt', 1],
  ['pc', 12],
  ['pi', 12],
])

/** Sizes of letters count in half-points, all other lengths in twentieths. */
const HALF_POINTS = /^<w:(sz|szCs|kern|position|hps\w*)\s/

const inNumbers = (tag: string): string =>
  tag.replace(/="(-?[\d.]+)(mm|cm|in|pt|pc|pi)"/g, (_, length: string, unit: string) => {
    const points = Number(length) * (UNITS.get(unit) ?? 1)
    return `="${Math.round(points * (HALF_POINTS.test(tag) ? 2 : 20))}"`
  })
