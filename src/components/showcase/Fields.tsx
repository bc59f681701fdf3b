import { useState } from 'react'
import type { ComponentProps } from 'react'
import { View } from 'react-native'

import type { Log } from './ComponentsPage'
import { FormField } from '../themed/FormField'
import { MaterialInputOnWhite } from '../themed/MaterialInputOnWhite'
import { OutlinedTextInput } from '../themed/OutlinedTextInput'

function Field({ start = '', ...props }: Omit<ComponentProps<typeof OutlinedTextInput>, 'value'> & { start?: string }) {
  const [value, setValue] = useState(start)
  return <OutlinedTextInput autoFocus={false} marginRem={[1, 0.5]} {...props} value={value} onChangeText={setValue} />
}

export function Fields({ log }: { log: Log }) {
  const [text, setText] = useState('')
  return (
    <>
      <Field label="Empty field" />
      <Field label="Name" maxLength={20} start="cat" onClear={() => log('Cleared')} />
      <Field searchIcon label="Search" onBlur={() => log('Left')} onClear={() => log('Emptied')} onFocus={() => log('Entered')} />
      <Field searchIcon label="Search with text" start="bitcoin" />
      <Field error="This name is taken" label="Wrong" maxLength={100} start="alice" />
      <Field error="This field needs an amount, or the payment can't be sent" label="Empty and wrong" />
      <Field start="Without a label" />
      <Field multiline label="Several lines" start={'One\ntwo\nthree'} />
      <View style={{ backgroundColor: 'white', gap: 12, padding: 12 }}>
        <FormField {...MaterialInputOnWhite} label="Older field" value={text} onChangeText={setText} />
        <FormField {...MaterialInputOnWhite} error="Wrong" label="Older field with an error" value="text" />
      </View>
    </>
  )
}
