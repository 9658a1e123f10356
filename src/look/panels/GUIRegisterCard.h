#pragma once

#include "look/panels/GUI_KQ_Content.h"
#include "runtime/value/Value.h"

// A page of a GUIRegisterContainer, which usually makes it when its tab is first selected. Derive from it to fill it.
class GUIRegisterCard : public GUI_KQ_Content {
public:
    GUIRegisterCard(KQSprite* spParent, int nIndex) : GUI_KQ_Content(spParent), _nRegisterCardIndex(nIndex) {}

    // Called before each enter(), with the data that the container's owner has given for the page, if there are any.
    virtual void setData(const Value& /*oData*/) {}
    // Called whenever the page's tab is selected, even if it was selected already.
    virtual void enter() {}
    // Called before the next selection of any tab.
    virtual void leave() {}

    // The index that its tab had when the page was made.
    int nRegisterCardIndex() const { return _nRegisterCardIndex; }

private:
    const int _nRegisterCardIndex;
};
