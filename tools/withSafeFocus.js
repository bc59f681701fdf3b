// A field that opens the keyboard could end the app on Android: the system asks where the next field is, and React Native 0.85 looks for
// it among views that it may have replaced meanwhile. It has a switch against that, which is still off; from 0.87 on it needs none.
const { CodeGenerator, withMainApplication } = require('expo/config-plugins')

const flags = 'com.facebook.react.internal.featureflags'
const switchOn = `    ${flags}.ReactNativeFeatureFlags.dangerouslyForceOverride(
      object : ${flags}.ReactNativeFeatureFlagsProvider by ${flags}.ReactNativeFeatureFlagsOverrides_RNOSS_Stable_Android() {
        override fun fixFindShadowNodeByTagRaceCondition(): Boolean = true
      }
    )`

module.exports = (config) =>
  withMainApplication(config, (mod) => {
    const place = { src: mod.modResults.contents, anchor: /^ +loadReactNative\(this\)/, offset: 1 }
    mod.modResults.contents = CodeGenerator.mergeContents({ ...place, tag: 'safe-focus', newSrc: switchOn, comment: '//' }).contents
    return mod
  })
