#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

// One item of a GUICoverFlow. Derive from it.
class GUICoverFlowElement : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Called once, when the element is built.
    virtual void setData(const Value&) {}

    void setIndex(int nIndex) { _nIndex = nIndex; }
    int nIndex() const { return _nIndex; }

    // Only the one in the middle has controls that work: called after every move, for it and for the others.
    virtual void addListener() {}
    virtual void removeListener() {}

private:
    int _nIndex = 0;
};
