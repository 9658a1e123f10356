#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

// A heading in the list of buildings, between two dotted lines.
class GUIConstructionListSeparator : public GUIElement {
public:
    static constexpr double HEIGHT = 16;

    using GUIElement::GUIElement;

    // Sets the heading's text. Called once, after setSize().
    void setLabel(const QString& sLocaKey, const Value& oObj = {});

protected:
    void build() override {}
};
