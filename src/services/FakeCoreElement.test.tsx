/*
 * One test mounts the in-memory core, takes the context it reports and logs its single user in
 * twice, by password and by PIN.
 */
import { render, waitFor } from '@testing-library/react-native'

import FakeCoreElement from './FakeCoreElement'
import { fakeUser } from './fakeUser'
import type { ZelkContext } from '../../core-shim/types/context'

test('the fake core knows its user', async () => {
  const onContext = jest.fn()
  // One mock serves both callbacks, so a failure ends the wait as well and then fails the check of
  // `localUsers`.
  render(<FakeCoreElement onContext={onContext} onError={onContext} />)
  await waitFor(() => expect(onContext).toHaveBeenCalled())
  const context: ZelkContext = onContext.mock.calls[0][0]
  const { username, password, pin } = fakeUser
  expect(context.localUsers).toMatchObject([{ username }])
  await (await context.loginWithPassword(username, password)).logout()
  await (await context.loginWithPIN(username, pin)).logout()
})
