#pragma once

#include "core/ui/elements/GUIElement.h"
#include "game/gateway/LeagueId.h"

class GUI_KQ_SlideShow;

// Three slides about a league: its prizes, the goals of its clubs, and its best scorers.
class GUILeagueAwards : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets the league, and fills the first slide. Must be called only once. The player fills the others by opening
    // them.
    void getData(const LeagueId& league);

protected:
    void build() override;

private:
    void onSlide();
    void onOutdated();
    // Fills a slide, unless it has been filled and is still up to date.
    void fill(int nSlide);

    LeagueId _league;
    Ref<GUI_KQ_SlideShow> _slideShow;
    std::array<bool, 3> _bIsFilled{};
};
