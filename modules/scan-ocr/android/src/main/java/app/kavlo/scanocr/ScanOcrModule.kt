package app.kavlo.scanocr

import android.graphics.Bitmap
import android.graphics.Point
import android.net.Uri
import com.google.mlkit.vision.common.InputImage
import com.google.mlkit.vision.text.Text
import com.google.mlkit.vision.text.TextRecognition
import com.google.mlkit.vision.text.chinese.ChineseTextRecognizerOptions
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.CodedException
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class ScanOcrModule : Module() {
  private val recognizer by lazy {
    TextRecognition.getClient(ChineseTextRecognizerOptions.Builder().build())
  }

  override fun definition() = ModuleDefinition {
    Name("ScanOcr")

    // The first picture, whatever it shows, loads the model
    AsyncFunction("warmUp") { promise: Promise ->
      val nothing = Bitmap.createBitmap(32, 32, Bitmap.Config.ARGB_8888)
      recognizer.process(InputImage.fromBitmap(nothing, 0))
        .addOnSuccessListener { promise.resolve(null) }
        .addOnFailureListener { promise.reject(failed(it)) }
    }

    AsyncFunction("recognize") { uri: String, promise: Promise ->
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      val image = InputImage.fromFilePath(context, Uri.parse(uri))
      recognizer.process(image)
        .addOnSuccessListener { text ->
          val lines = text.textBlocks.flatMap { it.lines }.mapNotNull(::lineOf)
          promise.resolve(mapOf("w" to image.width, "h" to image.height, "lines" to lines))
        }
        .addOnFailureListener { promise.reject(failed(it)) }
    }
  }

  private fun lineOf(line: Text.Line): Map<String, Any>? {
    val box = line.cornerPoints ?: return null
    val parts = line.elements.flatMap { it.symbols }.mapNotNull { symbol ->
      symbol.cornerPoints?.let { mapOf("text" to symbol.text, "box" to corners(it)) }
    }
    return mapOf("text" to line.text, "score" to line.confidence, "box" to corners(box), "parts" to parts)
  }

  private fun corners(points: Array<Point>) = points.map { listOf(it.x, it.y) }

  private fun failed(cause: Exception) = CodedException("ERR_SCAN_OCR", cause.message, cause)
}
