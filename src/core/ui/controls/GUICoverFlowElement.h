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

    // Makes the element's controls work, since it has come into the middle. removeListener() ends that for the others.
    // Both are called after every move.
    virtual void addListener() {}
    virtual void removeListener() {}

private:
    int _nIndex = 0;
};
