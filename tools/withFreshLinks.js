// Android ends an idle app but keeps it among the recent ones. When it starts the app anew, React Native would follow the link that
// opened it first once more, and never hear of the one just pressed.
const { CodeGenerator, withMainActivity } = require('expo/config-plugins')

const forgetOldLink =
  '    if (savedInstanceState != null || intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0) intent.data = null'

const keepNewLink = `  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`

/** Adds lines once, however often the project is generated. */
const insert = (src, tag, newSrc, anchor, offset) => CodeGenerator.mergeContents({ src, tag, newSrc, anchor, offset, comment: '//' }).contents

module.exports = (config) =>
  withMainActivity(config, (mod) => {
    const forgetting = insert(mod.modResults.contents, 'forget-old-link', forgetOldLink, /^ +super\.onCreate\(/, 0)
    mod.modResults.contents = insert(forgetting, 'keep-new-link', keepNewLink, /^class MainActivity\b/, 1)
    return mod
  })
