const defaultPorts: { [protocol: string]: string } = { http: ':80', https: ':443' }

/**
 * Where a page comes from, as browsers compare it. Nothing for other addresses, and for those that systems may read in different ways.
 * Each file is an origin of its own.
 */
export function originOf(url: string): string | undefined {
  const [, path] = /^file:\/\/(\/[^?#]*)/i.exec(url) ?? []
  if (path != null) return `file://${path}`
  const [, protocol, host, port = ''] = /^(https?):\/\/([\w.-]+)(:\d+)?(?:[/?#]|$)/i.exec(url) ?? []
  if (protocol == null) return
  const scheme = protocol.toLowerCase()
  return `${scheme}://${host.toLowerCase()}${port === defaultPorts[scheme] ? '' : port}`
}
