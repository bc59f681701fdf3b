import { WebPage } from '../../../platform/WebPage'
import { termsUrl } from '../../../ui-kit/termsUrl'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { strings } from '../../locales/strings'

export const TermsOfServiceComponent = () => (
  <SceneWrapper background="body">
    <WebPage style={{ flex: 1 }} title={strings.title_terms_of_service} uri={termsUrl} />
  </SceneWrapper>
)
