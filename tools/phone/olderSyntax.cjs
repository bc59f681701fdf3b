// Expo leaves classes and private fields as they are when it is told that Hermes will run them.
const expo = require('@expo/metro-config/babel-transformer')

module.exports = {
  ...expo,
  transform(file) {
    const customTransformOptions = { ...file.options.customTransformOptions, engine: undefined }
    return expo.transform({ ...file, options: { ...file.options, customTransformOptions } })
  },
}
