// The history of releases, for the About box.
import { changelog } from '../../platform/release-notes/changelog'
import { publish } from '../../shell/base/publish'

publish({ CHANGELOG: changelog })
