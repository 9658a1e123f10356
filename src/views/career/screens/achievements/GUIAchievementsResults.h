#pragma once

#include "core/datas/ShownRecords.h"
#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Container.h"

class Data_club_achievement;
class Data_v_achievement_summary;
class GUIAchievementsDetails;
class GUITabSheet;

// The club's achievements by category: how many it has reached, and a list from which the player opens them in the
// details.
class GUIAchievementsResults : public GUI_KQ_Container {
public:
    GUIAchievementsResults(Sprite* spParent, const Ref<GUIAchievementsDetails>& details)
        : GUI_KQ_Container(spParent),
          _details(details)
    {}

    // Reads the achievements. If they have changed, the player sees the first tab and the latest ones again.
    void load();

protected:
    void build() override;

private:
    enum Tab { PROGRESS, CATEGORIES };

    void onAchievements(const Ref<DataVect>& rows);
    void onTab();
    template <class Page>
    Ref<Page> makePage(Tab tab);

    const Ref<GUIAchievementsDetails> _details;
    Ref<GUITabSheet> _tabs;
    // The pages of the two tabs, each made when the player first opens its tab.
    Ref<GUIElement> _progress;
    Ref<GUIElement> _categories;
    Ref<Data_v_achievement_summary> _summary;
    // The latest achievements.
    QList<Ref<Data_club_achievement>> _recent;
    // What the tabs show, to leave them as they are when the same comes again.
    ShownRecords _shown;
    PanelRead _read{this};
};
