// Metafiles are the drawings of old programs for Windows. Browsers don't know them, but they know SVG.
import { emfToSvg } from './emf'
import { wmfToSvg } from './wmf'

/** The drawing as SVG; undefined for other files and for drawings that show nothing. */
export const metafileToSvg = (data: Uint8Array): string | undefined => emfToSvg(data) ?? wmfToSvg(data)
