#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIText;

// Tells when the fan shop sells next. The element is as wide as its icon and text.
class GUIMdseNextSaleDisplay : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets the time of the next sale; 0 while there is nothing to sell.
    void setData(qint64 nTimestamp);

protected:
    void build() override;
    // Nothing changes with the width: setData() sets it by the text.
    void doResize() override {}

private:
    Ref<GUIText> _text;
};
