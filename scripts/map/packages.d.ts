// What we use of packages that bring no types

declare module 'topojson-client' {
  import type { Feature, FeatureCollection, Geometry, MultiLineString, MultiPolygon } from 'geojson'
  export interface TopoGeometry<Properties> {
    properties: Properties
  }
  export interface TopoCollection<Properties> {
    type: 'GeometryCollection'
    geometries: TopoGeometry<Properties>[]
  }
  export interface Topology<Properties> {
    objects: Record<string, TopoCollection<Properties>>
  }
  export function feature<P>(
    topology: Topology<P>,
    object: TopoCollection<P>,
  ): Omit<FeatureCollection, 'features'> & {
    features: (Omit<Feature<Geometry>, 'properties'> & { properties: P })[]
  }
  export function merge<P>(topology: Topology<P>, objects: TopoGeometry<P>[]): MultiPolygon
  export function mesh<P>(
    topology: Topology<P>,
    object: TopoCollection<P>,
    filter: (a: TopoGeometry<P>, b: TopoGeometry<P>) => boolean,
  ): MultiLineString
}

declare module 'clipper-lib' {
  interface Corner {
    X: number
    Y: number
  }
  interface PolyNode {
    Childs(): PolyNode[]
    Contour(): Corner[]
  }
  const ClipperLib: {
    Clipper: new () => {
      AddPath(path: Corner[], type: number, closed: boolean): void
      AddPaths(paths: Corner[][], type: number, closed: boolean): void
      Execute(operation: number, result: PolyNode, subjectFill: number, clipFill: number): void
    }
    PolyTree: new () => PolyNode
    PolyType: { ptSubject: number; ptClip: number }
    ClipType: { ctDifference: number }
    PolyFillType: { pftNonZero: number; pftEvenOdd: number }
  }
  export default ClipperLib
}
