#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_club_achievement;

// An achievement in the list: what it asks for, how far the club has come, and a ribbon for each reward. A tap on it is
// told by ElementMouseEvent::CLICK_EVENT.
class GUIAchievementsDetailsWidget : public GUI_KQ_Content {
public:
    // The club has not reached the achievement yet.
    static constexpr Literal STATE_ACTIVE = u"active";
    // The club has reached the achievement, and the player has not looked at it yet. Once he has, it is "viewed".
    static constexpr Literal STATE_PASSED = u"passed";

    GUIAchievementsDetailsWidget(Sprite* spParent, const Ref<Data_club_achievement>& achievement)
        : GUI_KQ_Content(spParent),
          _achievement(achievement)
    {}

    const Ref<Data_club_achievement>& achievement() const { return _achievement; }
    void select(bool bSelect);

protected:
    void build() override;

private:
    bool bIsAchieved() const;
    ColorGradientDescriptor backgroundColors(bool bSelected) const;
    QString progressText() const;
    void buildTexts(double xRibbons);
    void buildPoints();
    // Builds the ribbons at the right. Returns where the texts beside them must end.
    double buildRibbons();
    void onClick();

    const Ref<Data_club_achievement> _achievement;
};
