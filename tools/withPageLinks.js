// A link in a partner's page leads out of it only if the system tells which app takes it. iOS and Android do so for these schemes
// alone: the app's own, and two that other apps take.
const { withAndroidManifest, withInfoPlist } = require('expo/config-plugins')

const others = ['mailto', 'tel']

const withSchemesOnIphones = (config) =>
  withInfoPlist(config, (mod) => {
    mod.modResults.LSApplicationQueriesSchemes = [...config.scheme, ...others]
    return mod
  })

/** An Android app always knows what it takes itself. */
const withSchemesOnAndroid = (config) =>
  withAndroidManifest(config, (mod) => {
    const [queries] = mod.modResults.manifest.queries
    const isOther = ({ data }) => others.includes(data?.[0].$['android:scheme'])
    const view = [{ $: { 'android:name': 'android.intent.action.VIEW' } }]
    const added = others.map((scheme) => ({ action: view, data: [{ $: { 'android:scheme': scheme } }] }))
    queries.intent = [...queries.intent.filter((intent) => !isOther(intent)), ...added]
    return mod
  })

module.exports = (config) => withSchemesOnAndroid(withSchemesOnIphones(config))
