// A double click on what has no text opens what there is to change or to see of it.
import type { Stage } from '../stage/stage'
import { editChart } from './charts/chart-commands'
import { playMedia } from './media/media-commands'
import { editPicture } from './pictures/picture-commands'

export function startOpeningElements(stage: Stage): void {
  stage.hooks.openElement = el => {
    if (el.type === 'media') void playMedia(stage, el)
    else if (stage.hooks.readOnly()) return
    else if (el.type === 'chart') void editChart(stage, el)
    else if (el.type === 'image') void editPicture(stage, el)
  }
}
