#pragma once

#include "core/ui/elements/GUIElement.h"

class Shape;

class StyleGUIBlittedScrollPane : public Object {
public:
    bool bDrawBackground = false;
    double lineThickness = 0;
    Rgb lineColor = 0;
    double lineAlpha = 0;
};

// Shows a part of what lies in its container.
class GUIBlittedScrollPane : public GUIElement {
public:
    using GUIElement::GUIElement;

    KQSprite* getContainer() const { return _spContainer; }
    // After its content has changed.
    void update() {}
    double getScrollHeight() const { return _spContainer->drawnSize().height(); }
    void scrollVertically(double nY) { _spContainer->y(nY); }

    const Ref<StyleGUIBlittedScrollPane>& styleGUIBlittedScrollPane() const { return _styleGUIBlittedScrollPane; }

protected:
    void build() override;
    void doResize() override;

private:
    Ref<StyleGUIBlittedScrollPane> _styleGUIBlittedScrollPane = make<StyleGUIBlittedScrollPane>();
    Ref<KQSprite> _spContainer;
    Ref<Shape> _shOutline;
    Ref<Shape> _shMask;
};
