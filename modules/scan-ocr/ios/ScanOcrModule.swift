import CoreImage
import ExpoModulesCore
import Vision

public final class ScanOcrModule: Module {
  // Reading takes long, and all modules without a queue of their own share one
  private let queue = DispatchQueue(label: "app.kavlo.scanocr", qos: .userInitiated)
  private let lock = NSLock()
  private var reading: VNRequest?

  public func definition() -> ModuleDefinition {
    Name("ScanOcr")

    // The first picture, whatever it shows, loads the model
    AsyncFunction("warmUp") {
      _ = try self.read(CIImage(color: .white).cropped(to: CGRect(x: 0, y: 0, width: 32, height: 32)))
    }
    .runOnQueue(queue)

    AsyncFunction("recognize") { (url: URL) -> [String: Any] in
      guard let image = CIImage(contentsOf: url, options: [.applyOrientationProperty: true]) else {
        throw UnreadablePictureException(url.lastPathComponent)
      }
      return [
        "w": image.extent.width,
        "h": image.extent.height,
        "lines": try self.read(image)
      ]
    }
    .runOnQueue(queue)

    Function("stop") {
      self.lock.lock()
      defer { self.lock.unlock() }
      self.reading?.cancel()
    }
  }

  private func read(_ image: CIImage) throws -> [[String: Any]] {
    let request = VNRecognizeTextRequest()
    request.recognitionLevel = .accurate
    request.recognitionLanguages = ["zh-Hans", "en-US"]
    setReading(request)
    defer { setReading(nil) }
    try VNImageRequestHandler(ciImage: image).perform([request])
    return (request.results ?? []).compactMap { line in
      guard let text = line.topCandidates(1).first else { return nil }
      let corners = [line.topLeft, line.topRight, line.bottomRight, line.bottomLeft]
      return [
        "text": text.string,
        "score": text.confidence,
        // Vision counts from the lower left corner, in shares of the picture
        "box": corners.map { [$0.x * image.extent.width, (1 - $0.y) * image.extent.height] },
        "parts": [] as [Any]
      ]
    }
  }

  private func setReading(_ request: VNRequest?) {
    lock.lock()
    defer { lock.unlock() }
    reading = request
  }
}

internal final class UnreadablePictureException: GenericException<String> {
  override var reason: String {
    "\(param) can't be read as a picture"
  }
}
