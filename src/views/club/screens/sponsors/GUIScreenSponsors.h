#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class SponsorDeals;

// The club's sponsor: who he is, what he pays, and who else would pay.
class GUIScreenSponsors : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;
    void arrive(const Value& args) override;
    void onDestroy() override;

private:
    Ref<SponsorDeals> _deals;
};
