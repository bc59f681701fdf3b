// The project's own settings, changed for an engine that is older than the phones'.
const project = require('../../metro.config')

module.exports = {
  ...project,
  transformer: { ...project.transformer, babelTransformerPath: require.resolve('./olderSyntax.cjs') },
  resolver: {
    ...project.resolver,
    // Worklets without its native part, as its authors set it up for Jest: all of it runs on the app's own thread
    resolveRequest(context, name, platform) {
      const isWorklets = name.includes('react-native-worklets') || context.originModulePath.includes('react-native-worklets')
      return project.resolver.resolveRequest(isWorklets ? { ...context, preferNativePlatform: false } : context, name, platform)
    },
  },
}
