// Makes of things and their series that texts in either script write in Latin letters. Names that are as often told in Cyrillic
// ones (Нокиа, Форд) aren't here: nobody could say how they were written.
import { whenNeeded } from '../../shell/base/when-needed'

const makes = `
Samsung Galaxy Epson Lenovo Asus ASUS Dell Intel Kingston Toshiba Philips Panasonic Xerox Pantum Brother Redmi Honor Infinix Realme Oppo Vivo Logitech
Boeing Airbus Spark Nexia Gentra Damas Malibu Onix Tracker Captiva Matiz Chevrolet Hyundai Isuzu Lexus Audi Changan Chery Haval BYD KIA Kia Toyota
Bosch Beko Ariston Indesit Hisense Netflix Spotify Airbnb Uber Booking Nestle Unilever Adidas Nike Pepsi Visa Payme Beeline Uzmobile Mobiuz
Enter Shift Backspace Delete Insert Bluetooth Latitude Aspire Inspiron
`

/** These only behind a make: Redmi Note, iPhone Pro Max. */
const series =
  'Pro Plus Note Max Mini Ultra Lite Air Smart Edge Series Tab Book Pad Link Land Jet Song Model Premium Office Back XP'

const wordsOf = (text: string): ReadonlySet<string> => new Set(text.trim().split(/\s+/))
const known = whenNeeded(() => ({ makes: wordsOf(makes), series: wordsOf(series) }))

export const isMake = (word: string): boolean => known().makes.has(word)
export const isSeries = (word: string): boolean => known().series.has(word)
