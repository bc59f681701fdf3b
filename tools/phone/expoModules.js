// Stand-ins for the native modules of Expo's packages. Files and secrets live in memory.

class EventEmitter {
  addListener(event, listener) {
    this.listeners ??= {}
    this.listeners[event] ??= new Set()
    this.listeners[event].add(listener)
    return { remove: () => this.removeListener(event, listener) }
  }
  removeListener(event, listener) {
    this.listeners?.[event]?.delete(listener)
  }
  removeAllListeners(event) {
    this.listeners?.[event]?.clear()
  }
  emit(event, ...details) {
    this.listeners?.[event]?.forEach((listener) => listener(...details))
  }
  listenerCount(event) {
    return this.listeners?.[event]?.size ?? 0
  }
}
class SharedObject extends EventEmitter {
  release() {}
}

// --- files: an address leads to a file's text; a folder's leads to null

const files = new Map([
  ['file:///documents/', null],
  ['file:///cache/', null],
])

class Entry extends SharedObject {
  validatePath() {}
  get exists() {
    return files.has(this.uri)
  }
  get folder() {
    return this.uri.replace(/[^/]*\/?$/, '')
  }
  delete() {
    if (!this.exists) throw new Error(`nothing to delete at ${this.uri}`)
    files.delete(this.uri)
    if (this.uri.endsWith('/')) Array.from(files.keys()).forEach((uri) => uri.startsWith(this.uri) && files.delete(uri))
  }
  /** As strict as a phone: folders don't come by themselves, and nothing is replaced unasked. */
  put(content, mayReplace) {
    if (!files.has(this.folder)) throw new Error(`no folder for ${this.uri}`)
    if (this.exists && !mayReplace) throw new Error(`${this.uri} exists already`)
    files.set(this.uri, content)
  }
}

class File extends Entry {
  constructor(uri) {
    super()
    this.uri = uri
  }
  get size() {
    return files.get(this.uri)?.length ?? 0
  }
  create(options) {
    this.put('', options?.overwrite)
  }
  write(content, options) {
    const text = typeof content === 'string' ? content : new TextDecoder().decode(content)
    this.put(options?.append && this.exists ? files.get(this.uri) + text : text, true)
  }
  /** At its end: the app opens no file otherwise. An iPhone opens only what is there. */
  open() {
    this.textSync()
    return { writeBytes: (bytes) => this.write(bytes, { append: true }), close() {} }
  }
  textSync() {
    if (!this.exists) throw new Error(`no file at ${this.uri}`)
    return files.get(this.uri)
  }
  async text() {
    return this.textSync()
  }
  async bytes() {
    return new TextEncoder().encode(this.textSync())
  }
  moveSync(target, options) {
    const place = target instanceof Directory ? new File(target.uri + this.uri.split('/').pop()) : target
    place.put(this.textSync(), options?.overwrite)
    files.delete(this.uri)
    this.uri = place.uri
  }
  async move(target, options) {
    this.moveSync(target, options)
  }
}

class Directory extends Entry {
  constructor(uri) {
    super()
    this.uri = uri.endsWith('/') ? uri : `${uri}/`
  }
  create(options) {
    if (this.exists && options?.idempotent) return
    if (options?.intermediates && !files.has(this.folder)) new Directory(this.folder).create(options)
    this.put(null, options?.overwrite)
  }
  listAsRecords() {
    const inside = Array.from(files.keys()).filter((uri) => uri !== this.uri && uri.startsWith(this.uri) && !uri.slice(this.uri.length, -1).includes('/'))
    return inside.map((uri) => ({ uri, isDirectory: uri.endsWith('/') }))
  }
}

// --- requests: whoever wants an answer sets phone.answer

phone.answer = (url) => {
  throw new Error(`no server for ${url}`)
}
class NativeRequest extends SharedObject {
  constructor(response) {
    super()
    this.response = response
  }
  async start(url, settings, body) {
    phone.log(`request: ${url}`)
    if (!phone.state.online) throw new Error('The phone is offline')
    const { status = 200, text = '' } = await phone.answer(url, settings, body)
    Object.assign(this.response, { status, url, statusText: '', _rawHeaders: [], bodyUsed: false, text: async () => text })
  }
  cancel() {}
}

// --- the rest

