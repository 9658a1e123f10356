#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

class DataVect;
class GUI_KQ_Content;

// Shows one kind of goods in the shop. It is built anew whenever the player comes to it.
class GUIShopTab : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets whether this part of the shop is open. If not, the tab only says so: it has no items, and nothing but this
    // function may be called. Must be called before setSize().
    void bIsAvailable(bool bIsAvailable) { _bIsAvailable = bIsAvailable; }
    bool bIsAvailable() const { return _bIsAvailable; }

    // Selects the item for which the player was sent here. Each tab says by which keys of oData it finds it. May be
    // called before the items are loaded.
    virtual void selectItem(const Value& /*oData*/) {}

protected:
    // The size of the circle that turns while something is read.
    static constexpr double LOADING_CIRCLE = 60;

    void build() final;
    virtual void buildContent() = 0;
    // Has readOnceMore() called when the next of the answer's offers ends, or at once if one has ended since the gateway
    // gave the answer, which the client may have kept. The next answer may still have that offer, so the function is
    // called again a little later. The ends are moments on the server's clock; 0 stands for none.
    void waitForNextEnd(const DataVect& answer, const QList<qint64>& ends);
    // Asks the gateway for the offers, even while the client still keeps the last answer: one of them has ended, and
    // nobody shall buy on its terms.
    virtual void readOnceMore() {}
    // Makes a box with a text, for a tab that has nothing else to show.
    Ref<GUI_KQ_Content> makeNote(const QString& sLocaId);

private:
    bool _bIsAvailable = true;
};
