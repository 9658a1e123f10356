#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

// What the shop shows of one kind. It is built anew whenever the player comes to it.
class GUIShopTab : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Off: it only says that this part of the shop is closed. Before setSize().
    void bIsAvailable(bool bIsAvailable) { _bIsAvailable = bIsAvailable; }
    bool bIsAvailable() const { return _bIsAvailable; }

    // What somebody has sent the player here for, also before it is loaded.
    virtual void selectItem(const Value& /*oData*/) {}

protected:
    void build() final;
    virtual void buildContent() = 0;

private:
    bool _bIsAvailable = true;
};
