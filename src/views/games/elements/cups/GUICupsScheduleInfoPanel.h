#pragma once

#include "core/ui/elements/GUIElement.h"

class GUITextHtml;

// Explains a competition, paragraph by paragraph, while there is nothing else to show.
class GUICupsScheduleInfoPanel : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Adds a paragraph, which can be marked up.
    void addText(const QString& sText);
    // Replaces all paragraphs by one.
    void setText(const QString& sText);

protected:
    void build() override {}

private:
    std::vector<Ref<GUITextHtml>> _texts;
    double _yNext = 0;
};
