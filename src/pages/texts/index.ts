// The texts of the home screen in Russian and English. A page in Uzbek doesn't load them.

import { home } from '../../shell/texts/dictionary/home'
import { phoneHome } from '../../shell/texts/dictionary/phone-home'
import { templateNames } from '../../shell/texts/dictionary/templates'
import { updates } from '../../shell/texts/dictionary/updates'
import { bringTexts } from '../../shell/texts/texts-script'
import { everywhere } from './everywhere'

bringTexts(...everywhere, phoneHome, updates, home, templateNames)
