// The texts of the home screen in Russian and English. A page in Uzbek doesn't load them.

import { files } from '../../shell/texts/dictionary/files'
import { frame } from '../../shell/texts/dictionary/frame'
import { home } from '../../shell/texts/dictionary/home'
import { outside } from '../../shell/texts/dictionary/outside'
import { phone } from '../../shell/texts/dictionary/phone'
import { phoneHome } from '../../shell/texts/dictionary/phone-home'
import { platform } from '../../shell/texts/dictionary/platform'
import { safety } from '../../shell/texts/dictionary/safety'
import { shared } from '../../shell/texts/dictionary/shared'
import { templateNames } from '../../shell/texts/dictionary/templates'
import { updates } from '../../shell/texts/dictionary/updates'
import { bringTexts } from '../../shell/texts/texts-script'

bringTexts(shared, safety, frame, phone, phoneHome, platform, outside, updates, home, templateNames, files)
