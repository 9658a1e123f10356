#pragma once

#include "frame/news/container/SimpleEventContainer.h"

class GUIButtonBehavior;

// Tells that the club has no money left: how much it owes, how long it has, and where the player can do something about
// it.
class BankruptEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void init() override;
    QString getEventText() const override { return text(1); }
    void buildContent() override;

private:
    QString text(int nPart) const;
    void addWays();
    void addCalendar();
    void onWay(const ElementMouseEvent& event);

    std::vector<Ref<GUIButtonBehavior>> _ways;
};
