// Lists: the definitions stand first, then the lists that use them.
import { xmlText } from '../../office/xml-text'
import { v } from '../docx/markup'
import { NUMBER_FORMATS } from '../number-formats'
import { children, own, write } from './markup'
import type { Story } from './story'

/**
 * Definitions are joined ahead of the lists, the order the WordprocessingML schema sets for
 * abstractNum and num. A list names its definition by id, so both ids pass through unchanged.
 */
export function numberingXml(story: Story, lists: Element): string {
  const definitions = children(lists, 'listDef').map(
    definition =>
      `<w:abstractNum w:abstractNumId="${xmlText(own(definition, 'listDefId') ?? '')}">` +
      `${children(definition, 'lvl')
        .map(level => levelXml(story, level))
        .join('')}</w:abstractNum>`,
  )
  const uses = children(lists, 'list').map(list => {
    // An override can carry a new start, whole levels or both. The start has to precede the levels
    // in the schema, and one without a value counts from 1.
    const overrides = children(list, 'lvlOverride').map(override => {
      const [start] = children(override, 'startOverride')
      const levels = children(override, 'lvl').map(level => levelXml(story, level))
      return (
        `<w:lvlOverride w:ilvl="${xmlText(own(override, 'ilvl') ?? '0')}">` +
        `${start ? v('startOverride', xmlText(own(start, 'val') ?? '1')) : ''}${levels.join('')}</w:lvlOverride>`
      )
    })
    const [definition] = children(list, 'ilst')
    return (
      `<w:num w:numId="${xmlText(own(list, 'ilfo') ?? '')}">` +
      `${v('abstractNumId', xmlText(own(definition, 'val') ?? ''))}${overrides.join('')}</w:num>`
    )
  })
  return definitions.join('') + uses.join('')
}

function levelXml(story: Story, level: Element): string {
  const [format] = children(level, 'nfc')
  // A format code that the table lacks becomes decimal, so every level gets a numFmt.
  const number = `<w:numFmt w:val="${NUMBER_FORMATS.get(Number(own(format, 'val') ?? 0)) ?? 'decimal'}"/>`
  const rest = ['start', 'pStyle', 'lvlText', 'lvlJc', 'pPr', 'rPr'].map(name =>
    write(story, children(level, name)),
  )
  // The schema wants numFmt right behind start, so start is taken off the front. The names listed
  // above stand in schema order too, and must stay so.
  const [start = '', ...others] = rest
  return `<w:lvl w:ilvl="${xmlText(own(level, 'ilvl') ?? '0')}">${start}${number}${others.join('')}</w:lvl>`
}
