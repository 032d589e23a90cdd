// Ranges of pages are read as the print dialog reads them.
export { parseRange } from '../../print/page-range'
