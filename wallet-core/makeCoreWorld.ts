import type { CoreWorld } from './CoreWorld'
import type { CoreIo } from './io'
import { makeNetwork } from './network/Network'
import { embeddedLoginServer } from './server/embeddedLoginServer'
import { throughLine } from './server/throughLine'

export function makeCoreWorld(io: CoreIo, shared = io): CoreWorld {
  const network = makeNetwork(shared)
  return { io, shared, network, server: throughLine(embeddedLoginServer(shared), network.line) }
}
