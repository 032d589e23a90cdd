// What every file says of itself.
import { XML_DECLARATION, xmlText } from '../../../../office/xml-text'

/**
 * Builds the XML of the two property parts of an Office package as plain strings, with no state
 * between calls. In both builders the keys of the record become element names just as they are,
 * and only the values pass through `xmlText`. Keys for the core part therefore need a prefix
 * declared on its root, such as `dc:title`. Dates go in unchanged, so callers pass them already in
 * W3CDTF form.
 */
export const CORE_PROPERTIES =
  'http://schemas.openxmlformats.org/package/2006/relationships/metadata/core-properties'

/** Dates have a form of their own: when the document was made and when it was changed. */
export const corePropertiesXml = (
  properties: Readonly<Record<string, string>>,
  modified: string,
  created = modified,
): string =>
  `${XML_DECLARATION}<cp:coreProperties xmlns:cp="http://schemas.openxmlformats.org/package/2006/metadata/core-properties" ` +
  'xmlns:dc="http://purl.org/dc/elements/1.1/" xmlns:dcterms="http://purl.org/dc/terms/" ' +
  'xmlns:dcmitype="http://purl.org/dc/dcmitype/" xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance">' +
  Object.entries(properties)
    .map(([name, text]) => `<${name}>${xmlText(text)}</${name}>`)
    .join('') +
  Object.entries({ created, modified })
    .map(([name, date]) => `<dcterms:${name} xsi:type="dcterms:W3CDTF">${date}</dcterms:${name}>`)
    .join('') +
  '</cp:coreProperties>'

/**
 * Keys of `owners` take no prefix, since the root sets a default namespace: `{ Company: 'Abc' }`
 * gives `<Company>Abc</Company>` between DocSecurity and AppVersion. An empty record adds nothing.
 */
export const appPropertiesXml = (application: string, owners: Readonly<Record<string, string>>): string =>
  `${XML_DECLARATION}<Properties xmlns="http://schemas.openxmlformats.org/officeDocument/2006/extended-properties">` +
  `<Application>${xmlText(application)}</Application><DocSecurity>0</DocSecurity>` +
  Object.entries(owners)
    .map(([name, text]) => `<${name}>${xmlText(text)}</${name}>`)
    .join('') +
  '<AppVersion>1.0000</AppVersion></Properties>'
