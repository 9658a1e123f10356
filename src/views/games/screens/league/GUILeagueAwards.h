#pragma once

#include "core/message/ScreenBus.h"
#include "core/ui/elements/GUIElement.h"
#include "game/gateway/LeagueId.h"

class GUI_KQ_SlideShow;

// What there is to win in a league, and who scores most.
class GUILeagueAwards : public GUIElement {
public:
    using GUIElement::GUIElement;

    void getData(const LeagueId& league);

protected:
    void build() override;

private:
    void onSlide();
    void onOutdated();
    // Fills a slide when it is first seen, or has become old.
    void fill(int nSlide);

    const ScreenBus _bus;
    LeagueId _league;
    Ref<GUI_KQ_SlideShow> _slideShow;
    std::array<bool, 3> _bIsFilled{};
};
