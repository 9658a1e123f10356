#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIText;
class GUITextHtml;

// A box at the foot of a tab: a sentence, with or without a heading. It has its own height.
class GUICupsBasicTabFooter : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets the texts. The heading can be marked up.
    void setData(const QString& sHeading, const QString& sText);

protected:
    void init() override;
    void build() override;

private:
    Ref<GUITextHtml> _txtHeading;
    Ref<GUIText> _txtText;
};
