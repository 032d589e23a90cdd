// Decimal numbers as people write them: with a comma, in English with a point.
import { currentLanguage } from './translate'

export const showDecimal = (value: number): string =>
  currentLanguage() === 'en' ? `${value}` : `${value}`.replace('.', ',')
