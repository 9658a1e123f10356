#pragma once

#include "frame/news/container/SimpleEventContainer.h"

class TextContainer;

// Tells that the club is bankrupt: how much it owes, and how many days it has left. Buttons lead to the ways out, such
// as the list of players, of whom some can be sold.
class BankruptEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void init() override;
    QString getEventText() const override { return text(1); }
    void buildContent() override;

private:
    // Returns one of the four texts about the bankruptcy: 1 is that of the event itself, 2 and 4 are paragraphs below,
    // and 3 is the caption of the money.
    QString text(int nPart) const;
    void showMoney();
    void addWaysOut();
    void addCalendar();
    void onWayOut(const ElementMouseEvent& event);

    Ref<TextContainer> _money;
};
