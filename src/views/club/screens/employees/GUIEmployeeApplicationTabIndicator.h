#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIText;
class Shape;

// A small label with the number of unread applications. It stands on the corner of a tab or a portrait, and is hidden
// when there are none.
class GUIEmployeeApplicationTabIndicator : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setAmount(int nAmount) { setSpecialIndicator(nAmount > 0 ? QString::number(nAmount) : QString()); }
    // Shows a text in place of the number. An empty one hides the label.
    void setSpecialIndicator(const QString& sText);

protected:
    void build() override;

private:
    Ref<Shape> _shBG;
    Ref<GUIText> _txtCounter;
};
