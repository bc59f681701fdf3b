import type { ReactNode } from 'react'
import { View } from 'react-native'

import type { Log } from './ComponentsPage'
import type { TransactionListTx } from '../../state/types/scenes'
import { BackButton } from '../header/BackButton'
import { HeaderTextButton } from '../header/HeaderTextButton'
import { HeaderTitle } from '../header/HeaderTitle'
import { TransactionDetailsTitle } from '../header/TransactionDetailsTitle'

const transaction = { dateString: 'Jan 2, 2026', time: '3:04 PM' } as TransactionListTx

export function Headers({ log }: { log: Log }) {
  const bar = (title: ReactNode) => (
    <View style={{ alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' }}>
      <BackButton onPress={() => log('Back')} />
      {title}
      <HeaderTextButton type="exit" />
    </View>
  )
  return (
    <>
      {bar(<HeaderTitle title="Settings" />)}
      {bar(<HeaderTitle />)}
      {bar(<TransactionDetailsTitle zelkTransaction={transaction} />)}
    </>
  )
}
