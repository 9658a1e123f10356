#pragma once

#include "core/ui/elements/GUIElement.h"

class ElementMouseEvent;
class GUISlideShowDot;

class StyleGUISlideShowControl : public Object {
public:
    // Whether a position after the last dot selects the first one, and a position before the first the last one.
    bool bCycle = true;
    double nDotYPos = 2;
    double nDotSize = 9;
    double nGap = 13;
    // The index of the page of settings, which has an icon in place of its dot; -1 for none.
    int nIndexSettingsTab = -1;
};

// The dots below a slide show, one for each slide; one of them is selected. Where there is no room for so many, each
// dot stands for several slides, and a tap on it leads to the first of them. ElementEvent::CHANGE_EVENT tells of each
// new position, by a tap or by setPosition().
class GUISlideShowControl : public GUIElement {
public:
    GUISlideShowControl(Sprite* spParent, int nLength) : GUIElement(spParent), _nLength(nLength) {}

    void setPosition(int nNewPosition);
    // Returns the index of the current slide.
    int nCurrentPos() const { return _nCurrentPos; }
    int nDots() const { return int(_vectSlideShowDots.size()); }

    const Ref<StyleGUISlideShowControl>& styleGUISlideShowControl() const { return _styleGUISlideShowControl; }
    void styleGUISlideShowControl(const Ref<StyleGUISlideShowControl>& style) { _styleGUISlideShowControl = style; }

protected:
    void init() override;
    void build() override;

private:
    // Returns the dot that stands for a slide.
    GUISlideShowDot* dotOf(int nPosition) const;
    void onDot(const ElementMouseEvent& event);

    // The number of slides.
    const int _nLength;
    int _nCurrentPos = -1;
    QList<Ref<GUISlideShowDot>> _vectSlideShowDots;
    Ref<StyleGUISlideShowControl> _styleGUISlideShowControl = make<StyleGUISlideShowControl>();
};
