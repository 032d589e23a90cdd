// Parts of the same form in every file: settings, fonts, and what the file says of itself.
import { TWIPS_PER_POINT } from '../../../../office/units'
import { XML_DECLARATION, xmlText } from '../../../../office/xml-text'
import { part, v } from '../../markup'

export interface SettingsParts {
  readonly track: boolean
  /** In points. */
  readonly tabStop?: number
  readonly footnotes: boolean
  readonly endnotes: boolean
  /** Pages with even numbers have headers of their own. */
  readonly evenAndOdd: boolean
  /** How programs of other versions are to lay the text out, as the file had it. */
  readonly compatibility?: string | undefined
}

/** In twips. */
const DEFAULT_TAB_STOP = 708

export function settingsXml({
  track,
  tabStop,
  footnotes,
  endnotes,
  evenAndOdd,
  compatibility,
}: SettingsParts): string {
  const separators = (name: string) =>
    `<w:${name}Pr><w:${name} w:id="-1"/><w:${name} w:id="0"/></w:${name}Pr>`
  const usual = Object.entries({
    compatibilityMode: 15,
    overrideTableStyleFontSizeAndJustification: 1,
    enableOpenTypeFeatures: 1,
    doNotFlipMirrorIndents: 1,
  }).map(
    ([name, value]) =>
      `<w:compatSetting w:name="${name}" w:uri="http://schemas.microsoft.com/office/word" w:val="${value}"/>`,
  )
  return part(
    'w:settings',
    '<w:zoom w:percent="100"/>' +
      (track ? '<w:trackRevisions/>' : '') +
      v('defaultTabStop', tabStop ? Math.round(tabStop * TWIPS_PER_POINT) : DEFAULT_TAB_STOP) +
      (evenAndOdd ? '<w:evenAndOddHeaders/>' : '') +
      v('characterSpacingControl', 'doNotCompress') +
      (footnotes ? separators('footnote') : '') +
      (endnotes ? separators('endnote') : '') +
      // A line that ends with a break isn't stretched to the margin.
      (compatibility ?? `<w:compat><w:doNotExpandShiftReturn/>${usual.join('')}</w:compat>`),
    ['w'],
  )
}

export const fontTableXml = (names: Iterable<string>): string =>
  part('w:fonts', [...names].map(name => `<w:font w:name="${xmlText(name)}"/>`).join(''), ['w'])

export const corePropertiesXml = (properties: Readonly<Record<string, string>>, now: string): string =>
  `${XML_DECLARATION}<cp:coreProperties xmlns:cp="http://schemas.openxmlformats.org/package/2006/metadata/core-properties" ` +
  'xmlns:dc="http://purl.org/dc/elements/1.1/" xmlns:dcterms="http://purl.org/dc/terms/" ' +
  'xmlns:dcmitype="http://purl.org/dc/dcmitype/" xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance">' +
  Object.entries(properties)
    .map(([name, text]) => `<${name}>${xmlText(text)}</${name}>`)
    .join('') +
  ['created', 'modified']
    .map(name => `<dcterms:${name} xsi:type="dcterms:W3CDTF">${now}</dcterms:${name}>`)
    .join('') +
  '</cp:coreProperties>'

export const appPropertiesXml = (application: string): string =>
  `${XML_DECLARATION}<Properties xmlns="http://schemas.openxmlformats.org/officeDocument/2006/extended-properties">` +
  `<Application>${xmlText(application)}</Application><DocSecurity>0</DocSecurity><AppVersion>1.0000</AppVersion></Properties>`
