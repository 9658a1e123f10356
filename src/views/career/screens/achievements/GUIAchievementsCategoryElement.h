#pragma once

#include "look/panels/GUI_KQ_Content.h"
#include "views/career/screens/achievements/AchievementCategories.h"

class GUIAchievementsDetails;
class GUI_KQ_Button;

// A category in the list. A tap opens or closes it, and sends ElementMouseEvent::CLICK_EVENT. An open category has two
// buttons: one shows its single achievements, the other those that consist of others.
class GUIAchievementsCategoryElement : public GUI_KQ_Content {
public:
    static constexpr double CLOSED_HEIGHT = 52;
    static constexpr double OPEN_HEIGHT = 100;

    // The count says how many of the category's achievements are reached.
    GUIAchievementsCategoryElement(Sprite* spParent, const AchievementCategory& category, const AchievementCount& count,
                                   const Ref<GUIAchievementsDetails>& details)
        : GUI_KQ_Content(spParent),
          _category(category),
          _count(count),
          _details(details)
    {}

    QString sCategory() const { return _category.sKey; }
    void open(bool bOpen);

protected:
    void build() override;

private:
    void buildCount();
    void onClick();

    const AchievementCategory _category;
    const AchievementCount _count;
    // The panel beside the list, in which the buttons show the achievements.
    const Ref<GUIAchievementsDetails> _details;
    Ref<GUIElement> _buttons;
};
