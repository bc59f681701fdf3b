import AntDesign from '@expo/vector-icons/AntDesign'
import { useState } from 'react'
import { View } from 'react-native'

import type { Log } from './ComponentsPage'
import { wait } from './wait'
import { ButtonBox } from '../themed/ButtonBox'
import { ClickableText } from '../themed/ClickableText'
import { MainButton } from '../themed/MainButton'
import { MiniButton } from '../themed/MiniButton'
import { PrimaryButton } from '../themed/PrimaryButton'
import { Radio } from '../themed/Radio'
import { RightChevronButton } from '../themed/RightChevronButton'
import { SecondaryButton } from '../themed/SecondaryButton'
import { SquareButton } from '../themed/SquareButton'
import { TertiaryButton } from '../themed/TertiaryButton'
import { ZelkText } from '../themed/ZelkText'

export function Buttons({ log }: { log: Log }) {
  const [chosen, setChosen] = useState(false)
  const fail = async () => {
    await wait(100)
    throw new Error('The task failed')
  }
  return (
    <View style={{ gap: 12 }}>
      <MainButton label="Primary" onPress={() => log('Primary')} />
      <MainButton
        label="Slow"
        type="secondary"
        onPress={async () => {
          log('Slow')
          await wait()
        }}
      />
      <MainButton label="Failing" type="secondary" onPress={fail} />
      <MainButton disabled spinner alignSelf="center" label="Disabled" />
      <MainButton label="A label that is much too long for the width of a small phone" paddingRem={[0.5, 1]} />
      <MiniButton alignSelf="center" label="Mini" onPress={() => log('Mini')} />
      <ClickableText icon={<AntDesign aria-hidden color="gray" name="plus" />} label="Clickable text" onPress={fail} />
      <ClickableText label="A clickable text that needs more than one line on any phone" onPress={() => log('Text')} />
      <View style={{ flexDirection: 'row', height: 68 }}>
        <SquareButton color="success" label="Request" onPress={() => log('Request')} />
        <SquareButton color="danger" label="Send" />
        <SquareButton color="default" label="More" />
      </View>
      <ButtonBox onPress={() => log('Box')}>
        <ZelkText>Button box</ZelkText>
      </ButtonBox>
      <Radio value={chosen} onPress={() => setChosen(true)}>
        <ZelkText style={{ marginLeft: 8 }}>Radio</ZelkText>
      </Radio>
      <Radio right value={!chosen} onPress={() => setChosen(false)}>
        <ZelkText style={{ marginRight: 8 }}>Radio, icon last</ZelkText>
      </Radio>
      <RightChevronButton text="Chevron" onPress={() => log('Chevron')} />
      <PrimaryButton onPress={() => log('Older primary')}>
        <PrimaryButton.Text>Older primary</PrimaryButton.Text>
      </PrimaryButton>
      <SecondaryButton>
        <SecondaryButton.Text>Older secondary</SecondaryButton.Text>
      </SecondaryButton>
      <TertiaryButton>
        <TertiaryButton.Text>Older tertiary, too long for its line and cut in its middle</TertiaryButton.Text>
      </TertiaryButton>
    </View>
  )
}
