#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_v_achievement_summary;
class ElementMouseEvent;
class GUIAchievementsCategoryElement;
class GUIAchievementsDetails;

// The categories below each other. One of them at a time is open, and leads to its achievements.
class GUIAchievementsResultsCategoriesTab : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Fills the tab, once. sLastCategory, that of the latest achievement, is open at first; without one the first
    // category.
    void setData(const Data_v_achievement_summary& summary, const QString& sLastCategory,
                 const Ref<GUIAchievementsDetails>& details);

protected:
    void build() override;

private:
    void onCategory(const ElementMouseEvent& event);
    // Lays out the categories with one of them open; all others close.
    void layOut(const GUIElement* open);

    std::vector<Ref<GUIAchievementsCategoryElement>> _categories;
};
