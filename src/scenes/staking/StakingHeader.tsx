import { Image } from 'react-native'

import { SceneHeader } from '../../components/themed/SceneHeader'
import { cacheStyles, useTheme } from '../../theme/themeContext'

export function StakingHeader({ title }: { title: string }) {
  const styles = getStyles(useTheme())
  return (
    <SceneHeader style={styles.header} title={title} underline withTopMargin>
      <Image aria-hidden source={require('../../assets/fio/fio_logo.png')} style={styles.logo} />
    </SceneHeader>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  header: { alignItems: 'center', flexDirection: 'row', justifyContent: 'flex-start' },
  logo: { height: rem(1.25), marginLeft: rem(0.5), width: rem(1.25) },
}))
