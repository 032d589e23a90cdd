import { hydrateIcons } from '../shell/ui/icons'

hydrateIcons()
