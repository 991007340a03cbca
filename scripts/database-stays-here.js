const { withAppDelegate } = require('expo/config-plugins')

const START = /didFinishLaunchingWithOptions launchOptions: .*\n {2}\) -> Bool \{\n/

/**
 * Keeps the folder of the database out of iCloud: it is large, and the account carries what the user did. Photos that
 * only the database lists stay out with it, and so does the map, which the app unpacks again.
 */
module.exports = (config) =>
  withAppDelegate(config, (app) => {
    const { contents } = app.modResults
    if (!START.test(contents))
      throw new Error('The start of the iOS app has changed: adapt database-stays-here.js')
    app.modResults.contents = contents.replace(START, (start) => start + excludeDatabase)
    return app
  })

const excludeDatabase = `    for name in ["SQLite", "scans", "camera-recent", "maps"] {
      guard var folder = FileManager.default.urls(for: .documentDirectory, in: .userDomainMask).first else { break }
      folder.appendPathComponent(name, isDirectory: true)
      try? FileManager.default.createDirectory(at: folder, withIntermediateDirectories: true)
      var values = URLResourceValues()
      values.isExcludedFromBackup = true
      try? folder.setResourceValues(values)
    }

`
