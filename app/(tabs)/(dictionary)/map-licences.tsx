import { ComingScreen } from '@/screens/ComingScreen'

export default function MapLicencesScreen() {
  return <ComingScreen title="Map licences" />
}
