import ExpoModulesCore
import UIKit

public final class OrbelPdfPagesModule: Module {
  private let queue = DispatchQueue(label: "OrbelPdfPages", qos: .userInitiated, autoreleaseFrequency: .workItem)

  public func definition() -> ModuleDefinition {
    Name("OrbelPdfPages")

    AsyncFunction("draw") { (file: URL, area: CGRect, width: Int, height: Int, target: URL) -> Double in
      guard let document = CGPDFDocument(file as CFURL), let page = document.page(at: 1) else {
        throw Exception(name: "UnreadablePdfException", description: "\(file.lastPathComponent) is not a readable PDF")
      }
      let whole = sizeOf(page)
      // A `CGPDFPage` doesn't retain its document.
      try withExtendedLifetime(document) {
        try draw(page, whole, area, CGSize(width: width, height: height)).write(to: target)
      }
      return whole.width / whole.height
    }.runOnQueue(queue)
  }
}

private func sizeOf(_ page: CGPDFPage) -> CGSize {
  let size = page.getBoxRect(.cropBox).size
  return page.rotationAngle % 180 == 0 ? size : CGSize(width: size.height, height: size.width)
}

private func draw(_ page: CGPDFPage, _ whole: CGSize, _ area: CGRect, _ picture: CGSize) -> Data {
  let format = UIGraphicsImageRendererFormat()
  format.scale = 1
  format.opaque = true
  format.preferredRange = .standard
  return UIGraphicsImageRenderer(size: picture, format: format).jpegData(withCompressionQuality: 0.92) { renderer in
    let canvas = renderer.cgContext
    canvas.setFillColor(gray: 1, alpha: 1)
    canvas.fill(CGRect(origin: .zero, size: picture))
    canvas.scaleBy(x: picture.width / (area.width * whole.width), y: picture.height / (area.height * whole.height))
    canvas.translateBy(x: -area.minX * whole.width, y: -area.minY * whole.height)
    // The origin of PDF coordinates is the bottom left corner.
    canvas.translateBy(x: 0, y: whole.height)
    canvas.scaleBy(x: 1, y: -1)
    canvas.concatenate(
      page.getDrawingTransform(.cropBox, rect: CGRect(origin: .zero, size: whole), rotate: 0, preserveAspectRatio: true))
    canvas.drawPDFPage(page)
  }
}
