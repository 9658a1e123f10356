#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

// One item of a GUICoverFlow. Derive from it.
class GUICoverFlowElement : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Takes the item's data. Called once, when the element is built.
    virtual void setData(const Value&) {}

    void setIndex(int nIndex) { _nIndex = nIndex; }
    int nIndex() const { return _nIndex; }

    // Makes the element's controls work. Called after every move for the element in the middle.
    virtual void addListener() {}
    // Switches the element's controls off. Called after every move for all other elements.
    virtual void removeListener() {}

private:
    int _nIndex = 0;
};
