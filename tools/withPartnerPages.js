// Puts the pages of those partners into both native projects whose plug-ins open them from the app itself. Our own page stands for each.
const { withDangerousMod, withXcodeProject } = require('expo/config-plugins')
const { cpSync } = require('node:fs')
const { join } = require('node:path')

const folders = ['co.zirududozu.simplex', 'co.zirududozu.wyre', 'com.bity']

const withCopies = (config, platform, place) =>
  withDangerousMod(config, [
    platform,
    (mod) => {
      const { platformProjectRoot, projectRoot } = mod.modRequest
      for (const folder of folders) cpSync(join(projectRoot, 'servers/partner/index.html'), join(platformProjectRoot, place, folder, 'index.html'))
      return mod
    },
  ])

/** Xcode ships only what its project lists. */
const withFolderInXcode = (config) =>
  withXcodeProject(config, (mod) => {
    const project = mod.modResults
    const { mainGroup } = project.getFirstProject().firstProject
    const added = project.addResourceFile('plugins', { lastKnownFileType: 'folder', target: project.getFirstTarget().uuid }, mainGroup)
    // or it would say "undefined", and Xcode would take that for the type
    if (added) delete project.pbxFileReferenceSection()[added.fileRef].explicitFileType
    return mod
  })

module.exports = (config) => withFolderInXcode(withCopies(withCopies(config, 'android', 'app/src/main/assets/plugins'), 'ios', 'plugins'))
module.exports.folders = folders
