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

    // Makes the controls of the element in the middle work. Called after every move.
    virtual void addListener() {}
    // Ends that. Called for all other elements after every move.
    virtual void removeListener() {}

private:
    int _nIndex = 0;
};
