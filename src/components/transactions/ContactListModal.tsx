import Ionicons from '@expo/vector-icons/Ionicons'
import { Image } from 'react-native'
import { sprintf } from 'sprintf-js'

import type { Contact } from '../../../platform/addressBook.types'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { strings } from '../../locales/strings'
import { useTheme } from '../../theme/themeContext'
import { ListModal } from '../themed/ListModal'
import { SelectableRow } from '../themed/SelectableRow'

export interface PickedContact {
  contactName: string
  thumbnailPath?: string
}

interface Props {
  bridge: OverlayBridge<PickedContact | undefined>
  /** "Payer" or "Payee". */
  contactType: string
  contactName: string
  contacts: Contact[]
}

export function PersonPicture({ path }: { path?: string }) {
  const { icon, rem } = useTheme()
  const size = rem(2)
  if (!path) return <Ionicons aria-hidden color={icon} name="person-circle-outline" size={size} />
  return <Image aria-hidden source={{ uri: path }} style={{ borderRadius: size / 2, height: size, width: size }} />
}

const unspaced = (text: string) => text.replace(/\s/g, '').toLowerCase()
const matches = (text: string, { givenName, familyName }: Contact) => unspaced(`${givenName ?? ''}${familyName ?? ''}`).includes(unspaced(text))

/** Takes a name from the address book, or any other. */
export function ContactListModal({ bridge, contactType, contactName, contacts }: Props) {
  function renderContact({ familyName, givenName, hasThumbnail, thumbnailPath }: Contact) {
    const name = familyName ? `${givenName} ${familyName}` : givenName
    return (
      <SelectableRow
        icon={<PersonPicture path={hasThumbnail ? thumbnailPath : undefined} />}
        title={name}
        onPress={() => bridge.resolve({ contactName: name, thumbnailPath })}
      />
    )
  }
  return (
    <ListModal<Contact, PickedContact>
      bridge={bridge as OverlayBridge<PickedContact | string | undefined>}
      initialValue={contactName}
      label={contactType}
      rowComponent={renderContact}
      rowDataFilter={matches}
      rowsData={contacts}
      searchIcon={false}
      title={sprintf(strings.transaction_details_person_input, contactType)}
      onSubmitEditing={(text) => bridge.resolve({ contactName: text })}
    />
  )
}
