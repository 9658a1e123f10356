#pragma once

#include "core/ui/elements/GUIElement.h"

class GUITextHtml;

// Explains a competition, paragraph by paragraph, while there is nothing else to show.
class GUICupsScheduleInfoPanel : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Below the one before it. The text can be marked up.
    void addText(const QString& sText);
    // In place of all others.
    void setText(const QString& sText);

protected:
    void build() override {}

private:
    std::vector<Ref<GUITextHtml>> _texts;
    double _yNext = 0;
};
