#pragma once

#include "core/ui/elements/GUIElement.h"

// Explains a competition, paragraph by paragraph, while there is nothing else to show.
class GUICupsScheduleInfoPanel : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Adds a paragraph, which can be marked up.
    void addText(const QString& sText);

protected:
    void build() override {}

private:
    double _yNext = 0;
};
