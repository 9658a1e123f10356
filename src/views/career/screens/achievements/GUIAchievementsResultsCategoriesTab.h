#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_v_achievement_summary;
class ElementMouseEvent;
class GUIAchievementsCategoryElement;
class GUIAchievementsDetails;

// The categories below each other. At most one of them is open: it has buttons that lead to its achievements.
class GUIAchievementsResultsCategoriesTab : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Fills the tab, once. sOpen is the category that is open at first; if it is empty, the first one is.
    void setData(const Data_v_achievement_summary& summary, const QString& sOpen,
                 const Ref<GUIAchievementsDetails>& details);

protected:
    void build() override;

private:
    void onCategory(const ElementMouseEvent& event);
    // Closes all other categories, and moves all to their new places.
    void closeAllBut(const GUIElement* open);

    std::vector<Ref<GUIAchievementsCategoryElement>> _categories;
};
