// Control words that no table knows. Only habits of the program that wrote the file may go without a word; whatever else
// they say of looks is lost, for the file is written anew.
import { _t } from '../../../shell/texts/translate'
import type { Reading } from './reading'

/** By their names, also as beginnings and ends before and behind a star. */
const HABITS = [
  // The file itself, its languages and how its program shows it
  'rtf ansi *lang* lang* view* themelang* noproof *rsid* rsid* rsidroot cocoartf deff* adeff stshf* fet nouicompat *xml*',
  'donotembed* relyonvml grfdocevents showplaceholdtext noqfpromote track* saveprevpict wrapdefault defformat fromtext fromhtml',
  'formshade doctemp makebackup deftab private* rempersonalinfo remdttm nofeaturethrottle ilfomacatclnup hyph* ignoremixedcontent upr',
  'revisions revprop revbar windowcaption linkstyles linkself psz stylelock* readonlyrecommended nshwinv nshwpg annotprot',
  // How exactly lines and pages are laid out
  'dghspace dgvspace dghorigin dgvorigin dghshow dgvshow dgmargin dgsnap horzdoc jcompress jexpand lnbrkrule noxlattoyen',
  'expshrtn noultrlspc dntblnsbdb nospaceforul nolnhtadjtbl alntblind lytcalctblwd lyttblrtgr useltbaln *lytwnine htmautsp',
  'newtblstyruls nogrowautofit usenormstyforlist noindnmbrts felnbrelev nocxsptable indrlsweleven noafcnsttbl afelev hwelev',
  'spltpgpar notcvasp notbrkcnstfrctbl notvatxbx krnprsnet cachedcolbal utinl snaptogridincell allowfieldendsel wrppunct',
  'asianbrkrule nobrkwrptbl sectlinegrid sectdefaultcl sectunlocked colbal* nocolbal cgrid faauto aspalpha aspnum asp adjustright',
  'nosnaplinegrid nocwrap nowwrap nooverflow widctlpar nowidctlpar widowctrl linex gutter* brkfrm sprs* transmf ight truncex',
  // The usual alphabets and directions, and letters of other ones
  'ltr* fbidis loch hich dbch fcs af afs ai ab aul alang* acf ad* af* cs ts ds yts rtlch kerning charrsid',
  // The usual kinds of notes and page numbers
  'ftnbj aenddoc ftnnar aftnnar aftnnrlc sftnbj sftnnar saftn* aftnrstcont ftnrstcont ftnstart aftnstart endnhere chftn chatn',
  'sxndec sxnstarts sxnrestart pgbrdrhead pgbrdrfoot fet endnotes aendnotes aftnbj',
  // Widths that are wished for, and tables that say things twice
  'tr*fts* trwWidth* trautofit trql trpadd* clfts* clwWidth cltxlrtb clvertalt clpad* clshdrawnil clcbpatraw clvmgf clmgf clhidemark',
  'lastrow irow irowband tbllk* tblind* tblrsid taprtl brdrtbl tabsnoovrlp trspd* trwWidthA trwWidthB jclisttab shp bin',
  'fldedit fldlock fldpriv fldalt',
].flatMap(names => names.split(' '))

const HABIT = new RegExp(`^(${HABITS.map(name => name.replaceAll('*', '.*')).join('|')})$`)
const known = new Map<string, boolean>()

export function unread(name: string): (reading: Reading, value: number | undefined) => void {
  let isHabit = known.get(name)
  if (isHabit === undefined) known.set(name, (isHabit = HABIT.test(name)))
  return ({ losses }, value) => {
    if (!isHabit && value !== 0) losses.add(_t('ayrim bezaklar'))
  }
}
