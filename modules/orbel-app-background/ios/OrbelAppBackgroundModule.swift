import ExpoModulesCore
import UIKit

public final class OrbelAppBackgroundModule: Module {
  /** Accessed on the main queue only. */
  private var running: [String: UIBackgroundTaskIdentifier] = [:]

  public func definition() -> ModuleDefinition {
    Name("OrbelAppBackground")

    AsyncFunction("startBackgroundTask") { self.start("general") }.runOnQueue(.main)
    AsyncFunction("endBackgroundTask") { self.end("general") }.runOnQueue(.main)
    AsyncFunction("startDownloadBackgroundTask") { self.start("download") }.runOnQueue(.main)
    AsyncFunction("endDownloadBackgroundTask") { self.end("download") }.runOnQueue(.main)
    AsyncFunction("startAutomaticDownloadBackgroundTask") { self.start("automatic download") }.runOnQueue(.main)
    AsyncFunction("endAutomaticDownloadBackgroundTask") { self.end("automatic download") }.runOnQueue(.main)

    OnAppEntersBackground { keepEditionsOutOfBackup() }
  }

  private func start(_ name: String) {
    guard running[name] == nil else { return }
    // iOS kills the app if a background task has not ended when its time expires.
    running[name] = UIApplication.shared.beginBackgroundTask(withName: name) { self.end(name) }
  }

  private func end(_ name: String) {
    guard let task = running.removeValue(forKey: name) else { return }
    UIApplication.shared.endBackgroundTask(task)
  }
}

/** Excludes downloaded editions from device backups, because they can be downloaded again. */
private func keepEditionsOutOfBackup() {
  guard var folder = FileManager.default.urls(for: .documentDirectory, in: .userDomainMask).first else { return }
  folder.appendPathComponent("data")
  var values = URLResourceValues()
  values.isExcludedFromBackup = true
  // The folder doesn't exist before the first download.
  try? folder.setResourceValues(values)
}
