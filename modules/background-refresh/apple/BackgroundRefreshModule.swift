import ExpoModulesCore
import UIKit

public class BackgroundRefreshModule: Module {
  public func definition() -> ModuleDefinition {
    Name("BackgroundRefresh")

    AsyncFunction("isBlocked") { () -> Bool in
      return UIApplication.shared.backgroundRefreshStatus == .denied
    }.runOnQueue(.main)
  }
}
