const { existsSync } = require('node:fs')
const { join } = require('node:path')

const googleServicesFile = join(__dirname, 'google-services.json')

/** What app.json says, and the key file of Android's push messages where there is one. */
module.exports = ({ config }) => (existsSync(googleServicesFile) ? { ...config, android: { ...config.android, googleServicesFile } } : config)
