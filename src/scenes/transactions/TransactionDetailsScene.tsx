import { useEffect, useRef, useState } from 'react'
import { Text, View } from 'react-native'
import { sprintf } from 'sprintf-js'

import { SwapTiles } from './SwapTiles'
import { getAmountWithFee, getCurrentFiat } from './transactionAmounts'
import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import { readTypedNumber } from '../../../ui-kit/readTypedNumber'
import { Touchable } from '../../../ui-kit/Touchable'
import { getSubcategories, setNewSubcategory } from '../../actions/transactions/subcategories'
import { setTransactionDetails } from '../../actions/transactions/transactionList'
import { MainButton } from '../../components/themed/MainButton'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { TextInputModal } from '../../components/themed/TextInputModal'
import { Tile } from '../../components/themed/Tile'
import { ZelkText } from '../../components/themed/ZelkText'
import { AccelerateTxModel } from '../../components/transactions/AccelerateTxModel'
import { ContactListModal, PersonPicture } from '../../components/transactions/ContactListModal'
import type { PickedContact } from '../../components/transactions/ContactListModal'
import { TransactionAdvanceDetails } from '../../components/transactions/TransactionAdvanceDetails'
import { TransactionDetailsCategoryInput } from '../../components/transactions/TransactionDetailsCategoryInput'
import { convertNativeToExchange, isNotEmptyNumber } from '../../helpers/amounts'
import { abs } from '../../helpers/arithmetic'
import { displayFiatAmount, getFiatSymbol, roundFiat } from '../../helpers/fiat'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { capitalize } from '../../helpers/text'
import { isCryptoParentCurrency } from '../../helpers/tokens'
import { getCategory, transactionCategories } from '../../helpers/transactionCategories'
import type { CategoryChoice } from '../../helpers/transactionCategories'
import { isSentTransaction } from '../../helpers/transactions'
import { strings } from '../../locales/strings'
import type { TRANSACTION_DETAILS } from '../../navigation/sceneKeys'
import type { SceneParams } from '../../navigation/sceneParams'
import type { Navigation } from '../../navigation/withNavigation'
import { useDispatch, useSelector } from '../../state/hooks'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import { convertCurrency } from '../../state/selectors/rates'
import type { GuiWallet } from '../../state/types/wallets'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** The scene has two keys. */
interface Props {
  navigation: Pick<Navigation, 'pop'>
  route: { params: SceneParams[typeof TRANSACTION_DETAILS] }
}

interface Details extends CategoryChoice, PickedContact {
  amountFiat: number
  notes: string
}

/** Whole cents, and no sign: what shows is what the next change saves. */
const toShownFiat = (amount = 0): number => Math.abs(Number(roundFiat(amount)))

function readDetails(transaction: ZelkTransaction, thumbnailPath?: string): Details {
  const { amountFiat, name = '', notes = '' } = transaction.metadata ?? {}
  return { ...getCategory(transaction), amountFiat: toShownFiat(amountFiat), contactName: name, notes, thumbnailPath }
}

export function TransactionDetailsScene(props: Props) {
  const { wallet } = props.route.params.zelkTransaction
  const guiWallet = useSelector(({ ui }) => ui.wallets.byId[wallet?.id ?? ui.wallets.selectedWalletId])
  return guiWallet == null ? null : <TransactionDetails {...props} guiWallet={guiWallet} />
}

