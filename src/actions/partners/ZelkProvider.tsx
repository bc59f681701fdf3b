import { askHistory, askWallet, askSignature } from './askForPartner'
import { payForPartner, payUriForPartner } from './payForPartner'
import type { Page, SpendOptions } from './payForPartner'
import { runOrder } from './runOrder'
import type { ZelkMetadata } from '../../../core-shim/types/transaction'
import type { ZelkReceiveAddress } from '../../../core-shim/types/uri'
import { inAppBrowser } from '../../../platform/inAppBrowser'
import { links } from '../../../platform/links'
import { sendMail } from '../../../platform/mail'
import { waitForModals } from '../../../ui-kit/overlay/openModals'
import { pageNotes } from '../../components/partners/pageNotes'
import { AlertDropdown } from '../../components/themed/AlertDropdown'
import { OverlayToast } from '../../components/themed/OverlayToast'
import { inTurn } from '../../helpers/inTurn'
import { Bridgeable } from '../../helpers/objectBridge/events'
import { cutToLine, isPlain, longestText } from '../../helpers/text'
import { getSelectedCurrencyWallet, getSelectedWallet } from '../../state/selectors/wallets'
import type { Dispatch, GetState, ThunkAction } from '../../state/thunk'
import type { GuiPlugin } from '../../state/types/plugins'
import { trackAccountEvent, trackConversion } from '../analytics/trackEvents'

interface Store {
  dispatch: Dispatch
  getState: GetState
}

/** The scene that shows the page. */
export interface PartnerScene {
  isInFront: () => boolean
  /** Resolves once the page is in front. */
  waitForFront: () => Promise<void>
  close: () => void
  restart: () => void
}

export interface PartnerLink {
  deepPath?: string
  deepQuery?: { [key: string]: string | null }
  promoCode?: string
}

const conversion = 'ZelkProviderConversion'
/** These would run in the app, or read what the system keeps for it. */
const unsafeLinks = /^(about|blob|content|data|file|filesystem|javascript|vbscript):/i
// systems pass over these within a link
const blanks = /[\0-\x20]/g

/**
 * All that a partner's page can reach of the app. It belongs to somebody else, so that each argument may be anything.
 * Names that begin with "_" stay hidden from it; every other method is for the page alone.
 */
export class ZelkProvider extends Bridgeable {
  deepPath: PartnerLink['deepPath']
  deepQuery: PartnerLink['deepQuery']
  promoCode: PartnerLink['promoCode']
  private readonly _plugin: GuiPlugin
  private readonly _store: Store
  private readonly _scene: PartnerScene
  private _noted: { publicAddress?: string; metadata?: ZelkMetadata } = {}
  private _pageNumber = 0

  constructor(plugin: GuiPlugin, store: Store, scene: PartnerScene, link: PartnerLink) {
    super()
    this._plugin = plugin
    this._store = store
    this._scene = scene
    this.deepPath = link.deepPath
    this.deepQuery = link.deepQuery
    this.promoCode = link.promoCode
  }

  _updateState({ deepPath, deepQuery, promoCode }: PartnerLink): void {
    Object.assign(this, { deepPath, deepQuery, promoCode })
    this._update()
  }

  /** Another page has come. What the one before still wanted to ask goes with it. */
  _startPage(): void {
    this._pageNumber++
  }

  _getSelection() {
    const state = this._store.getState()
    const wallet = getSelectedCurrencyWallet(state)
    const record = getSelectedWallet(state)
    if (wallet == null || record == null) throw new Error('No wallet is selected')
    return { wallet, record, currencyCode: state.ui.wallets.selectedCurrencyCode }
  }

  /** Questions and payments come one at a time, and only over the page that they belong to. */
  _ask<Result>(ask: () => Promise<Result>): Promise<Result> {
    const pageNumber = this._pageNumber
    return inTurn(this, async () => {
      await this._scene.waitForFront()
      if (pageNumber !== this._pageNumber) throw new Error('The page has gone')
      pageNotes.close()
      return await ask()
    })
  }

