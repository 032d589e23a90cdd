// The library that changes and writes PDF files.
import * as writer from '@cantoo/pdf-lib'
import { publish } from '../../shell/base/publish'

publish({ KelvaraPdfWriter: writer })
