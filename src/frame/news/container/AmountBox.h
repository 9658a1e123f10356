#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/display/Color.h"

class GUIImage;
class GUIText;

// A white box with an amount of something, and its icon behind the number: what a player pays, or has.
class AmountBox : public GUIElement {
public:
    AmountBox(Sprite* spParent, const QString& sIcon, Rgb nIconColor)
        : GUIElement(spParent),
          _sIcon(sIcon),
          _nIconColor(nIconColor)
    {}

    void setAmount(qint64 nAmount);

protected:
    void build() override;

private:
    const QString _sIcon;
    const Rgb _nIconColor;
    Ref<GUIText> _text;
    Ref<GUIImage> _icon;
};
