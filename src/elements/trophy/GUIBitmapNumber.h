#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIImage;

// A number made of pictures, one for each digit, in the middle of the element. It is seen once all of them are there.
class GUIBitmapNumber : public GUIElement {
public:
    using GUIElement::GUIElement;

    // The number, the folder of its pictures, which ends with a slash, and the scale, which is that of what the number
    // lies on. Changes count only before setSize().
    QString sValue;
    QString sAssetPath;
    double nAssetScaleX = 1;
    double nAssetScaleY = 1;

protected:
    void build() override;

private:
    void onDigit();

    QList<Ref<GUIImage>> _digits;
    qsizetype _nLoaded = 0;
};
