// Finds the loan word in a Latin word, for the letters that only its Cyrillic spelling shows.
import { analyze } from '../morphology/analyse'
import { cyrToLat, toInternal } from '../morphology/letters'
import { type LoanWord, loanBeginnings, wholeLoans } from '../morphology/loan-words'

export interface Loan {
  latin: string
  cyrillic: string
}

/** First parts of compounds, after which a loan word begins anew: kinofilm, elektrostansiya. */
const firstParts: readonly (readonly [latin: string, cyrillic: string])[] = (
  'kino кино,tele теле,video видео,foto фото,radio радио,avto авто,aero аэро,agro агро,gidro гидро,' +
  'mikro микро,makro макро,mini мини,mult мульт,elektro электро,super супер,neyro нейро,psixo психо,termo термо'
)
  .split(',')
  .map(pair => pair.split(' ') as [string, string])

const latinOf = ({ cyrillic, latin }: { cyrillic: string; latin?: string }) => latin ?? cyrToLat(cyrillic)

function byLatin(words: readonly LoanWord[]): ReadonlyMap<string, Loan> {
  return new Map(words.map(word => [latinOf(word), { latin: latinOf(word), cyrillic: word.cyrillic }]))
}

let beginnings: ReadonlyMap<string, Loan> | undefined
let whole: ReadonlyMap<string, Loan> | undefined
let longest = 0

/** The loan word with which a small Latin word begins, alone or behind a part like kino-. */
export function loanAt(small: string): Loan | undefined {
  const loan = plainLoanAt(small)
  if (loan) return loan
  const part = firstParts.find(([latin]) => small.startsWith(latin) && small.length > latin.length + 3)
  const second = part && plainLoanAt(small.slice(part[0].length))
  return second && { latin: part[0] + second.latin, cyrillic: part[1] + second.cyrillic }
}

function plainLoanAt(small: string): Loan | undefined {
  beginnings ??= byLatin(loanBeginnings())
  whole ??= byLatin(wholeLoans())
  longest ||= Math.max(...[...beginnings.keys(), ...whole.keys()].map(word => word.length))
  for (let length = Math.min(longest, small.length); length > 1; length--) {
    const start = small.slice(0, length)
    const loan = beginnings.get(start) ?? whole.get(start)
    if (loan && (beginnings.has(start) || length === small.length || isForm(small, start))) return loan
  }
}

/** Whether the word is a form of the noun: rolni of rol, but not rolik. */
function isForm(small: string, noun: string): boolean {
  const stem = toInternal(noun)
  return analyze(
    toInternal(small),
    (found, kind, alternation) => found === stem && kind !== 'V' && alternation < 2,
    stem.length,
  )
}