const secrets = new Map()
const granted = async () => ({ status: 'granted', granted: true, canAskAgain: true, expires: 'never' })
const permissions = { getPermissionsAsync: granted, requestPermissionsAsync: granted }
const fillWithRandom = (bytes) => {
  for (let index = 0; index < bytes.length; index++) bytes[index] = Math.floor(Math.random() * 2 ** 32)
  return bytes
}

class AudioPlayer extends SharedObject {
  async seekTo() {}
  play() {
    setTimeout(() => this.emit('playbackStatusUpdate', { didJustFinish: true }), 500)
  }
}

class Contact extends SharedObject {
  static getAllDetails = async () => []
}

const modules = {
  ExpoApplication: { nativeApplicationVersion: '1.0.0', nativeBuildVersion: '1', getAndroidId: () => 'a-phone' },
  ExpoAsset: { downloadAsync: async (url) => url },
  ExpoAudio: {
    AudioPlayer,
    AudioRecorder: SharedObject,
    AudioPlaylist: SharedObject,
    AudioStream: SharedObject,
    setAudioModeAsync: async () => {},
  },
  ExpoCamera: phone.silent({ getCameraPermissionsAsync: granted, requestCameraPermissionsAsync: granted }),
  ExpoClipboard: { setStringAsync: async () => true, getStringAsync: async () => '', hasStringAsync: async () => false },
  ExpoContacts: phone.silent({ ...permissions }),
  ExpoContactsNext: phone.silent({ ...permissions, Contact, Group: SharedObject, Container: SharedObject }),
  ExpoCrypto: { getRandomValues: fillWithRandom, randomUUID: () => `${Math.random()}` },
  ExpoCryptoAES: { EncryptionKey: SharedObject, SealedData: SharedObject },
  ExpoDevice: { brand: 'none', modelName: 'none', osName: 'Android', osVersion: '15' },
  ExpoFetchModule: { NativeRequest, NativeResponse: SharedObject },
  ExpoFontLoader: { getLoadedFonts: () => [], loadAsync: async () => {} },
  ExpoLocalAuthentication: { isEnrolledAsync: async () => false, getEnrolledLevelAsync: async () => 0, supportedAuthenticationTypesAsync: async () => [] },
  ExpoLocalization: {
    getLocales: () => [{ languageTag: 'en-US', languageCode: 'en', regionCode: 'US', currencyCode: 'USD', decimalSeparator: '.', digitGroupingSeparator: ',' }],
    getCalendars: () => [],
  },
  ExpoNotificationPermissionsModule: permissions,
  ExpoSecureStore: {
    getValueWithKeyAsync: async (key) => secrets.get(key) ?? null,
    setValueWithKeyAsync: async (value, key) => void secrets.set(key, value),
    deleteValueWithKeyAsync: async (key) => void secrets.delete(key),
  },
  ExpoSplashScreen: { preventAutoHideAsync: async () => true, hideAsync: async () => true, hide() {}, setOptions() {} },
  ExponentConstants: { manifest: '{}', executionEnvironment: 'bare', getWebViewUserAgentAsync: async () => 'none' },
  ExpoWebBrowser: {},
  FileSystem: {
    documentDirectory: 'file:///documents/',
    cacheDirectory: 'file:///cache/',
    bundleDirectory: 'file:///app/',
    FileSystemFile: File,
    FileSystemDirectory: Directory,
    FileSystemUploadTask: SharedObject,
    FileSystemDownloadTask: SharedObject,
    FileSystemWatcher: SharedObject,
  },
}
// these are asked for at the start, and then do nothing
const idle = `ExpoBackgroundNotificationTasksModule ExpoBadgeModule ExpoNotificationCategoriesModule ExpoNotificationChannelGroupManager
  ExpoNotificationChannelManager ExpoNotificationPresenter ExpoNotificationScheduler ExpoNotificationsEmitter ExpoNotificationsHandlerModule
  ExpoPushTokenManager ExpoTopicSubscriptionModule NotificationsServerRegistrationModule`
for (const name of idle.split(/\s+/)) modules[name] = phone.silent({ addListener: () => ({ remove() {} }) })
Object.values(modules).forEach((module) => Object.setPrototypeOf(module, EventEmitter.prototype))

globalThis.expo = {
  EventEmitter,
  NativeModule: EventEmitter,
  SharedObject,
  SharedRef: SharedObject,
  modules,
  getViewConfig: () => ({ validAttributes: {}, directEventTypes: { topBarcodeScanned: { registrationName: 'onBarcodeScanned' } } }),
}
