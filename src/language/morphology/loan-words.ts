// Words of other languages whose Cyrillic spelling has letters that the Latin one doesn't show: концерт is konsert,
// фильм is film, район is rayon. A word stands here as its beginning, so that endings and relatives come along:
// культур serves культурамиз and культурология. A ь at the end of an entry is written at the end of a word only:
// модель, моделлар. After "=" stands the Latin form where the letter rules give another one.

import { whenNeeded } from '../../shell/base/when-needed'

/** No other word begins like these. */
const beginnings = `
абзац автомобиль адъютант=adyutant акварель акцент акциз алкоголь альбатрос альбом альвеол альманах альпин альтернатив
альтруи альфа альянс анальгин ангилья ансамбль асунсьон=asunson апельсин аппендицит апрель артель артикль ассоциа асфальт ателье ацетил ацетон
аэрозоль
бальзам больниц баррель барьер батальон беж=beyj бежиз=bejiz беларусь бельгия бильярд бинокль биопсия бицепс большевик борщ браззавиль
брюссель бульвар бульдог бульдозер бульон бюджет=budjet бюллетень
вадуц вакансия валенсия вакцин вальс ведомость вексель вентиль вермишель версаль вестибюль вильнюс виолончель вице
вольт вольфрам вьетнам
гантель гастроль гельминт геноцид гербицид герцеговина=gertsegovina герцог гильдия гильза гильотин глицерин гольф
госпиталь гостиниц градиент=gradient гуашь
дальтон девальвация декабрь дельта дельфин деталь дефицит деци диета=dieta дизель дислексия дирижабль дисциплин дифференциа
досье доцент дуэль дюбель
иерарх=ierarx ильич=ilyich импульс инвентарь индульгенция инерция ингредиент=ingredient инициа инсектицид инсульт
интервью интерьер инцидент инъекция
йога йогурт йорк йоҳаннесбург
кабель календарь калька калькул калькутта кальмар кальций кальян канцеляр канцлер каньон карамель картель карусель
карьер кварц квартиль кириллиц кисель клиент=klient кобальт коктейль компаньон компьютер конвейер консоль консульт контроль
конфиденциал концентр концеп концерн концерт концесси концлагерь конъюнк=konyunk коньяк коэффициент кремль
культив культур курьер
лагерь ланцет либревиль лицей лиценз лосьон лоцман
магистраль майен майонез майор майотта мальдив мальта марсель матриц мебель медаль медальон медицин мельхиор
меценат модель модуль мольберт мотель мотоцикл моцарт мультимедиа мультфильм муниципал мьянма мерида мэрия
мўъжаз=moʻjaz мўъжиза=moʻjiza мўътабар=moʻtabar мўътадил=moʻtadil
нацист нацизм нельсон нефть никель ноябрь ньютон ньюфаундленд нўъмон=noʻmon
объект октябрь=oktabr ориентир=orientir отель офицер официал официант
павильон пальма пальто панель пансион парацетамол пароль пастель патруль пациент педаль пенальти пенициллин пенсия пенсион
пестицид печенье пинцет пицца=pitsa пиццерия плацента плацкарт плащ пномпень подъезд полиомиелит=poliomielit польша
портфель порция потенциал почтальон премьер прецедент преципитация=presipitatsiya принцип пристань пропорция
пропорционал профиль процедур процент процесс публицист пульвериз пульпа пульт пьеса
разъезд район ревальвация рейкьявик рекультивация рельеф рельс рефлексия реценз рецепт рецессия рецидив рицарь рояль рубль
рязань
сальвадор сальдо сальмонелла сальто секретарь сентябрь=sentabr сибирь симферополь скульпт сланец слесарь социа социо
спектакль специал специфи спецназ спираль стокгольм субъект сульф сцена съезд сьерра
табель тайвань тальк текстиль тигринья токарь толдиқўрғон=taldikoʻrgʻon тоннель трельяж туннель тюль тюмень тяньшань
ультиматум ультра
факультатив факультет фармацевт фасоль февраль фельдмаршал фельдшер фельетон фестиваль фильм фильтр фойе фольга
фольклор француз фьючерс
хельсинки хрусталь хьюстон
цефазолин цефтриаксон целлофан целлюлоз целсий цемент цензор цензур центнер центр церемон циан цивилиз циган циклон цилиндр циркуль цирроз цитрамон
цистерна цитат цито цитрус цунами цюрих
швейцария=shveytsariya шампиньон шампунь шинель шницель шпицберген шприц штепсель
эксцесс=eksses экспансия экспоненциал эльф эмаль эмульсия эндшпиль энциклопед эпилепсия
юань юрисконсульт
якорь январь ярославль
альберт альбина гоголь гульнара кузьмин наталья татьяна циолков=tsiolkov цветаев=tsvetayev цветков=tsvetkov цзян=tszyan
цхай=tsxay ульян астрахань=astraxan эльвира эльдар эльмира энгельс
`

