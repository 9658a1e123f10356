#pragma once

#include "core/ui/elements/GUIElement.h"

class ElementMouseEvent;
class GUISlideShowDot;

class StyleGUISlideShowControl : public Object {
public:
    // Whether the first slide follows the last.
    bool bCycle = true;
    double nDotYPos = 2;
    double nDotSize = 9;
    double nGap = 13;
    // The index of the page of settings, which has an icon in place of its dot; -1 for none.
    int nIndexSettingsTab = -1;
};

// The dots below a slide show, one for each page. A new position is told by ElementEvent::CHANGE_EVENT, whoever sets
// it.
class GUISlideShowControl : public GUIElement {
public:
    GUISlideShowControl(Sprite* spParent, int nLength) : GUIElement(spParent), _nLength(nLength) {}

    void setPosition(int nNewPosition);
    // Returns the current page, which is 0 once the dots are built.
    int nCurrentPos() const { return _nCurrentPos; }

    const Ref<StyleGUISlideShowControl>& styleGUISlideShowControl() const { return _styleGUISlideShowControl; }
    void styleGUISlideShowControl(const Ref<StyleGUISlideShowControl>& style) { _styleGUISlideShowControl = style; }

protected:
    void init() override;
    void build() override;

private:
    void onDot(const ElementMouseEvent& event);

    const int _nLength;
    int _nCurrentPos = -1;
    QList<Ref<GUISlideShowDot>> _vectSlideShowDots;
    Ref<StyleGUISlideShowControl> _styleGUISlideShowControl = make<StyleGUISlideShowControl>();
};
