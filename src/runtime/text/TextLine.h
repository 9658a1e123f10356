#pragma once

#include "runtime/display/Sprite.h"
#include "runtime/value/Value.h"

class KeptPicture;
class PointerEvent;
class QTextLine;
class TextBlock;
struct TextRun;

// Where a run with a pointerListener lies, in the line's coordinates. A run is a stretch of text in one format, or a
// graphic that stands in the line like a letter.
struct TextRegion {
    QRectF bounds;
    Ref<EventDispatcher> listener;
    Value data;
};

// One line of a text, made by a TextBlock. Its origin is the left end of its baseline.
class TextLine : public Sprite {
public:
    TextLine();
    ~TextLine() override;

    // The size follows from the fonts and graphics, not from the shapes of the letters: a label must not jump when its
    // text changes. Blanks at which the line was broken don't count.
    double width() const override { return _width; }
    double height() const override { return _ascent + _descent; }
    double ascent() const { return _ascent; }
    double descent() const { return _descent; }

    // Returns where the line's part of the block's text begins. A line feed belongs to the line that it ends.
    int firstCharacter() const { return _firstCharacter; }
    int characterCount() const { return _characterCount; }

    // Returns the regions of the runs that have a pointerListener. Without any, taps go to the node in which the line
    // lies.
    const std::vector<TextRegion>& regions() const { return _regions; }
    QString shownText() const override;

protected:
    void paint(Painter& painter) const override;
    QRectF ownBounds() const override;
    QRectF ownPaintedBounds() const override;
    bool ownContains(const QPointF& point) const override;

private:
    friend class TextBlock;
    struct Glyphs;

    // Shows this line of the block, in place of what was shown before.
    void show(const Ref<TextBlock>& block, const QTextLine& line);
    // Calls the function for each run that has a part in this line, with the part's first character and its end.
    template <class F>
    void eachRun(F&& function) const;
    // Makes the line as high as its highest run.
    void measure();
    void addGraphic(const TextRun& run, double left);
    // Adds the region of a run that has a pointerListener.
    void addRegion(const TextRun& run, double left, double right);
    void collectGlyphs() const;

    void onClick(const PointerEvent& event);
    void onMove(const PointerEvent& event);
    void onLeave();
    // Returns the listener of the run at that place, or nullptr.
    Ref<EventDispatcher> listenerAt(const QPointF& position) const;
    void hover(const Ref<EventDispatcher>& listener, const QPointF& position);

    Ref<TextBlock> _block;
    // The line's number in the block.
    int _number = 0;
    int _firstCharacter = 0;
    int _characterCount = 0;
    double _width = 0;
    double _ascent = 0;
    double _descent = 0;
    std::vector<TextRegion> _regions;
    Weak<EventDispatcher> _hovered;
    // The letters' shapes and places, taken from the layout when the line is first painted.
    mutable std::vector<Glyphs> _glyphs;
    // The painted letters, which are shown again until the line looks different.
    mutable std::unique_ptr<KeptPicture> _picture;
};

// Tells a run's pointerListener of a PointerEvent::CLICK, ROLL_OVER or ROLL_OUT on the run.
class TextPointerEvent : public Event {
public:
    TextPointerEvent(const QString& type, TextLine* line, const QPointF& position);

    TextLine* line() const { return _line; }
    // Returns the pointer's place, in the line's coordinates.
    const QPointF& position() const { return _position; }

    std::unique_ptr<Event> clone() const override;

private:
    Ref<TextLine> _line;
    QPointF _position;
};
