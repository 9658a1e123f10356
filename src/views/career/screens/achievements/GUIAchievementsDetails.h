#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Container.h"

class Data_club_achievement;
class GUIAchievementsDetailsBaseContainer;
class GUIAchievementsRewards;
class GameDataEvent;

// Achievements with their rewards: the latest ones, or those of a category.
class GUIAchievementsDetails : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

    // Shows the latest achievements. The rewards below stay as they are: they belong to the achievement that the player
    // has chosen last.
    void showRecent(const QList<Ref<Data_club_achievement>>& achievements);
    // Reads and shows a category's single achievements or, with bCombo, those that consist of others.
    void showCategory(const QString& sCategory, bool bCombo);
    void clear();

protected:
    void build() override;

private:
    // Drops a read that is under way, and what it shows on the list: the waiting circle or a note.
    void dropRead();
    void onFilled(bool bIsEmpty);
    void onSelect(const GameDataEvent& event);

    Ref<GUIAchievementsDetailsBaseContainer> _list;
    Ref<GUIAchievementsRewards> _rewards;
    PanelRead _read;
};
