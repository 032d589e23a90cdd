// Words that give away a text in another Latin-written language, English above all. Words that are Uzbek, too (men, son, on),
// do no harm: whoever asks looks into the Uzbek dictionary first.
import { whenNeeded } from '../../shell/base/when-needed'
import type { Listed } from './known-words'

/**
 * Short grammar words, looked up whole and never with an ending taken off. The line breaks mean
 * nothing to the code, and a word that two languages share, such as des, may stand here twice,
 * since a set is made of it. Write new entries in lower case: unlike the list below, this text
 * isn't converted.
 */
const small = `
the of and to in is are was were be been being am a an its this that these those he she they we you i her their our your my me him
them us who whom whose which what when where why how for with without from by on at as into onto about over under between through during
before after above below up down out off again further then once here there all any both each few more most other some such every one no nor not nothing something everything
only own same so than too very can could will would shall should may might must do does did done have has had having if or because
until while also there's it's don't doesn't per via yes please thank thanks hello dear
der die das und ist nicht ein eine mit für von zu auf im den dem des sich auch wird sind oder
le la les des et est une un dans pour sur avec par au aux du que qui ne pas sont ou
los las y en del con para por una como más es se al lo su
ve için ile değil olarak çok daha gibi olan kadar sonra ancak
il di che della per sono non gli nel
`

/** With the endings of English. */
const beginnings = `
name surname first last full date time day week month year hour minute number total subtotal sum amount price cost quantity unit item product goods
service customer client supplier vendor buyer seller contract agreement party parties order invoice payment pay paid delivery tax discount balance bank account currency
address city street country state region district phone email website page file folder document table chart slide sheet cell row column text font
company office department manager director employee worker salary job position staff team member leader student teacher school university faculty lesson class course exam grade
abstract introduction conclusion result method material discussion reference keyword key word research study article paper analysis data model system process problem purpose aim goal
show find found use using make made give given take taken see seen know known think say said tell ask answer write written read work help need want like love live
new old good bad best better big small large long short high low important different main general common public private national international local
people man woman child children family father mother brother sister friend house home room door water food bread milk meat apple fruit book pen paper car road
develop increase decrease improve change provide include require support create open close start stop begin end send receive add remove delete edit save print
value type kind form part section chapter question example note list title description comment status action option choose select click enter
english russian uzbek language world history science art music game sport health education business market trade industry agriculture energy
January February March April May June July August September October November December Monday Tuesday Wednesday Thursday Friday Saturday Sunday
it his but may left right top bottom next previous another whole whose size link line mark field header theme area level version template press insert stay update continue
program view range sort clear setting heading online search copy password convert install rotate fit empty letter check mode format shape kind keep try fill average merge center picture color colour
inside hold rule go custom paste split download replace side point border move run preview accept error match total later current earlier actual unknown green red blue white black yellow
light dark fast slow early late high low strong weak rich poor hot cold warm young old clean dirty full empty happy sad
soil water wind tree plant animal bird fish dog cat horse cow sheep field river sea mountain forest desert city village street road bridge building wall window garden kitchen table chair bed
eat drink sleep walk run sit stand speak listen look watch play sing dance buy sell learn teach think believe feel hear remember forget bring carry hold turn happen become seem
because however therefore although moreover thus hence since among within without according based
signature signed stamp seal director general limited liability registration passport birth nationality citizen
welcome dear sincerely regards best yours
`.toLowerCase()

/**
 * What may follow a beginning. The empty one lets a listed word match as it stands. The longest,
 * ments, has five letters, and the loop in foreignWord cuts off no more than that: a longer ending
 * added here needs a wider loop there.
 */
const endings = new Set([
  '',
  's',
  'es',
  'd',
  'ed',
  'ing',
  'ly',
  'er',
  'ers',
  'or',
  'ment',
  'ments',
  'ion',
  'ions',
  'al',
  'y',
  'ies',
  "'s",
  'ness',
  'able',
  'ful',
])

/**
 * The trim matters because both texts start and end with a line break: without it an empty string
 * would get into the sets, and an empty word would count as small.
 */
const wordsOf = (text: string): string[] => text.trim().split(/\s+/)

/**
 * Two sets, since the answer depends on where a word was found. Some words, such as because, are
 * in both.
 */
const known = whenNeeded(() => ({ small: new Set(wordsOf(small)), beginnings: new Set(wordsOf(beginnings)) }))

/** The same of a Latin word and the languages of Europe. */
export function foreignWord(word: string): Listed {
  // These are the sets and hide the texts of the same names. They compare exactly, so the word
  // must come in lower case and with a straight apostrophe, as in there's.
  const { small, beginnings } = known()
  // Asked first, so because is small although it is a beginning too.
  if (small.has(word)) return 'small'
  // Tries the whole word, then cuts off one more letter each time, up to five, and keeps at least
  // two. In developments, s leaves development, which isn't listed; ments leaves develop, which
  // is. The second lookup gives back an e that was dropped before the ending: making leaves mak,
  // found as make. No other change of spelling is undone. A single letter never enters the loop
  // and can only be small.
  for (let end = word.length; end >= Math.max(2, word.length - 5); end--)
    if (
      endings.has(word.slice(end)) &&
      (beginnings.has(word.slice(0, end)) || beginnings.has(`${word.slice(0, end)}e`))
    )
      return 'other'
  // Neither list knows the word, which doesn't make it Uzbek.
  return undefined
}
