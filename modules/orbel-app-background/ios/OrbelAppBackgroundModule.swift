import ExpoModulesCore
import UIKit

public final class OrbelAppBackgroundModule: Module {
  /** Read and written on the main queue only. */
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
    // The system ends the whole application when a task isn't given back in time.
    running[name] = UIApplication.shared.beginBackgroundTask(withName: name) { self.end(name) }
  }

  private func end(_ name: String) {
    guard let task = running.removeValue(forKey: name) else { return }
    UIApplication.shared.endBackgroundTask(task)
  }
}

/** The publisher has them all; a backup of the device would only grow by them. */
private func keepEditionsOutOfBackup() {
  guard var folder = FileManager.default.urls(for: .documentDirectory, in: .userDomainMask).first else { return }
  folder.appendPathComponent("data")
  var values = URLResourceValues()
  values.isExcludedFromBackup = true
  // Before the first download there is no such folder.
  try? folder.setResourceValues(values)
}
