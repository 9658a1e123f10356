#pragma once

#include "look/panels/GUI_KQ_Content.h"
#include "runtime/value/Value.h"

// A page of a register container.
class GUIRegisterCard : public GUI_KQ_Content {
public:
    GUIRegisterCard(KQSprite* spParent, int nIndex) : GUI_KQ_Content(spParent), _nRegisterCardIndex(nIndex) {}

    // These functions are called each time that the page's tab is selected, also when it was already: setData() with
    // what was given for the page, if anything, then enter(). Before the next selection comes leave().
    virtual void setData(const Value& /*oData*/) {}
    virtual void enter() {}
    virtual void leave() {}

    // The index that its tab had when the page was made.
    int nRegisterCardIndex() const { return _nRegisterCardIndex; }

private:
    const int _nRegisterCardIndex;
};
