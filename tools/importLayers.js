// The ESLint rule `layers/order`: a file imports from its own layer and from those below, never from above.
// Imports of types alone are free.
const path = require('node:path')

const root = path.resolve(__dirname, '..')
const locate = (file) => path.relative(root, file).replaceAll(path.sep, '/')

// The first entry that a path begins with decides.
const layers = [
  ['core-shim/types/', 1],
  ['core-shim/logs', 1],
  ['platform/', 1],
  ['ui-kit/', 1],
  ['wallet-core/', 2],
  ['core-shim/', 3],
  ['login-ui/', 3],
  ['src/navigation/Actions', 4],
  ['src/navigation/openScenes', 4],
  ['src/navigation/sceneKeys', 4],
  ['src/locales/', 4],
  ['src/helpers/', 4],
  ['src/theme/', 4],
  ['src/components/themed/', 4],
  ['src/state/', 4],
  ['src/assets/', 4],
  ['src/actions/', 5],
  ['src/components/', 5],
  ['src/scenes/', 6],
  ['src/services/', 7],
  ['src/navigation/', 7],
  ['src/', 8],
]
const layerOf = (file) => layers.find(([folder]) => file.startsWith(folder))?.[1] ?? 9

/** Says what is wrong with an import, or nothing. */
function complaint(from, to) {
  const layer = layerOf(from)
  const inside = (folder) => from.startsWith(folder)
  if (!/^(core-shim|login-ui|platform|src|ui-kit|wallet-core)\//.test(to)) return
  if (layerOf(to) > layer) return `${to} lies above ${from}`
  if (to.startsWith('wallet-core/') && !inside('wallet-core/') && !inside('core-shim/context/')) return 'only core-shim/context imports the wallet core'
  if (to.startsWith('core-shim/') && inside('login-ui/') && layerOf(to) > 1) return 'login-ui stands on platform, ui-kit and core-shim/types alone'
  if (to.startsWith('login-ui/') && !inside('login-ui/')) {
    if (layer < 5) return 'the login UI is used from actions and components up'
    if (!/^login-ui\/lib\/(index|locales\/strings)$/.test(to)) return 'the login UI is used through login-ui/lib/index; only its texts load earlier'
  }
}

const order = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const from = locate(context.filename)
    function check(node, source) {
      if (typeof source?.value !== 'string' || !source.value.startsWith('.')) return
      const to = locate(path.resolve(path.dirname(context.filename), source.value))
      const message = complaint(from, to)
      if (message != null) context.report({ node, message })
    }
    return {
      ImportDeclaration: (node) => node.importKind !== 'type' && check(node, node.source),
      ExportNamedDeclaration: (node) => node.exportKind !== 'type' && check(node, node.source),
      ExportAllDeclaration: (node) => node.exportKind !== 'type' && check(node, node.source),
      ImportExpression: (node) => check(node, node.source),
    }
  },
}

module.exports = { rules: { order } }
