#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_club_achievement;
class Data_reward;

// What an achievement brings beside career points, and since when the club has it.
class GUIAchievementsRewards : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the rewards of an achievement. For nullptr the element is empty.
    void setData(const Data_club_achievement* achievement);
    // Tells the player, as long as the element is empty, how to fill it.
    void invite();

protected:
    // Builds nothing yet: setData() does, for each achievement anew.
    void build() override {}

private:
    void buildState(const Data_club_achievement& achievement, bool bHasRewards);
    void buildRewards(const QList<Ref<Data_reward>>& rewards);
    // Builds a reward with its left edge at x.
    void buildReward(const Data_reward& reward, double x);
    void buildPlus();

    Ref<GUIElement> _content;
};
