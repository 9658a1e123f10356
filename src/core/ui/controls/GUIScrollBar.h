#pragma once

#include "core/types/Rounding.h"
#include "core/ui/elements/GUINestedElement.h"

class DragEvent;
class PointerEvent;

class StyleGUIScrollBar : public Object {
public:
    bool bVertical = true;
    // The thumb's length along the track, and its width across it.
    double nHeightThumb = 65;
    double nWidthThumb = Style::SCROLLBAR_SIZE();
    // By how much the thumb grows in thickness under the pointer.
    double nScaleThumbOnRollOver = 1.5;
    // The glow of a dragged thumb, shown only while the player has filters on.
    std::optional<GlowFilter> glowFilterDragging = GlowFilter{.color = 0xFFFFFF, .strength = 1, .quality = 2};
    // The corners of the track, for derived bars that draw it round.
    Rounding rounding = Rounding(0, 0, 0, 0);
};

// A track with a thumb that tells how far something is scrolled: 0 at the start, 1 at the end. The player drags the
// thumb, or taps the track where it shall go. The bar does not move the content: its owner listens for
// ScrollEvent::EVENT and does so. The bar in the game's look is GUI_KQ_ScrollBar.
class GUIScrollBar : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    double nScrollPosition() const { return _nScrollPosition; }
    // Moves the thumb. An owner who has moved the content already wants no event.
    void setScrollPosition(double nScrollPosition, bool bDispatchEvent = true);

    // Show the bar or hide it.
    void enable() { showParts(true); }
    void disable() { showParts(false); }

    const Ref<StyleGUIScrollBar>& styleGUIScrollBar() const { return _styleGUIScrollBar; }
    void styleGUIScrollBar(const Ref<StyleGUIScrollBar>& style) { _styleGUIScrollBar = style; }

protected:
    void init() override;
    void build() override;
    void doResize() override;

    // Draws the track into this sprite, which has been emptied before.
    virtual void drawBackground(KQSprite* spBG);
    // Draws the thumb in the same way.
    virtual void drawThumb(KQSprite* spThumb);
    // Returns the thumb's box, measured from its middle.
    QRectF thumbBox() const;

private:
    double nLengthThumb() const;
    double nLengthTrack() const { return _styleGUIScrollBar->bVertical ? _height : _width; }
    void placeThumb();
    void scaleThumb(double nScale);
    void showParts(bool bShow);
    // Returns the scroll position at which the middle of the thumb is nearest to this place of the track.
    double positionOf(double nPlace) const;
    void dispatchPosition();

    void onTrackClicked(const PointerEvent& event);
    void onRollOver();
    void onRollOut();
    void onDrag(const DragEvent& event);
    void onStartDrag();
    void onStopDrag();

    Ref<StyleGUIScrollBar> _styleGUIScrollBar = make<StyleGUIScrollBar>();
    Ref<KQSprite> _spTrack;
    Ref<KQSprite> _spThumb;
    double _nScrollPosition = 0;
    bool _bIsDragging = false;
};