  /** The store would show a failure to the user, whom the page tells itself. */
  _run<Result>(thunk: ThunkAction<Result>): Result {
    return thunk(this._store.dispatch, this._store.getState)
  }

  async restartPlugin(): Promise<void> {
    this._scene.restart()
  }

  /** In its turn, so that what the page has told before is still shown. */
  async exitPlugin(): Promise<void> {
    inTurn(this, async () => this._scene.close()).catch(console.log)
  }

  async chooseCurrencyWallet(allowedCurrencyCodes: string[] = []): Promise<string> {
    const codes = readTexts(allowedCurrencyCodes)
    return await this._ask(() => this._run(askWallet(codes)))
  }

  async getReceiveAddress(options?: { metadata?: ZelkMetadata }): Promise<ZelkReceiveAddress> {
    const { currencyCode, wallet } = this._getSelection()
    const { legacyAddress, publicAddress } = await wallet.getReceiveAddress({ currencyCode })
    if (options?.metadata != null) this._noted = { publicAddress, metadata: options.metadata }
    const metadata = this._noted.publicAddress === publicAddress ? this._noted.metadata : undefined
    return { publicAddress, ...(legacyAddress == null ? {} : { legacyAddress }), ...(metadata == null ? {} : { metadata }) }
  }

  async getCurrentWalletInfo() {
    const { currencyCode, record } = this._getSelection()
    return {
      name: record.enabledTokens.length > 1 ? currencyCode : record.name,
      receiveAddress: await this.getReceiveAddress(),
      currencyCode,
      fiatCurrencyCode: record.isoFiatCurrencyCode.replace('iso:', ''),
      currencyIcon: record.symbolImage,
      currencyIconDark: record.symbolImageDarkMono,
    }
  }

  async getWalletHistory() {
    const { currencyCode, wallet } = this._getSelection()
    await this._ask(() => askHistory(wallet.name ?? ''))
    const transactions = await wallet.getTransactions({ currencyCode })
    return {
      fiatCurrencyCode: wallet.fiatCurrencyCode,
      balance: wallet.balances[currencyCode] ?? '0',
      transactions: transactions.map((transaction) => ({
        currencyCode: transaction.currencyCode,
        nativeAmount: transaction.nativeAmount,
        networkFee: transaction.networkFee,
        parentNetworkFee: transaction.parentNetworkFee,
        blockHeight: transaction.blockHeight,
        date: transaction.date,
        signedTx: '',
        txid: transaction.txid,
        ourReceiveAddresses: transaction.ourReceiveAddresses,
        metadata: transaction.metadata,
      })),
    }
  }

  async requestSpend(spendTargets: unknown, options?: SpendOptions): Promise<object | undefined> {
    const { wallet } = this._getSelection()
    return await this._pay((page) => payForPartner(wallet, spendTargets, options, page))
  }

  async requestSpendUri(uri: string, options?: SpendOptions): Promise<object | undefined> {
    const { wallet } = this._getSelection()
    return await this._pay((page) => payUriForPartner(wallet, String(uri), options, page))
  }

  _pay(makeThunk: (page: Page) => ReturnType<typeof payForPartner>) {
    const { dispatch } = this._store
    const track: Page['track'] = ({ currencyCode }, exchangeAmount, orderId) =>
      void dispatch(trackConversion(conversion, { pluginId: this._plugin.storeId, orderId, currencyCode, exchangeAmount })).catch(console.log)
    return this._ask(() => this._run(makeThunk({ isInFront: this._scene.isInFront, track })))
  }

