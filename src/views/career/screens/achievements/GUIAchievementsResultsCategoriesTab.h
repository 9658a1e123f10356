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

    // Fills the tab, once. The buttons show a category's achievements in the details. sLastCategory, in which the club
    // has reached something last, is open at first; if it is empty, the first category is.
    void setData(const Data_v_achievement_summary& summary, const QString& sLastCategory,
                 const Ref<GUIAchievementsDetails>& details);

protected:
    void build() override;

private:
    void onCategory(const ElementMouseEvent& event);
    void closeOthers(const GUIElement* category);
    // Moves all categories to their places, since an open one is higher than a closed one.
    void layOut();

    std::vector<Ref<GUIAchievementsCategoryElement>> _categories;
};
