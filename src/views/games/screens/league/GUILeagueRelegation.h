#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIText;
class GUI_KQ_SlideShow;
struct LeagueId;

// The play-offs of a league on two slides: first those for going up, then those against going down. The name
// "relegation" stands for both.
class GUILeagueRelegation : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Reads the play-offs of a league, and shows them. Called once.
    void getData(const LeagueId& league);

protected:
    void build() override;

private:
    enum Slide { UP, DOWN };

    void onSlide();

    Ref<GUIText> _txtTitle;
    Ref<GUI_KQ_SlideShow> _slideShow;
};
