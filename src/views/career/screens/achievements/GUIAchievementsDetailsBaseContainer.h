#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_club_achievement;
class ElementMouseEvent;
class GUIAchievementsDetailsWidget;
class GUIBlittedScrollPane;

// A list of achievements. The one that the player taps is told by GameDataEvent::DATA_EVENT.
class GUIAchievementsDetailsBaseContainer : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Shows the achievements. In a list of combinations the parts of one stand indented below it.
    void setData(const QList<Ref<Data_club_achievement>>& achievements, bool bIsCombo = false);

protected:
    void build() override;

private:
    void onSelect(const ElementMouseEvent& event);

    Ref<GUIBlittedScrollPane> _scrollPane;
    std::vector<Ref<GUIAchievementsDetailsWidget>> _widgets;
};
