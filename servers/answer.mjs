// The app's own servers, as small as development and browser tests need them. What they know lies in the files beside.
import { readFile } from 'node:fs/promises'

import { answerInvoice, answerPaymentRequest } from './invoices.mjs'
import { answerPartner } from './partner/partner.mjs'

const readJson = async (path) => JSON.parse(await readFile(new URL(path, import.meta.url), 'utf8'))
const readReferrals = () => readJson('referrals.json')
const noTweaks = { messages: [], plugins: [] }
const alerts = new Map() // by user, device and currency
const silentUsers = new Set() // who has turned all alerts off
const reports = [] // what users sent about their troubles
const usedVouchers = new Set()
const relayed = new Map() // sealed messages by topic and receiver

const routes = {
  // why the app was installed, and what belongs to a promotion or to a partner's accounts
  'GET /ref': async () => (await readReferrals()).install,
  'GET /api/v1/promo': async ({ installerId }) => (await readReferrals()).promotions[installerId],
  'GET /api/v1/partner': async ({ installerId }) => (await readReferrals()).partners[installerId] ?? noTweaks,
  'POST /api/v1/event': () => ({}),
  'POST /events': () => ({}),

  'GET /v1/exchangeRate': async ({ currency_pair: pair }) => {
    const exchangeRate = (await readJson('../wallet-core/rates/coinPrices.json'))[pair.replace(/_USD$/, '')]
    return exchangeRate == null ? undefined : { exchangeRate: String(exchangeRate) }
  },

  // a bitcoin card counts once
  'GET /vouchers/partners/local.php': ({ CODE_1: code, ADDRESS: address }) => {
    if (!code || !address || usedVouchers.has(code)) throw new Error('Invalid voucher')
    usedVouchers.add(code)
    return {}
  },

  'PUT /v1/log/': (query, code, report) => ({ count: reports.push(report) }),
  'GET /v1/log/': () => reports,

  'POST /v1/device': () => ({}),
  'POST /v1/user/device/attach': () => ({}),
  'GET /v1/user': ({ userId }) => ({ notifications: { enabled: !silentUsers.has(userId) } }),
  'POST /v1/user/notifications': () => ({}),
  'POST /v1/user/notifications/': ({ userId }, toggle, { enabled }) => {
    if (enabled) silentUsers.delete(userId)
    else silentUsers.add(userId)
    return {}
  },
  'GET /v1/user/notifications/': ({ userId, deviceId }, code) => alerts.get(`${userId} ${deviceId} ${code}`) ?? { 1: false, 24: false },
  'PUT /v1/user/notifications/': (query, code, { hours, enabled }) => {
    const key = `${query.userId} ${query.deviceId} ${code}`
    alerts.set(key, { 1: false, 24: false, ...alerts.get(key), [hours]: enabled })
    return {}
  },
}

// who owns a domain, and its addresses by currency: a domain has a point, the other requests below /api/v1 have none
const findDomain = async (name) => (await readJson('domains.json'))[name] ?? { addresses: {}, meta: {} }

const access = { 'access-control-allow-origin': '*', 'access-control-allow-headers': '*', 'access-control-allow-methods': '*', 'cache-control': 'no-store' }
const json = (status, body) => ({ status, headers: { ...access, 'content-type': 'application/json' }, body: JSON.stringify(body) })
const page = async (name) => ({ status: 200, headers: { ...access, 'content-type': 'text/html' }, body: await readFile(new URL(name, import.meta.url)) })

/** Answers a request below /servers/. */
export async function answer(request, response) {
  // complete before its first part goes out: until then, a failure can still be told
  const { body, headers, status } = await findAnswer(request).catch((error) => json(400, { error: String(error) }))
  response.writeHead(status, headers).end(body)
}

async function findAnswer(request) {
  const { pathname, searchParams } = new URL(request.url, 'http://localhost')
  const path = pathname.replace('/servers', '')
  if (path.startsWith('/partner/')) return await answerPartner(request, path)
  if (request.method === 'OPTIONS') return json(200, {})
  if (path === '/terms-of-service') return await page('terms.html')
  const [, domain] = /^\/api\/v1\/([^/]+\.[^/]+)/.exec(path) ?? []
  if (domain != null) return json(200, await findDomain(decodeURIComponent(domain)))
  const [, merchant, ...invoice] = path.split('/')
  if (merchant === 'requests') return { status: 200, headers: access, body: answerPaymentRequest(invoice) }
  if (merchant === 'invoices') {
    const kind = request.method === 'GET' ? request.headers.accept : request.headers['content-type']
    const found = answerInvoice(kind, invoice, await readBody(request))
    return json(found == null ? 400 : 200, found ?? 'Unknown question')
  }
  if (merchant === 'dapp') return await page('dapp.html')
  if (merchant === 'wc') return json(200, relay(request.method, invoice[0], Object.fromEntries(searchParams), await readBody(request)))
  const [, folder, code] = /^(\/v1\/user\/notifications\/)(.+)$/.exec(path) ?? [path, path, '']
  const found = await routes[`${request.method} ${folder}`]?.(Object.fromEntries(searchParams), decodeURIComponent(code), await readBody(request))
  return json(found == null ? 404 : 200, found ?? { error: 'Not found' })
}

/** Keeps what a wallet and a dapp write to each other, and can read none of it. */
function relay(method, topic, { to, from = 0 }, message) {
  const box = `${topic} ${to}`
  const list = relayed.get(box) ?? []
  if (method !== 'POST') return list.slice(Number(from))
  relayed.set(box, [...list, message])
  return {}
}

async function readBody(request) {
  let text = ''
  for await (const part of request) text += part
  return text === '' ? undefined : JSON.parse(text)
}
