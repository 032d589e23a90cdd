import { startPage } from '../shell/start/start-page'
import { hydrateIcons } from '../shell/ui/icons'

startPage({ dictionaries: [] })
hydrateIcons()
