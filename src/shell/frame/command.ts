// What an editor can do. One record holds all that is known of a command: ribbon, tips, menus, the list of keys and
// the phone's bars are drawn from it, and whoever wants it done runs it by its name.
//
// Texts are written in Uzbek and translated when they are shown.
import type { MenuItem } from '../ui/menu'

/** What a command may need to know of the press that ran it. */
export interface Press {
  /** The pressed control: menus open under it. */
  anchor?: Element | null
  /** The value of the pressed control, its `data-value`. */
  value?: string
}

export type Run<Context> = (context: Context, press: Press) => unknown

/** Where keys are heard. What the browser does by itself, such as copying, is only shown. */
export type KeyPlace = 'document' | 'page' | 'browser'

interface Description<Context> {
  /** What it does: the tip of its button, its row in menus and in the list of keys. */
  label: string
  /** What its button says, where that differs. A line break makes the second line of a big button. */
  short?: string
  /** Explains more than the label, in the tip of its button. */
  tip?: string
  /** Name of an icon, or markup made by `svgIcon` for an icon of the screen's own. */
  icon?: string
  /** A letter in its own style that says it all, as B, I and U do. */
  letter?: { text: string; style: string }
  /** Colour of the bar under the icon at first; `showColour` changes it. */
  swatch?: string

  /** As "Ctrl+Shift+L". Tips and menus name the first of several, the list of keys names all. */
  keys?: string | readonly string[]
  /** These work as well, and nobody is told. */
  alsoKeys?: readonly string[]
  /** "document" when absent: while the document has the focus. "page" is everywhere. */
  keysIn?: KeyPlace
  /** Its keys are heard only then; otherwise they are left to the text, as Delete is. */
  keysWhen?(context: Context): boolean

  /** Whether it holds for the selection, or is switched on: its button shows it. */
  on?(context: Context): boolean | 'mixed'
  /** Whether it has anything to do now: its buttons are grey while it hasn't. */
  ready?(context: Context): boolean
  /** It needs no open document: it also works where none could be opened. */
  withoutDocument?: true
  /** It leaves the document as it is: it also works in a document that is open for reading only. */
  inReadOnly?: true
  /** It acts on the text that is being typed beside the document. Every other command finds that text taken over. */
  duringEdit?: true
}

/** A command does something, or opens a menu. */
export type Command<Context> = Description<Context> &
  (
    | {
        run: Run<Context>
        /** It opens a menu or a palette of its own: its button has a caret. */
        opensMenu?: true
        menu?: undefined
      }
    | { menu(context: Context): readonly MenuEntry[]; run?: undefined; opensMenu?: undefined }
  )

/** The name of a command, a line, or a row of the menu's own. A command may stand under another label. */
export type MenuEntry = string | { cmd: string; label: string } | MenuItem

export type CommandTable<Context> = Readonly<Record<string, Command<Context>>>
