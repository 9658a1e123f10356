#pragma once

#include "runtime/base/Role.h"

#include <QString>

class Data_card;
class GUIDragTargetSlot;

// The book with the club's cards, for those that lie below it.
class CardBook : public Role<CardBook> {
public:
    // Beside an open card mask: the page on which the card lies, or the first one of a category.
    virtual void openPageFromCard(const Data_card& /*card*/) {}
    virtual void openPageFromCategory(const QString& /*sCategory*/) {}
    virtual void closeBook() {}
    // The buttons beside the views that open it.
    virtual void showControl() {}

    // Where a card belongs; none while its page is not shown.
    virtual GUIDragTargetSlot* getDefaultSlot(const Data_card& /*card*/) const { return nullptr; }
    // A card was put into a card mask or taken out of it: counts what is left, and shows which cards the mask takes.
    virtual void refreshCards() {}
};
