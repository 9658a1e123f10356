#pragma once

#include "core/ui/elements/GUIElement.h"

class StyleGUIPremiumIcon : public Object {
public:
    Rgb nIconColor = 0;
    // The gap between the frame and the icon.
    double nIconOffset = 2;
    double nLineThickness = 1;
};

// Marks what belongs to the premium membership: an icon in a square frame.
class GUIPremiumIcon : public GUIElement {
public:
    using GUIElement::GUIElement;

    const Ref<StyleGUIPremiumIcon>& styleGUIPremiumIcon() const { return _styleGUIPremiumIcon; }

protected:
    void build() override;

private:
    Ref<StyleGUIPremiumIcon> _styleGUIPremiumIcon = make<StyleGUIPremiumIcon>();
};
