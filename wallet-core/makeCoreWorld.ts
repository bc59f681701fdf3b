import type { CoreWorld } from './CoreWorld'
import type { CoreIo } from './io'
import { makeNetwork } from './network/Network'
import { embeddedLoginServer } from './server/embeddedLoginServer'
import { throughLine } from './server/throughLine'

export function makeCoreWorld(io: CoreIo): CoreWorld {
  const network = makeNetwork(io)
  return { io, shared: io, network, server: throughLine(embeddedLoginServer(io), network.line) }
}
