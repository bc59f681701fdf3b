// Built with Xcode 27, an app whose window belongs to no scene ends at its start. The template's window belongs to none.
const { withAppDelegate, withInfoPlist } = require('expo/config-plugins')

/** Where the template makes the window and starts React Native in it. */
const oldStart = /#if os\(iOS\)[^#]*startReactNative[^#]*#endif\n/

const sceneDelegate = `
/// Starts React Native in the scene's window, and hands links to the app's delegate.
class SceneDelegate: UIResponder, UIWindowSceneDelegate {
  var window: UIWindow?

  private var app: AppDelegate? { UIApplication.shared.delegate as? AppDelegate }

  func scene(_ scene: UIScene, willConnectTo session: UISceneSession, options: UIScene.ConnectionOptions) {
    guard let windowScene = scene as? UIWindowScene else { return }
    let window = UIWindow(windowScene: windowScene)
    self.window = window
    app?.window = window // some of React Native asks the app for it

    // React Native reads from here which link opened the app
    var launchOptions: [UIApplication.LaunchOptionsKey: Any] = [:]
    if let url = options.urlContexts.first?.url {
      launchOptions[.url] = url
    }
    if let activity = options.userActivities.first {
      launchOptions[.userActivityDictionary] = [
        UIApplication.LaunchOptionsKey.userActivityType.rawValue: activity.activityType,
        "UIApplicationLaunchOptionsUserActivityKey": activity,
      ] as [String: Any]
    }
    app?.reactNativeFactory?.startReactNative(withModuleName: "main", in: window, launchOptions: launchOptions)
  }

  func scene(_ scene: UIScene, openURLContexts contexts: Set<UIOpenURLContext>) {
    for context in contexts {
      _ = app?.application(UIApplication.shared, open: context.url)
    }
  }

  func scene(_ scene: UIScene, continue userActivity: NSUserActivity) {
    _ = app?.application(UIApplication.shared, continue: userActivity, restorationHandler: { _ in })
  }
}
`

const withSceneDelegate = (config) =>
  withAppDelegate(config, (mod) => {
    const { contents } = mod.modResults
    if (contents.includes(sceneDelegate)) return mod
    if (!oldStart.test(contents)) throw new Error('The template starts React Native in another way')
    mod.modResults.contents = contents.replace(oldStart, '') + sceneDelegate
    return mod
  })

const withSceneManifest = (config) =>
  withInfoPlist(config, (mod) => {
    mod.modResults.UIApplicationSceneManifest = {
      UIApplicationSupportsMultipleScenes: false,
      UISceneConfigurations: {
        UIWindowSceneSessionRoleApplication: [
          { UISceneConfigurationName: 'Default Configuration', UISceneDelegateClassName: '$(PRODUCT_MODULE_NAME).SceneDelegate' },
        ],
      },
    }
    return mod
  })

module.exports = (config) => withSceneManifest(withSceneDelegate(config))
