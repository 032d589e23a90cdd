// Placed pictures. `name` is what readers take the stamp for.
import type { PictureMark } from '../../../screen/mark'
import type { MarkKind } from '../kind'
import { framed } from './framed'

export const picture = (name: string) =>
  ({
    ...framed,
    parts: ({ url, m }) => [{ picture: url, m }],
    annotation: () => ({ Subtype: 'Stamp', Name: name }),
  }) satisfies Partial<MarkKind<PictureMark>>
