import { Component } from 'react'
import type { ComponentType, ReactNode } from 'react'

interface Props {
  children?: ReactNode
  FallbackComponent: ComponentType
  onError?: (report: { originalError: unknown }) => void
}

/** After a crash below it draws the fallback until the app starts again. React wants a class for this. */
export class ErrorBoundary extends Component<Props, { hasError: boolean }> {
  state = { hasError: false }

  static getDerivedStateFromError = () => ({ hasError: true })

  componentDidCatch(originalError: unknown) {
    this.props.onError?.({ originalError })
  }

  render() {
    const { children, FallbackComponent } = this.props
    return this.state.hasError ? <FallbackComponent /> : children
  }
}
