#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

// Shows one kind of goods in the shop. It is built anew whenever the player comes to it.
class GUIShopTab : public GUIElement {
public:
    using GUIElement::GUIElement;

    // If off, the tab only says that this part of the shop is closed. Counts only before setSize().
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
