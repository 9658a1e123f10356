#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIText;
class Shape;

// Shows how many applications wait to be read, on the corner of what they are for. With 0 it is hidden.
class GUIEmployeeApplicationTabIndicator : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setAmount(int nAmount) { setSpecialIndicator(nAmount > 0 ? QString::number(nAmount) : QString()); }
    void setSpecialIndicator(const QString& sText);

protected:
    void build() override;

private:
    Ref<Shape> _shBG;
    Ref<GUIText> _txtCounter;
};
