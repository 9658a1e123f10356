#pragma once

#include "runtime/base/Role.h"

#include <QString>

class Data_card;
class GUIDragTargetSlot;

// The book with the club's cards, as an interface for the parts of the client below it.
class CardBook : public Role<CardBook> {
public:
    // Opens the page with the card, beside the open card mask.
    virtual void openPageFromCard(const Data_card& /*card*/) {}
    // Opens the first page of a category, beside the open card mask.
    virtual void openPageFromCategory(const QString& /*sCategory*/) {}
    virtual void closeBook() {}
    // Shows the buttons beside the views that open the book.
    virtual void showControl() {}

    // Returns the slot where a card belongs, or nullptr while its page is not shown.
    virtual GUIDragTargetSlot* getDefaultSlot(const Data_card& /*card*/) const { return nullptr; }
    // Counts the cards that are left, and shows which of them the mask takes. Called when one was put into a card mask
    // or taken out of it.
    virtual void refreshCards() {}
};
