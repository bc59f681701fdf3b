// A partner for development and browser tests: its page stands for those of all partners, at any path below /servers/partner/.
import { readFile } from 'node:fs/promises'

const read = (path) => readFile(new URL(path, import.meta.url), 'utf8')
const orders = new Map()

/** Orders come from the app itself, with its cookies, which only a named site may read an answer to. */
function answerOrder({ headers, method }, [id, part]) {
  const access = {
    'access-control-allow-credentials': 'true',
    'access-control-allow-headers': 'content-type',
    'access-control-allow-origin': headers.origin ?? '*',
    'access-control-expose-headers': 'location',
    'content-type': 'application/json',
  }
  if (method === 'OPTIONS') return { status: 200, headers: access }
  if (id == null) {
    const made = String(orders.size + 1)
    orders.set(made, { id: made, state: 'open' })
    return { status: 201, headers: { ...access, location: `/orders/${made}` }, body: '{}' }
  }
  const order = orders.get(id)
  if (order == null) return { status: 404, headers: access, body: '{}' }
  if (part !== 'signature') return { status: 200, headers: access, body: JSON.stringify(order) }
  order.state = 'signed'
  return { status: 204, headers: access }
}

export async function answerPartner(request, path) {
  const [folder, ...rest] = path.split('/').slice(2)
  if (folder === 'orders') return answerOrder(request, rest)
  if (path.endsWith('/bridge.js')) {
    const body = JSON.parse(await read('../../src/helpers/objectBridge/pageScript.json'))
    return { status: 200, headers: { 'content-type': 'text/javascript' }, body }
  }
  return { status: 200, headers: { 'content-type': 'text/html; charset=utf-8' }, body: await read('index.html') }
}
