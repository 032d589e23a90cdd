// The tools by name: what each does with the pointer, and what the user is told to do.
import { _t } from '../../../shell/texts/translate'

export type Tool =
  | 'select'
  | 'highlight'
  | 'underline'
  | 'strike'
  | 'note'
  | 'ink'
  | 'text'
  | 'check'
  | 'cross'
  | 'date'
  | 'place'
  | 'white'
  | 'redact'

interface ToolFacts {
  /** It draws, or places something with a tap. Others leave the pointer to the text. */
  hand?: 'draw' | 'place'
  hint?: (isPhone: boolean) => string
}

export const TOOLS: Readonly<Record<Tool, ToolFacts>> = {
  select: {},
  highlight: {
    hint: isPhone =>
      isPhone
        ? _t('Matnni barmoq bilan uzoq bosib belgilang — rang bilan ajratiladi')
        : _t('Matnni sichqoncha bilan belgilang — rang bilan ajratiladi'),
  },
  underline: {
    hint: isPhone =>
      isPhone
        ? _t('Matnni barmoq bilan uzoq bosib belgilang — tagiga chiziladi')
        : _t('Matnni sichqoncha bilan belgilang — tagiga chiziladi'),
  },
  strike: {
    hint: isPhone =>
      isPhone
        ? _t('Matnni barmoq bilan uzoq bosib belgilang — ustidan chiziladi')
        : _t('Matnni sichqoncha bilan belgilang — ustidan chiziladi'),
  },
  note: { hand: 'place', hint: () => _t('Izoh qoʻyiladigan joyga bosing') },
  ink: { hand: 'draw', hint: () => _t('Sahifada chizing. Tugatgach — «Tayyor»') },
  text: { hand: 'place', hint: () => _t('Matn yoziladigan joyga bosing') },
  check: { hand: 'place', hint: () => _t('Belgi qoʻyiladigan joyga bosing') },
  cross: { hand: 'place', hint: () => _t('Belgi qoʻyiladigan joyga bosing') },
  date: { hand: 'place', hint: () => _t('Sana qoʻyiladigan joyga bosing') },
  place: { hand: 'place', hint: () => _t('Qoʻyiladigan joyga bosing') },
  white: { hand: 'draw', hint: () => _t('Yopiladigan joyni sichqoncha yoki barmoq bilan belgilang') },
  redact: {
    hand: 'draw',
    hint: () => _t('Butunlay oʻchiriladigan joyni belgilang — keyin «Belgilanganlarni oʻchirish»'),
  },
}

export const marksText = (tool: Tool): tool is 'highlight' | 'underline' | 'strike' =>
  tool === 'highlight' || tool === 'underline' || tool === 'strike'
