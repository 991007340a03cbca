const { withAppDelegate } = require('expo/config-plugins')

const START = /didFinishLaunchingWithOptions launchOptions: .*\n {2}\) -> Bool \{\n/

/** Keeps the folder of the database out of iCloud: it is large, and the account carries what the user did. */
module.exports = (config) =>
  withAppDelegate(config, (app) => {
    const { contents } = app.modResults
    if (!START.test(contents))
      throw new Error('The start of the iOS app has changed: adapt database-stays-here.js')
    app.modResults.contents = contents.replace(START, (start) => start + excludeDatabase)
    return app
  })

const excludeDatabase = `    if var databases = FileManager.default.urls(for: .documentDirectory, in: .userDomainMask).first {
      databases.appendPathComponent("SQLite", isDirectory: true)
      try? FileManager.default.createDirectory(at: databases, withIntermediateDirectories: true)
      var values = URLResourceValues()
      values.isExcludedFromBackup = true
      try? databases.setResourceValues(values)
    }

`