/** One payment, and what its user writes about it. Each change is saved at once. */
function TransactionDetails({ guiWallet, navigation, route }: Props & { guiWallet: GuiWallet }) {
  const dispatch = useDispatch()
  const styles = getStyles(useTheme())
  const [transaction, setTransaction] = useState(route.params.zelkTransaction)
  const [details, setDetails] = useState(() => readDetails(transaction, route.params.thumbnailPath))
  const { blockHeight, currencyCode, nativeAmount, otherParams, spendTargets = [], swapData, txid, wallet } = transaction

  const currencyInfo = useSelector((state) => state.core.account.currencyWallets[guiWallet.id]?.currencyInfo)
  const pluginId = currencyInfo?.pluginId ?? ''
  const contacts = useSelector((state) => state.contacts)
  const subCategories = useSelector((state) => state.ui.scenes.transactionDetails.subcategories)
  const isOwnCurrency = isCryptoParentCurrency(guiWallet, currencyCode)
  const exchangeUnit = useSelector((state) => getExchangeDenomination(state, pluginId, currencyCode))
  const displayUnit = useSelector((state) => getDisplayDenomination(state, pluginId, currencyCode))
  const unit = isOwnCurrency ? exchangeUnit : displayUnit
  const symbol = (isOwnCurrency && unit.symbol) || ''
  const currentAmount = useSelector((state) =>
    convertCurrency(state, currencyCode, guiWallet.isoFiatCurrencyCode, convertNativeToExchange(exchangeUnit.multiplier)(abs(nativeAmount))),
  )
  useEffect(() => void dispatch(getSubcategories()).catch(() => {}), [dispatch]) // shown by the store

  // A payer's own words may come after the payment, even while a modal is open: the next change must not write over them.
  const newest = useRef(details)
  useEffect(() => void (newest.current = details), [details])
  useEffect(
    () =>
      wallet?.on('transactionsChanged', (changed) => {
        const fresh = changed.find((each) => each.txid === txid && each.currencyCode === currencyCode)
        if (fresh == null) return
        setTransaction((known) => ({ ...known, blockHeight: fresh.blockHeight, metadata: fresh.metadata }))
        setDetails(({ thumbnailPath }) => readDetails(fresh, thumbnailPath))
      }),
    [currencyCode, txid, wallet],
  )

  function save(changes?: Partial<Details>) {
    if (changes == null) return
    const next = { ...newest.current, ...changes }
    const record = {
      name: next.contactName,
      category: `${capitalize(next.category)}:${next.subCategory}`,
      notes: next.notes,
      amountFiat: next.amountFiat,
      bizId: 0,
    }
    setDetails(next)
    setTransaction((known) => ({ ...known, metadata: record }))
    dispatch(setTransactionDetails(transaction, record)).catch(() => {}) // shown by the store
  }

  const isSent = isSentTransaction(transaction)
  const role = isSent ? strings.transaction_details_recipient : strings.transaction_details_sender
  const fiatTitle = sprintf(strings.transaction_details_amount_in_fiat, guiWallet.fiatCurrencyCode)
  const fiatSymbol = getFiatSymbol(guiWallet.fiatCurrencyCode)
  const current = getCurrentFiat(currentAmount, details.amountFiat)
  const canAccelerate =
    spendTargets.length > 0 && getSpecialCurrencyInfo(pluginId).isRbfSupported === true && blockHeight === 0 && Boolean(otherParams.nonceUsed)

  const openPersonInput = async () =>
    save(
      await OverlayHost.show<PickedContact | undefined>((bridge) => (
        <ContactListModal
          bridge={bridge}
          contactName={details.contactName}
          contacts={contacts}
          contactType={isSent ? strings.transaction_details_payee : strings.transaction_details_payer}
        />
      )),
    )

  async function openFiatInput() {
    const text = await OverlayHost.show<string | undefined>((bridge) => (
      <TextInputModal
        bridge={bridge}
        initialValue={displayFiatAmount(details.amountFiat)}
        inputLabel={guiWallet.fiatCurrencyCode}
        keyboardType="numeric"
        returnKeyType="done"
        submitLabel={strings.string_save}
        title={fiatTitle}
      />
    ))
    const typed = readTypedNumber(text ?? '')
    const amount = parseFloat(typed)
    if (isNotEmptyNumber(typed) && !Number.isNaN(amount)) save({ amountFiat: toShownFiat(amount) })
  }

  const openCategoryInput = async () =>
    save(
      await OverlayHost.show<CategoryChoice | undefined>((bridge) => (
        <TransactionDetailsCategoryInput
          bridge={bridge}
          categories={transactionCategories}
          category={details.category}
          setNewSubcategory={(entry) => dispatch(setNewSubcategory(entry))}
          subCategories={subCategories}
          subCategory={details.subCategory}
        />
      )),
    )

  async function openNotesInput() {
    const notes = await OverlayHost.show<string | undefined>((bridge) => (
      <TextInputModal
        multiline
        bridge={bridge}
        initialValue={details.notes}
        inputLabel={strings.transaction_details_notes_title}
        returnKeyType="done"
        submitLabel={strings.string_save}
        title={strings.transaction_details_notes_title}
      />
    ))
    if (notes != null) save({ notes })
  }

  const openAdvancedDetails = () =>
    void OverlayHost.show((bridge) => (
      <TransactionAdvanceDetails bridge={bridge} transaction={transaction} url={currencyInfo && sprintf(currencyInfo.transactionExplorer, txid)} />
    ))

  return (
    <SceneWrapper scroll>
      <Tile title={sprintf(strings.transaction_details_person_name, role)} type="editable" onPress={() => void openPersonInput()}>
        <View style={styles.person}>
          <PersonPicture path={details.thumbnailPath} />
          <ZelkText numberOfLines={2} style={styles.name}>
            {details.contactName || role}
          </ZelkText>
        </View>
      </Tile>
      <Tile
        body={getAmountWithFee(transaction, unit, symbol)}
        title={sprintf(strings.transaction_details_crypto_amount, guiWallet.currencyNames[currencyCode] ?? currencyCode)}
        type="static"
      />
      <Tile body={`${fiatSymbol} ${displayFiatAmount(details.amountFiat)}`} title={fiatTitle} type="editable" onPress={() => void openFiatInput()} />
      <Tile title={strings.transaction_details_amount_current_price} type="static">
        <ZelkText>
          {`${fiatSymbol} ${current.amount} `}
          <Text style={current.isLess ? styles.less : styles.more}>{`${current.isLess ? '- ' : ''}${current.percentage}%`}</Text>
        </ZelkText>
      </Tile>
      <Tile
        body={transactionCategories[details.category].syntax + (details.subCategory && `: ${details.subCategory}`)}
        title={strings.transaction_details_category_title}
        type="editable"
        onPress={() => void openCategoryInput()}
      />
      {spendTargets.length === 0 ? null : (
        <Tile body={spendTargets.map(({ publicAddress }) => publicAddress).join('\n')} title={strings.transaction_details_recipient_addresses} type="copy" />
      )}
      {swapData == null || spendTargets.length === 0 ? null : (
        <SwapTiles sourceWalletName={guiWallet.name} spendTargets={spendTargets} swapData={swapData} symbol={symbol} unit={unit} />
      )}
      {wallet != null && canAccelerate ? (
        <Tile
          title={strings.transaction_details_advance_details_accelerate}
          type="touchable"
          onPress={() => void OverlayHost.show<string>((bridge) => <AccelerateTxModel bridge={bridge} wallet={wallet} zelkTransaction={transaction} />)}
        />
      ) : null}
      <Tile body={details.notes} title={strings.transaction_details_notes_title} type="editable" onPress={() => void openNotesInput()} />
      <Touchable style={styles.advanced} onPress={openAdvancedDetails}>
        <ZelkText style={styles.link}>{strings.transaction_details_view_advanced_data}</ZelkText>
      </Touchable>
      <MainButton label={strings.string_done_cap} marginRem={[0, 2, 2]} type="secondary" onPress={() => navigation.pop()} />
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ negativeText, positiveText, rem, textLink }) => ({
  person: { alignItems: 'center', flexDirection: 'row' },
  name: { flexShrink: 1, marginLeft: rem(0.5), minWidth: 0 },
  less: { color: negativeText },
  more: { color: positiveText },
  advanced: { alignItems: 'center', paddingVertical: rem(1.5) },
  link: { color: textLink, textAlign: 'center' },
}))
