#include "runtime/text/TextLine.h"

#include "runtime/display/KeptPicture.h"
#include "runtime/display/Painter.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/text/FontFace.h"
#include "runtime/text/TextBlock.h"

#include <QGlyphRun>
#include <QTextLayout>

struct TextLine::Glyphs {
    QGlyphRun run;
    Rgb color;
    double alpha;
};

TextLine::TextLine() = default;
TextLine::~TextLine() = default;

QString TextLine::shownText() const
{
    return _block ? _block->_layout->text().mid(_firstCharacter, _characterCount).trimmed() : QString();
}

template <class F>
void TextLine::eachRun(F&& function) const
{
    const int end = _firstCharacter + _characterCount;
    int start = 0;
    for (const TextRun& run : _block->_runs) {
        const int next = start + run.length();
        if (next > _firstCharacter && start < end)
            function(run, std::max(start, _firstCharacter), std::min(next, end));
        start = next;
    }
}

void TextLine::show(const Ref<TextBlock>& block, const QTextLine& line)
{
    const double width = line.naturalTextWidth();
    const bool looksTheSame = _block && _firstCharacter == line.textStart() && _characterCount == line.textLength() &&
                              _width == width && _block->looksLike(*block);
    if (!looksTheSame) {
        invalidate();
        _glyphs.clear();
    }
    _block = block;
    _number = line.lineNumber();
    _firstCharacter = line.textStart();
    _characterCount = line.textLength();
    _width = width;
    measure();
    _regions.clear();
    removeChildren();
    eachRun([&](const TextRun& run, int from, int to) {
        if (!run.graphic && !run.pointerListener)
            return;
        // Where the text runs from right to left, a run begins at its right end.
        const auto [left, right] = std::minmax({line.cursorToX(from), line.cursorToX(to)});
        if (run.graphic)
            addGraphic(run, left);
        if (run.pointerListener)
            addRegion(run, left, right);
    });
    mouseEnabled(!_regions.empty());
}

void TextLine::measure()
{
    _ascent = 0;
    _descent = 0;
    eachRun([&](const TextRun& run, int, int) {
        if (run.graphic) {
            _ascent = std::max(_ascent, run.box.height());
            return;
        }
        const FontFace& face = FontFace::of(run.format);
        _ascent = std::max(_ascent, face.ascent);
        _descent = std::max(_descent, face.descent);
    });
}

void TextLine::addGraphic(const TextRun& run, double left)
{
    const Ref<Sprite> box = make<Sprite>();
    box->x(left);
    box->y(-run.box.height());
    box->alpha(run.format.alpha);
    box->addChild(run.graphic);
    addChild(box);
}

void TextLine::addRegion(const TextRun& run, double left, double right)
{
    _regions.push_back({QRectF(left, -_ascent, right - left, height()), run.pointerListener, run.data});
    // Several runs add the same listeners, which count once.
    addEventListener(PointerEvent::CLICK, {this, &TextLine::onClick});
    addEventListener(PointerEvent::MOUSE_MOVE, {this, &TextLine::onMove});
    addEventListener(PointerEvent::ROLL_OVER, {this, &TextLine::onMove});
    addEventListener(PointerEvent::ROLL_OUT, {this, &TextLine::onLeave});
}

void TextLine::collectGlyphs() const
{
    const QTextLine line = _block->_layout->lineAt(_number);
    eachRun([&](const TextRun& run, int from, int to) {
        if (run.graphic)
            return;
        for (const QGlyphRun& glyphs : line.glyphRuns(from, to - from))
            _glyphs.push_back({glyphs, run.format.color, run.format.alpha});
    });
}

void TextLine::paint(Painter& painter) const
{
    Sprite::paint(painter);
    if (_glyphs.empty()) {
        collectGlyphs();
        _picture = std::make_unique<KeptPicture>();
    }
    if (_glyphs.empty())
        return;
    painter.drawAndKeep(*_picture, ownPaintedBounds(), [&](Painter& here) {
        QPainter& to = here.painter();
        for (const Glyphs& glyphs : _glyphs) {
            to.setPen(here.colorHere(glyphs.color, glyphs.alpha));
            to.drawGlyphRun({}, glyphs.run);
        }
    });
}

QRectF TextLine::ownBounds() const { return Sprite::ownBounds() | QRectF(0, -_ascent, _width, height()); }

QRectF TextLine::ownPaintedBounds() const
{
    // Adds a margin, since slanted letters and stacked accents reach beyond their line.
    const double more = height() / 4;
    return ownBounds().adjusted(-more, -more, more, more);
}

bool TextLine::ownContains(const QPointF& point) const
{
    return QRectF(0, -_ascent, _width, height()).contains(point) || Sprite::ownContains(point);
}

Ref<EventDispatcher> TextLine::listenerAt(const QPointF& position) const
{
    const auto found = std::find_if(_regions.begin(), _regions.end(),
                                    [&](const TextRegion& region) { return region.bounds.contains(position); });
    return found == _regions.end() ? nullptr : found->listener;
}

void TextLine::onClick(const PointerEvent& event)
{
    const QPointF position = event.localPosition();
    if (const Ref<EventDispatcher> listener = listenerAt(position))
        listener->dispatchEvent(TextPointerEvent(PointerEvent::CLICK, this, position));
}

void TextLine::onMove(const PointerEvent& event) { hover(listenerAt(event.localPosition()), event.localPosition()); }
void TextLine::onLeave() { hover(nullptr, mousePosition()); }

void TextLine::hover(const Ref<EventDispatcher>& listener, const QPointF& position)
{
    const Ref<EventDispatcher> before = _hovered.get();
    if (listener == before)
        return;
    _hovered = listener;
    if (before)
        before->dispatchEvent(TextPointerEvent(PointerEvent::ROLL_OUT, this, position));
    if (listener)
        listener->dispatchEvent(TextPointerEvent(PointerEvent::ROLL_OVER, this, position));
}

TextPointerEvent::TextPointerEvent(const QString& type, TextLine* line, const QPointF& position)
    : Event(type),
      _line(line),
      _position(position)
{}

std::unique_ptr<Event> TextPointerEvent::clone() const { return std::make_unique<TextPointerEvent>(*this); }
