#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIImage;

// A number made of pictures, one for each digit, in the middle of the element. It is seen once all of them are there.
class GUIBitmapNumber : public GUIElement {
public:
    using GUIElement::GUIElement;

    // The number. Changes of this and all below count only before setSize().
    QString sValue;
    // The folder of the digits' pictures, with a slash at its end.
    QString sAssetPath;
    // The scale of the picture on which the number lies. The digits take it over: they are drawn for the picture's own
    // size.
    double nAssetScaleX = 1;
    double nAssetScaleY = 1;

protected:
    void build() override;

private:
    void onDigit();

    QList<Ref<GUIImage>> _digits;
    qsizetype _nLoaded = 0;
};
