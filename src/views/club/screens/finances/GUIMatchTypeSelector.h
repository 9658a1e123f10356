#pragma once

#include "look/panels/GUIInfoContainer.h"

class ElementEvent;
class GUIMatchTypeElement;

// The kinds of matches for which the club sets a ticket price, each with that price. ElementEvent::CHANGE_EVENT tells
// of a choice.
class GUIMatchTypeSelector : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Shows the price that holds, and beside it the one that the player has chosen, if that is not saved yet.
    void setPrice(int nKind, qint64 nPrice, qint64 nChosen);
    // Returns the index in TicketPrices::MATCH_TYPES.
    int nKind() const { return _nKind; }
    void select(int nKind);

protected:
    void build() override;

private:
    void showRounds();
    void onElement(const ElementEvent& event);

    std::vector<Ref<GUIMatchTypeElement>> _elements;
    int _nKind = 0;
};
