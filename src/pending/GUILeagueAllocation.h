#pragma once

#include "container/GUI_KQ_Container.h"
#include "controls/GUI_KQ_Button.h"
#include "core/events/ElementMouseEvent.h"

// Where a club without a league chooses one. ElementEvent::COMPLETE_EVENT tells that it has joined.
class GUILeagueAllocation : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

protected:
    void build() override
    {
        GUI_KQ_Container::build();
        setLocaTitle(u"label_league_caps"_s);
        const auto button = make<GUI_KQ_Button>(getContainer());
        button->setSize();
        button->setLocaLabel(u"label_ok_caps"_s);
        button->move((getContainerWidth() - button->width()) / 2, getContainerHeight() / 2, true);
        button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUILeagueAllocation::onJoin});
    }

private:
    void onJoin() { dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this)); }
};
