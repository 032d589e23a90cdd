// What the frame needs from the rooms above it: the save formats, the recent files and the way to open one.
// The page's entry connects them; without them the frame leaves out what it cannot know.

/** The kinds of documents; the PDF screen saves no format of its own. */
export type Kind = 'doc' | 'sheet' | 'slides' | 'pdf'

export interface SaveFormat {
  /** Uzbek source texts. */
  name: string
  apps: string
  /** Main extension without its dot. */
  ext: string
  img: string
}

export interface RecentFile {
  id: string
  type: Kind
  name?: string
  /** In ms. */
  updated?: number
  /** The file lacks changes that the document holds. */
  isAhead?: boolean
  /** Its file is damaged. */
  isDamaged?: boolean
}

export interface FrameServices {
  formats?: Readonly<Partial<Record<Kind, SaveFormat>>>
  /** The documents of this computer, newest first. */
  recentFiles?: () => Promise<readonly RecentFile[]>
  /** Goes to the document's page; on an editor, after unsaved work is stored. */
  openRecent?: (file: RecentFile) => void
}

let services: FrameServices = {}

export function connectFrame(given: FrameServices): void {
  services = given
}

export const frameServices = (): FrameServices => services

/** The save format of this screen's editor. */
export function saveFormat(): SaveFormat | undefined {
  const kinds = ['doc', 'sheet', 'slides'] as const
  const kind = kinds.find(name => document.body.classList.contains(`theme-${name}`))
  return kind && services.formats?.[kind]
}
