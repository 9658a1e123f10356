#pragma once

#include "look/panels/GUI_KQ_Content.h"
#include "runtime/value/Value.h"

// A page of a register container.
class GUIRegisterCard : public GUI_KQ_Content {
public:
    GUIRegisterCard(KQSprite* spParent, int nIndex) : GUI_KQ_Content(spParent), _nRegisterCardIndex(nIndex) {}

    // Each time its tab is selected, also when it was already: what was given for it, if anything, and that it is
    // shown. Before the next selection it is left.
    virtual void setData(const Value& /*oData*/) {}
    virtual void enter() {}
    virtual void leave() {}

    // The index that its tab had when the page was made.
    int nRegisterCardIndex() const { return _nRegisterCardIndex; }

private:
    const int _nRegisterCardIndex;
};
