// Ranges of pages are read and written as the print dialog reads them.
export { parseRange, writtenRange } from '../../print/page-range'
