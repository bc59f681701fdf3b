/** Whom a web address really belongs to. Nothing when it isn't safe to ask: unencrypted, or with a name in front of the domain that could pass for it. */
export function domainOf(url: string): string | undefined {
  const [, protocol, domain] = /^(https?):\/\/([\w.-]+(?::\d+)?)(?:[/?#]|$)/i.exec(url) ?? []
  if (protocol?.toLowerCase() === 'https' || /^(localhost|127\.0\.0\.1)(:|$)/.test(domain)) return domain
}
