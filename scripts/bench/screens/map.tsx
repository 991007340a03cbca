import type { MapParams } from '@/lib/map/opening'
import { MapScreen } from '@/screens/map/MapScreen'
import { useParams } from '@/ui/use-params'

export default function WorldMap() {
  return <MapScreen {...useParams<keyof MapParams>()} />
}