/** Other words do begin like these: they count only whole, or with the endings of a noun. Olgani is mostly no Olga. */
const wholeWords = `герц гриль доц игорь июль июнь культ кэш мэр ноль нью ольга олгани принц пульс роль руль рэп стиль сэр цент цех цикл
цинк цирк циста цой=tsoy казань пермь тверь сталь дарья илья`

/** Names that keep their Latin letters in Cyrillic texts. */
const latinNames = `pdf html xml usb gps google gmail chrome photoshop firefox bluetooth iphone ipad outlook covid
isbn issn iban swift vin qr hdmi api sql php json url http https vpn nfc gsm lte led ssd hdd dvd png jpg jpeg gif svg mp
email ielts toefl python java linux ubuntu android instagram telegram viber skype zoom apple adobe arduino`
/** The same in capitals only: it and ip are words of their own. */
const latinShortForms = `ID IT AI HR IP HP LG TP USD EUR UZS RAM GPU BIOS VGA MBA KOH Fe Zn Mn Mg Hg Pb Ag Br`

export interface LoanWord {
  readonly cyrillic: string
  readonly latin?: string
}

const wordsOf = (text: string): LoanWord[] =>
  text
    .trim()
    .split(/\s+/)
    .filter(entry => entry !== '')
    .map(entry => {
      const [cyrillic = '', latin] = entry.split('=')
      return { cyrillic, latin }
    })

export const loanBeginnings = whenNeeded((): readonly LoanWord[] => wordsOf(beginnings))
export const wholeLoans = whenNeeded((): readonly LoanWord[] => wordsOf(wholeWords))
const keptWords: ReadonlySet<string> = new Set([...latinNames.split(/\s+/), ...latinShortForms.split(' ')])
/** Whether a word keeps its Latin letters everywhere. */
export const isKeptWord = (word: string): boolean => keptWords.has(word) || keptWords.has(word.toLowerCase())

const irregular = whenNeeded(() => {
  const words = new Map(
    [...loanBeginnings(), ...wholeLoans()].flatMap(({ cyrillic, latin }) =>
      latin ? [[cyrillic.replace(/ь$/, ''), latin] as const] : [],
    ),
  )
  return {
    words,
    longest: Math.max(0, ...[...words.keys()].map(word => word.length)),
    starts: new Set([...words.keys()].map(word => word.slice(0, 2))),
  }
})

/** The irregular Latin form with which a small Cyrillic word begins, and how many of its letters that takes. */
export function irregularLatin(small: string): { latin: string; length: number } | undefined {
  const { words, longest, starts } = irregular()
  if (!starts.has(small.slice(0, 2))) return
  for (let length = Math.min(longest, small.length); length > 1; length--) {
    const latin = words.get(small.slice(0, length))
    if (latin) return { latin, length: length + (small[length] === 'ь' ? 1 : 0) }
  }
}
