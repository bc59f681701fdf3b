import { CameraView } from 'expo-camera'
import { StyleSheet } from 'react-native'

import './barcodes'

interface Props {
  torch: boolean
  onError: (error: Error) => void
  onScan: (text: string) => void
}

/** The back camera, which reads QR codes. */
export const CodeCamera = ({ torch, onError, onScan }: Props) => (
  <CameraView
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    enableTorch={torch}
    facing="back"
    style={StyleSheet.absoluteFill}
    onBarcodeScanned={({ data }) => onScan(data)}
    onMountError={({ message }) => onError(new Error(message))}
  />
)
