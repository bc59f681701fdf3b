const defaultPorts: { [protocol: string]: string } = { http: ':80', https: ':443' }

/**
 * Where a page comes from, as browsers compare it. Nothing for other addresses, and for those that systems may read in different ways.
 * All pages that are files share one origin.
 */
export function originOf(url: string): string | undefined {
  if (/^file:\/\//i.test(url)) return 'file://'
  const [, protocol, host, port = ''] = /^(https?):\/\/([\w.-]+)(:\d+)?(?:[/?#]|$)/i.exec(url) ?? []
  if (protocol == null) return
  const scheme = protocol.toLowerCase()
  return `${scheme}://${host.toLowerCase()}${port === defaultPorts[scheme] ? '' : port}`
}
