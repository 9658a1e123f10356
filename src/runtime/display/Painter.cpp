#include "runtime/display/Painter.h"

#include "runtime/display/Drawing.h"
#include "runtime/display/Node.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Sprite.h"

namespace {

int channel(int value, double multiplier, double offset)
{
    return std::clamp(int(std::floor(value * multiplier + offset + 0.5)), 0, 255);
}

QColor transformed(const QColor& color, const ColorTransform& transform)
{
    return QColor(channel(color.red(), transform.redMultiplier, transform.redOffset),
                  channel(color.green(), transform.greenMultiplier, transform.greenOffset),
                  channel(color.blue(), transform.blueMultiplier, transform.blueOffset),
                  channel(color.alpha(), transform.alphaMultiplier, transform.alphaOffset));
}

QImage transformed(const QImage& image, const ColorTransform& transform)
{
    QImage result = image.convertToFormat(QImage::Format_ARGB32);
    for (int y = 0; y < result.height(); ++y) {
        auto* line = reinterpret_cast<QRgb*>(result.scanLine(y));
        for (int x = 0; x < result.width(); ++x)
            line[x] = qAlpha(line[x]) == 0 ? 0 : transformed(QColor::fromRgba(line[x]), transform).rgba();
    }
    return result.convertToFormat(QImage::Format_ARGB32_Premultiplied);
}

} // namespace

Painter::Painter(QPainter& painter, const QTransform& base, const QRectF& visible, bool smooth)
    : _painter(painter),
      _visible(visible),
      _smooth(smooth)
{
    _state.transform = base;
    _painter.setRenderHint(QPainter::Antialiasing, smooth);
}

void Painter::draw(const Node* node)
{
    if (!node->visible() || node->_alpha <= 0)
        return;
    const QTransform transform = node->transform() * _state.transform;
    if (!_visible.intersects(transform.mapRect(node->extent().painted)) || node->paintedInParent().isEmpty())
        return;
    const State before = _state;
    _state.transform = transform;
    _state.alpha *= node->_alpha;
    const ColorTransform colors = node->colorTransform();
    if (!colors.isIdentity())
        _state.colors = _state.colors.after(colors);
    drawContent(node);
    _state = before;
}

void Painter::drawContent(const Node* node)
{
    const std::optional<QRectF> scroll = node->scrollRect();
    const Node* mask = node->mask();
    if (!scroll && !mask) {
        node->paint(*this);
        return;
    }
    _painter.save();
    _painter.setTransform(_state.transform);
    if (scroll)
        _painter.setClipRect(*scroll, Qt::IntersectClip);
    if (mask) {
        QPainterPath area;
        if (const auto* sprite = dynamic_cast<const Sprite*>(mask))
            area = const_cast<Sprite*>(sprite)->graphics().fillArea();
        else if (const auto* shape = dynamic_cast<const Shape*>(mask))
            area = const_cast<Shape*>(shape)->graphics().fillArea();
        QTransform toNode;
        for (const Node* step = mask; step; step = step->parent())
            toNode *= step->transform();
        QTransform fromNode;
        for (const Node* step = node; step; step = step->parent())
            fromNode *= step->transform();
        _painter.setClipPath((toNode * fromNode.inverted()).map(area), Qt::IntersectClip);
    }
    node->paint(*this);
    _painter.restore();
}

QPainter& Painter::painter()
{
    _painter.setTransform(_state.transform);
    _painter.setOpacity(_state.alpha);
    return _painter;
}

QColor Painter::colorHere(Rgb color, double alpha) const
{
    QColor result = QColor::fromRgb(color & 0xFFFFFF);
    result.setAlphaF(float(std::clamp(alpha, 0.0, 1.0)));
    return _state.colors.isIdentity() ? result : transformed(result, _state.colors);
}

QBrush Painter::brushHere(const QBrush& brush) const
{
    if (_state.colors.isIdentity())
        return brush;
    QBrush result = brush;
    if (const QGradient* gradient = brush.gradient()) {
        QGradient changed = *gradient;
        QGradientStops stops = gradient->stops();
        for (QGradientStop& stop : stops)
            stop.second = transformed(stop.second, _state.colors);
        changed.setStops(stops);
        result = QBrush(changed);
        result.setTransform(brush.transform());
    } else if (brush.style() == Qt::TexturePattern) {
        result.setTextureImage(transformed(brush.textureImage(), _state.colors));
    } else {
        result.setColor(transformed(brush.color(), _state.colors));
    }
    return result;
}

void Painter::drawGraphics(const Graphics& graphics)
{
    if (!graphics._drawing)
        return;
    QPainter& to = painter();
    for (const DrawingGroup& group : graphics._drawing->groups) {
        if (group.fill && !group.fillPath.isEmpty() &&
            !(group.fill->style() == Qt::SolidPattern && group.fill->color().alpha() == 0 &&
              _state.colors.isIdentity())) {
            to.setRenderHint(QPainter::SmoothPixmapTransform, group.smoothFill && _smooth);
            to.fillPath(group.fillWithin.isEmpty() ? group.fillPath : group.fillPath.intersected(group.fillWithin),
                        brushHere(*group.fill));
        }
        for (const Stroke& stroke : group.strokes) {
            if (stroke.path.elementCount() < 2)
                continue;
            QPen pen = stroke.pen;
            pen.setBrush(brushHere(pen.brush()));
            to.strokePath(stroke.path, pen);
        }
    }
}

void Painter::drawImage(const QRectF& target, const QImage& image, bool smooth)
{
    QPainter& to = painter();
    to.setRenderHint(QPainter::SmoothPixmapTransform, smooth && _smooth);
    to.drawImage(target, _state.colors.isIdentity() ? image : transformed(image, _state.colors));
}
