// What a part of the new package can ask for while it is written: the ids by which it names others, and a place
// for what stood in the middle of the text.

export interface Story {
  relate(type: string, target: string, external?: boolean): string
  /** A note becomes part of the notes; gives its mark in the text. */
  note(kind: 'footnote' | 'endnote', source: Element): string
  /** The headers and footers that a section holds become parts; gives what names them. */
  headers(section: Element): string
  /** The id of a picture by its name in the file. */
  picture(name: string): string | undefined
}
