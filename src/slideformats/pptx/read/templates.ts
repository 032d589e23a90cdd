// Themes, masters and layouts. Many slides share them, so each is read once.

import type { ColorScheme } from '../../../office/colors/drawing-colors'
import { readTheme } from '../../../office/colors/theme'
import {
  type OfficePackage,
  type Relationships,
  relatedPart,
  relationshipsOf,
} from '../../../office/package/package'
import { plainPart } from '../../../office/package/plain-parts'
import type { XmlElement } from '../../../office/plain-tree'
import { deep, find, kid, kids } from '../../../office/xml'
import type { Page, Template, ThemeStyles } from './page'

export interface Templates {
  /** The layout of a slide with its master; undefined when the slide names none. */
  layoutOf(slide: string): Template | undefined
  /** The looks of a page that has no master. */
  readonly plain: ThemeStyles
}

export function readTemplates(office: OfficePackage, presentation: string): Templates {
  const themes = new Map<string, ThemeStyles>()
  const themeOf = (part: string | undefined): ThemeStyles => {
    const name = part ?? ''
    const theme = themes.get(name) ?? readStyles(office, name)
    themes.set(name, theme)
    return theme
  }
  const plain = themeOf(relatedPart(relationshipsOf(office, presentation), 'theme'))

  const masters = new Map<string, Template | undefined>()
  const masterOf = (part: string): Template | undefined => {
    if (!masters.has(part)) {
      const links = relationshipsOf(office, part)
      const root = plainPart(office, part)
      const theme = relatedPart(links, 'theme')
      masters.set(
        part,
        root && {
          part,
          root,
          links,
          places: placesOf(root),
          theme: withNames(theme ? themeOf(theme) : plain, find(root, 'p:clrMap')),
        },
      )
    }
    return masters.get(part)
  }

  const layouts = new Map<string, Template | undefined>()
  return {
    plain,
    layoutOf(slide) {
      const part = relatedPart(relationshipsOf(office, slide), 'slideLayout')
      if (part === undefined) return undefined
      if (!layouts.has(part)) {
        const links = relationshipsOf(office, part)
        const root = plainPart(office, part)
        const master = masterOf(relatedPart(links, 'slideMaster') ?? '')
        layouts.set(
          part,
          root && {
            part,
            root,
            links,
            places: placesOf(root),
            master,
            theme: withNames(master?.theme ?? plain, find(root, 'a:overrideClrMapping')),
          },
        )
      }
      return layouts.get(part)
    },
  }
}

const placesOf = (root: XmlElement): XmlElement[] =>
  deep(root, 'p:sp')
    .concat(deep(root, 'p:pic'))
    .filter(shape => find(shape, 'p:ph'))

/** A page may mean other colours of the theme by "dark" and "light" than the usual ones. */
export const namesIn = (map: XmlElement | undefined): ColorScheme['names'] =>
  map && new Map([...map.attributes].map(({ name, value }) => [name, value]))

function withNames(theme: ThemeStyles, map: XmlElement | undefined): ThemeStyles {
  const names = namesIn(map)
  return names ? { ...theme, colors: { ...theme.colors, names } } : theme
}

function readStyles(office: OfficePackage, part: string): ThemeStyles {
  const root = part ? plainPart(office, part) : undefined
  const { colors, majorFont = 'Calibri Light', minorFont = 'Calibri' } = readTheme(root)
  const formats = find(root, 'a:fmtScheme')
  const scheme: ColorScheme = { colors }
  return {
    majorFont,
    minorFont,
    colors: scheme,
    links: relationshipsOf(office, part),
    fills: kids(kid(formats, 'a:fillStyleLst')),
    lines: kids(kid(formats, 'a:lnStyleLst')),
    grounds: kids(kid(formats, 'a:bgFillStyleLst')),
  }
}

/** The places of the templates that a slide's place takes after: the layout's first, then the master's. */
export function ancestorsOf(place: XmlElement | undefined, template: Template | undefined): XmlElement[] {
  if (!place) return []
  const found: XmlElement[] = []
  for (let [from, own] = [template, place]; from; from = from.master) {
    const match = matchIn(from, own, !from.master)
    if (!match) continue
    found.push(match)
    own = find(match, 'p:ph') ?? own
  }
  return found
}

/** What the ids in a shape or place lead to: those of its own part, whoever takes after it. */
export function linksAt(shape: XmlElement | undefined, { links, template }: Page): Relationships {
  for (let from = template; from && shape; from = from.master)
    if (from.places.includes(shape)) return from.links
  return links
}

const BASE_TYPES = new Map([
  ['ctrTitle', 'title'],
  ['subTitle', 'body'],
  ['obj', 'body'],
])
export const placeType = (place: XmlElement): string => place.getAttribute('type') || 'obj'
const baseType = (type: string): string => BASE_TYPES.get(type) ?? type

/** Layouts number their places; masters have one for each kind, and one for everything that may stand in a text. */
function matchIn({ places }: Template, place: XmlElement, isMaster: boolean): XmlElement | undefined {
  const type = placeType(place)
  const index = place.getAttribute('idx') ?? '0'
  const all = places.map(shape => ({ shape, own: find(shape, 'p:ph') as XmlElement }))
  const byIndex = isMaster
    ? undefined
    : all.find(({ own }) => (own.getAttribute('idx') ?? '0') === index && sameKind(placeType(own), type))
  const byType = byIndex ?? all.find(({ own }) => placeType(own) === type)
  const byBase = byType ?? all.find(({ own }) => baseType(placeType(own)) === baseType(type))
  const small = /^(?:dt|ftr|sldNum|hdr|sldImg)$/.test(type)
  return (
    byBase ?? (isMaster && !small ? all.find(({ own }) => baseType(placeType(own)) === 'body') : undefined)
  )?.shape
}

const isTitle = (type: string): boolean => baseType(type) === 'title'
const sameKind = (one: string, other: string): boolean => isTitle(one) === isTitle(other)
