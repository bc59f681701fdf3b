import { ScrollView } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

import { UserListItem } from './UserListItem'
import type { UserListItemProps } from './UserListItem'

interface Props extends Omit<UserListItemProps, 'data'> {
  style: StyleProp<ViewStyle>
  usernames: readonly string[]
}

export const UserList = ({ style, usernames, ...rest }: Props) => (
  <ScrollView keyboardShouldPersistTaps="handled" nestedScrollEnabled style={style}>
    {usernames.map((username) => (
      <UserListItem key={username} data={username} {...rest} />
    ))}
  </ScrollView>
)
