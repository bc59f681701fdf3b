// Ruby 2.6, which macOS brings along, lacks a method that Expo uses: CocoaPods would leave out what reads codes in the camera's picture.
const { withPodfile } = require('expo/config-plugins')

const method = `Enumerable.define_method(:filter_map) { |&block| map(&block).select(&:itself) } unless [].respond_to?(:filter_map)\n`

module.exports = (config) =>
  withPodfile(config, (mod) => {
    if (!mod.modResults.contents.includes(method)) mod.modResults.contents = method + mod.modResults.contents
    return mod
  })
