// The library and the fonts that write PDF files, for tests without a page.
import { readFileSync } from 'node:fs'
import * as writer from '@cantoo/pdf-lib'
import { unpacked } from '../../tools/make/pdf-data'
import { publish } from '../shell/base/publish'

export function publishWriter(): void {
  const files = ['latin', 'cyrillic', 'cyrillic-ext'].map(subset => [
    `arimo-${subset}.ttf`,
    unpacked(readFileSync(`node_modules/@fontsource/arimo/files/arimo-${subset}-400-normal.woff`)).toString(
      'base64',
    ),
  ])
  publish({ KelvaraPdfWriter: writer, kelvaraPdfData: Object.fromEntries(files) })
}
