export interface Link {
  scheme?: string
  path: string
  params: { [name: string]: string }
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text // "100%" in a label is no reason to refuse the payment
  }
}

/** A bare address, or scheme, address and parameters (BIP21). */
export function splitLink(text: string): Link {
  const [, scheme, rest] = /^(?:([a-z][a-z0-9+.-]*):(?:\/\/)?)?([^]*)$/i.exec(text.trim()) ?? []
  const [path, query = ''] = rest.split(/\?([^]*)/)
  const pairs = query.split('&').filter((pair) => pair !== '')
  return {
    scheme: scheme?.toLowerCase(),
    path,
    params: Object.fromEntries(
      pairs.map((pair) => {
        const [name, value = ''] = pair.split(/=([^]*)/)
        return [name, decode(value.replace(/\+/g, ' '))]
      }),
    ),
  }
}
