import * as z from 'zod/mini'

const asTexts = z.optional(z.array(z.string()))
const asText = z.optional(z.string())
const asGuiPluginRow = z.object({
  id: z.string(),
  pluginId: asText,
  deepPath: asText,
  deepQuery: z.optional(z.record(z.string(), z.nullable(z.string()))),
  title: asText,
  description: asText,
  partnerIconPath: asText,
  paymentTypeLogoKey: asText,
  paymentTypes: asTexts,
  cryptoCodes: asTexts,
  forCountries: asTexts,
  forPlatform: asText,
  sortIndex: z.optional(z.number()),
})
const asList = z.array(z.union([z.string(), asGuiPluginRow]))

/** An item of the buy or sell list. The first one of an id makes an entry, the later ones change it. */
export type GuiPluginRow = z.infer<typeof asGuiPluginRow>
export type GuiPluginJson = Array<string | GuiPluginRow>
export const asGuiPluginJson = (value: unknown): GuiPluginJson => asList.parse(value)

/** An offer, as the list shows it. */
export interface GuiPluginListEntry {
  pluginId: string
  deepPath: string
  deepQuery: { [key: string]: string | null }
  title: string
  description: string
  partnerIconPath?: string
  paymentTypeLogoKey: string
  paymentTypes: string[]
  cryptoCodes: string[]
}

const emptyEntry = { deepPath: '', deepQuery: {}, title: '', description: '', paymentTypeLogoKey: '', paymentTypes: [], cryptoCodes: [] }

/** Opens any address that a developer types. */
export const customPluginRow: GuiPluginListEntry = { ...emptyEntry, pluginId: 'custom', title: 'Custom Dev', paymentTypeLogoKey: 'credit' }

/** The offers for a platform and a country, in their order. */
export function filterGuiPluginJson(list: GuiPluginJson, platform: string, countryCode: string): GuiPluginListEntry[] {
  const found = new Map<string, { entry?: GuiPluginListEntry; sortIndex: number }>()
  for (const row of list) {
    if (typeof row === 'string') continue
    const { forCountries, forPlatform, id, sortIndex, ...fields } = row
    const known = found.get(id)
    const isForCountry = forCountries?.includes(countryCode)
    if (known == null) {
      const { pluginId } = fields
      const entry = pluginId != null && isForCountry ? { ...emptyEntry, ...fields, pluginId } : undefined
      found.set(id, { entry, sortIndex: sortIndex ?? Infinity })
    } else if (known.entry != null && isForCountry !== false && (forPlatform ?? platform) === platform) {
      Object.assign(known.entry, fields)
      known.sortIndex = sortIndex ?? known.sortIndex
    }
  }
  const shown = [...found.values()].flatMap(({ entry, sortIndex }) => (entry == null ? [] : { entry, sortIndex }))
  // equal places keep the order of the list
  return shown.sort((a, b) => (a.sortIndex === b.sortIndex ? 0 : a.sortIndex - b.sortIndex)).map(({ entry }) => entry)
}
