// Where blocks are written: the paragraphs and tables of a story so far, and the list item that they belong to.
import type { Story } from '../story'
import type { ListItem } from './lists'

export interface Flow {
  readonly story: Story
  readonly out: string[]
  readonly item?: ListItem
}

/** An empty line, such as must stand between tables that would else become one. */
export const EMPTY = '<w:p><w:pPr><w:spacing w:before="0" w:after="0"/></w:pPr></w:p>'

export const endsWithTable = ({ out }: Flow): boolean => out.at(-1)?.endsWith('</w:tbl>') ?? false

/** The content of a cell, a note or a whole part: at least one paragraph, and a table never comes last. */
export function writeStory(story: Story): string[] {
  const flow: Flow = { story, out: [] }
  story.draft.walk(flow, story.root)
  if (flow.out.length === 0 || endsWithTable(flow)) flow.out.push(EMPTY)
  return flow.out
}