  async signMessage(message: string): Promise<string> {
    const { currencyCode, wallet } = this._getSelection()
    const { signMessageBase64 } = wallet.otherMethods
    if (signMessageBase64 == null) throw new Error(`${currencyCode} wallets don't sign messages`)
    const { publicAddress } = await wallet.getReceiveAddress({ currencyCode })
    const text = String(message)
    if (text.length > longestText) throw new Error('The text is too long to be read')
    if (!isPlain(text)) throw new Error('The text would not read as it is written')
    await this._ask(() => askSignature(this._plugin.displayName, text))
    return await signMessageBase64(text, publicAddress)
  }

  async deprecatedAndNotSupportedDouble(request: RequestInit, firstUrl: string, baseUrl: string): Promise<unknown> {
    return await runOrder(request, String(firstUrl), String(baseUrl), (message) => this.signMessage(message))
  }

  // One by one, so that the app's own files don't wait for all that a page names.
  async writeData(data: { [itemId: string]: string }): Promise<{ success: true }> {
    if (typeof data !== 'object') throw new TypeError('Expecting a record') // each letter of a text would be an item
    const { dataStore } = this._store.getState().core.account
    for (const [itemId, text] of Object.entries(data)) await dataStore.setItem(this._plugin.storeId, itemId, String(text))
    return { success: true }
  }

  async readData(itemIds: string[]): Promise<{ [itemId: string]: string | undefined }> {
    const { dataStore } = this._store.getState().core.account
    const found: Array<[itemId: string, text?: string]> = []
    for (const itemId of readTexts(itemIds)) found.push([itemId, await dataStore.getItem(this._plugin.storeId, itemId).catch(() => undefined)])
    return Object.fromEntries(found)
  }

  async trackConversion(options?: { currencyCode: string; exchangeAmount: number }): Promise<void> {
    const { dispatch } = this._store
    const pluginId = this._plugin.storeId
    const tracked =
      options == null
        ? dispatch(trackAccountEvent(conversion, { pluginId }))
        : dispatch(trackConversion(conversion, { pluginId, currencyCode: String(options.currencyCode), exchangeAmount: Number(options.exchangeAmount) }))
    tracked.catch(console.log)
  }

  async openURL(url: string): Promise<void> {
    openOutside(url).catch((error) => this.displayError(error))
  }

  async hasSafariView(): Promise<boolean> {
    return inAppBrowser != null
  }

  async openSafariView(url: string): Promise<void> {
    const isPage = /^https?:/i.test(url)
    ;(inAppBrowser != null && isPage ? inAppBrowser.show(url) : openOutside(url)).catch((error) => this.displayError(error))
  }

  async openEmailApp(address: string): Promise<void> {
    const sent = sendMail == null ? links.open(`mailto:${encodeURIComponent(address)}`) : sendMail({ to: [String(address)], subject: '', body: '' })
    sent.catch((error) => this.displayError(error))
  }

  async consoleLog(value: unknown): Promise<void> {
    console.log(`plugin ${this._plugin.pluginId}:`, value)
  }

  async displayError(error: unknown): Promise<void> {
    this._tell(AlertDropdown, error instanceof Error ? error.message : error) // a page's error may hold anything as its message
  }

  async displayToast(message: string): Promise<void> {
    this._tell(OverlayToast, message)
  }

  /** Some lines, and over the page alone. */
  _tell(Note: typeof AlertDropdown | typeof OverlayToast, message: unknown): void {
    const text = cutToLine(String(message), 200)
    const tell = async () => {
      do {
        await this._scene.waitForFront()
        await waitForModals() // a dapp may ask as well
      } while (!this._scene.isInFront())
      void pageNotes.ask((bridge) => <Note bridge={bridge} message={text} />)
    }
    inTurn(this, tell).catch(console.log)
  }
}

/** Anything else could claim a length that the app would never get through. */
function readTexts(list: unknown): string[] {
  if (!Array.isArray(list)) throw new TypeError('Expecting a list')
  return list.map(String)
}

async function openOutside(url: string): Promise<void> {
  if (unsafeLinks.test(url.replace(blanks, ''))) throw new Error(`Unsafe link: ${url.slice(0, 20)}`)
  await links.open(url)
}
