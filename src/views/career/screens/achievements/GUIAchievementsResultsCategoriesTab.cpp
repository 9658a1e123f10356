#include "views/career/screens/achievements/GUIAchievementsResultsCategoriesTab.h"

#include "core/events/ElementMouseEvent.h"
#include "look/panels/GUI_KQ_Content.h"
#include "views/career/screens/achievements/AchievementCategories.h"
#include "views/career/screens/achievements/GUIAchievementsCategoryElement.h"

void GUIAchievementsResultsCategoriesTab::build()
{
    GUIInfoContainer::build();
    setLocaTitle(u"label_categories"_s);
}

void GUIAchievementsResultsCategoriesTab::setData(const Data_v_achievement_summary& summary,
                                                  const QString& sLastCategory,
                                                  const Ref<GUIAchievementsDetails>& details)
{
    constexpr double Margin = 8;
    const auto ground = make<GUI_KQ_Content>(getContainer());
    ground->styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrAlpha();
    ground->styleGUIContent()->rounding.setAll(0);
    ground->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - 2 * Margin);
    ground->move(Margin, Margin);
    for (const AchievementCategory& category : AchievementCategories) {
        const auto element = make<GUIAchievementsCategoryElement>(
            ground->getContainer(), category, AchievementCount::ofCategory(summary, category.sKey), details);
        element->setSize(ground->width() - 2 * Margin, GUIAchievementsCategoryElement::CLOSED_HEIGHT);
        element->move(Margin);
        element->addEventListener(ElementMouseEvent::CLICK_EVENT,
                                  {this, &GUIAchievementsResultsCategoriesTab::onCategory});
        _categories.push_back(element);
    }
    const auto last = std::ranges::find(_categories, sLastCategory, &GUIAchievementsCategoryElement::sCategory);
    const Ref<GUIAchievementsCategoryElement>& opened = last == _categories.end() ? _categories.front() : *last;
    opened->open(true);
    layOut();
}

// Called when the player has tapped a category, which has opened or closed itself already.
void GUIAchievementsResultsCategoriesTab::onCategory(const ElementMouseEvent& event)
{
    closeOthers(event.element());
    layOut();
}

void GUIAchievementsResultsCategoriesTab::closeOthers(const GUIElement* category)
{
    for (const Ref<GUIAchievementsCategoryElement>& other : _categories)
        if (other != category)
            other->open(false);
}

void GUIAchievementsResultsCategoriesTab::layOut()
{
    constexpr double Top = 7, Gap = 6;
    double y = Top;
    for (const Ref<GUIAchievementsCategoryElement>& category : _categories) {
        category->move(Unset, y);
        y += category->height() + Gap;
    }
}
