#pragma once

#include "container/GUI_KQ_Container.h"

// Where a club without a league chooses one.
class GUILeagueAllocation : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

protected:
    void build() override
    {
        GUI_KQ_Container::build();
        setLocaTitle(u"label_league_caps"_s);
    }
};
