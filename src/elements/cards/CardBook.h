#pragma once

#include "runtime/base/Role.h"

#include <QString>

class Data_card;
class GUIDragTargetSlot;

// The book with the club's cards, as the card masks call it: CardBook::current().closeBook(). It stands above them, so
// they only know this interface. While there is no book, its functions do nothing.
class CardBook : public Role<CardBook> {
public:
    // Opens the page with the card, beside the open card mask.
    virtual void openPageFromCard(const Data_card& /*card*/) {}
    // Opens the first page of a category, beside the open card mask. The packs have no room there, and close the mask.
    virtual void openPageFromCategory(const QString& /*sCategory*/) {}
    virtual void closeBook() {}
    // Shows the buttons by which the player opens the book. They stand beside the views.
    virtual void showControl() {}

    // Returns the slot of the book where a card belongs, or nullptr while its page is not shown.
    virtual GUIDragTargetSlot* getDefaultSlot(const Data_card& /*card*/) const { return nullptr; }
    // Shows how many copies of each card are left now, and which cards the open mask takes. Called when a card was put
    // into the mask or taken out of it.
    virtual void refreshCards() {}
};
