#include "runtime/display/Stage.h"

#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/display/Painter.h"

Stage* Stage::getInstance() { return single<Stage>(); }

Stage::Stage() = default;

void Stage::resize(const QSize& size)
{
    if (size == _size)
        return;
    _size = size;
    _picture = QImage(size, QImage::Format_RGB32);
    _changedArea = QRect({}, size);
    dispatchEvent(DisplayEvent(DisplayEvent::RESIZE));
}

void Stage::color(Rgb color)
{
    _color = color;
    _changedArea = QRect({}, _size);
}

void Stage::quality(Quality quality) { _quality = quality; }
void Stage::frameRate(double framesPerSecond) { _frameRate = framesPerSecond; }
void Stage::focus(Node* node) { _focus = node; }

void Stage::callNextFrame(const Callback<>& callback)
{
    if (std::find(_nextFrameCalls.begin(), _nextFrameCalls.end(), callback) == _nextFrameCalls.end())
        _nextFrameCalls.push_back(callback);
}

void Stage::markChanged(const Node* node)
{
    node->_changed = true;
    _changedNodes.push_back(node);
    markArea(node);
}

void Stage::markArea(const Node* node)
{
    if (!node->visible())
        return;
    const QRectF area = node->rectTo(nullptr, node->extent().painted);
    // One pixel more on each side for what smoothing spreads.
    if (!area.isEmpty())
        _changedArea += area.toAlignedRect().adjusted(-1, -1, 1, 1) & QRect({}, _size);
}

QRegion Stage::renderFrame()
{
    for (const Callback<>& callback : std::exchange(_nextFrameCalls, {}))
        guard([&] { callback(); });

    for (const Ref<const Node>& node : std::exchange(_changedNodes, {})) {
        node->_changed = false;
        if (node->isOnStage())
            markArea(node);
    }
    const QRegion changed = std::exchange(_changedArea, {});
    if (changed.isEmpty() || _picture.isNull())
        return {};
    QPainter painter(&_picture);
    painter.setClipRegion(changed);
    painter.fillRect(changed.boundingRect(), QColor::fromRgb(_color));
    Painter(painter, {}, changed.boundingRect()).drawContent(this);
    return changed;
}

Node* Stage::nodeAt(const QPointF& stagePoint) const
{
    Node* hit = const_cast<Stage*>(this)->Sprite::nodeAt(stagePoint);
    return hit == this ? nullptr : hit;
}
