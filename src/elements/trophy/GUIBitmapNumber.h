#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIImage;

// A number made of pictures of its digits, side by side in the middle. It shows once all of them are there. Its fields are set before
// setSize().
class GUIBitmapNumber : public GUIElement {
public:
    using GUIElement::GUIElement;

    QString sValue;
    // The folder of the digits, with its slash.
    QString sAssetPath;
    double nAssetScaleX = 1;
    double nAssetScaleY = 1;

protected:
    void build() override;

private:
    void onDigit();

    QList<Ref<GUIImage>> _digits;
};
