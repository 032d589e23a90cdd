// What a file says about itself.
import { XML_DECLARATION, xmlText } from '../../../ooxml/xml-text'
import type { Deck } from '../../../slides/model/deck/types'
import { CORE_PART, CUSTOM_PART, categoryOf, marksOf, PROPERTY } from '../marks'
import type { Draft } from './page'

export interface Properties {
  title?: string
  author?: string
}

const FORMATS = 'http://schemas.openxmlformats.org'
const VALUES = `xmlns:vt="${FORMATS}/officeDocument/2006/docPropsVTypes"`
const APP_PART = 'docProps/app.xml'

export function addProperties({ file, deck }: Draft, { title, author }: Properties): void {
  const now = `${new Date().toISOString().slice(0, 19)}Z`
  const date = (name: string) => `<dcterms:${name} xsi:type="dcterms:W3CDTF">${now}</dcterms:${name}>`
  const core = [
    `${XML_DECLARATION}<cp:coreProperties xmlns:cp="${FORMATS}/package/2006/metadata/core-properties"`,
    ' xmlns:dc="http://purl.org/dc/elements/1.1/" xmlns:dcterms="http://purl.org/dc/terms/"',
    ' xmlns:dcmitype="http://purl.org/dc/dcmitype/" xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance">',
    `<dc:title>${xmlText(title || 'Taqdimot')}</dc:title><dc:creator>${xmlText(author || 'Kelvara')}</dc:creator>`,
    `<cp:category>${xmlText(categoryOf(deck))}</cp:category>${date('created')}${date('modified')}</cp:coreProperties>`,
  ]
  file.relate('', `${FORMATS}/package/2006/relationships/metadata/core-properties`, CORE_PART)
  file.add(CORE_PART, core.join(''), 'application/vnd.openxmlformats-package.core-properties+xml')

  const counts = {
    Slides: deck.slides.length,
    Notes: deck.slides.filter(slide => slide.notes.trim()).length,
    HiddenSlides: deck.slides.filter(slide => slide.hidden).length,
  }
  const app = [
    `${XML_DECLARATION}<Properties xmlns="${FORMATS}/officeDocument/2006/extended-properties" ${VALUES}>`,
    `<Application>Kelvara</Application><PresentationFormat>${formatOf(deck)}</PresentationFormat>`,
    ...Object.entries(counts).map(([name, count]) => `<${name}>${count}</${name}>`),
    '</Properties>',
  ]
  file.relate('', 'extended-properties', APP_PART)
  file.add(APP_PART, app.join(''), 'application/vnd.openxmlformats-officedocument.extended-properties+xml')

  const marks = marksOf(deck)
  if (!marks) return
  const custom = [
    `${XML_DECLARATION}<Properties xmlns="${FORMATS}/officeDocument/2006/custom-properties" ${VALUES}>`,
    `<property fmtid="{D5CDD505-2E9C-101B-9397-08002B2CF9AE}" pid="2" name="${PROPERTY}">`,
    `<vt:lpwstr>${xmlText(marks)}</vt:lpwstr></property></Properties>`,
  ]
  file.relate('', 'custom-properties', CUSTOM_PART)
  file.add(
    CUSTOM_PART,
    custom.join(''),
    'application/vnd.openxmlformats-officedocument.custom-properties+xml',
  )
}

const formatOf = ({ size }: Deck): string =>
  size === '4:3' ? 'On-screen Show (4:3)' : size === '16:9' ? 'Widescreen' : 'Custom'
