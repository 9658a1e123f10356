/*
 * Joins a list of achievements with a panel for the rewards of the chosen one. The list is filled
 * either with achievements handed over or with a category's, read from the gateway through _read.
 * Both ways first drop an earlier read, so that a late answer cannot replace what was asked for
 * last. A choice in the list arrives as an event and goes on to the rewards.
 */
#include "views/career/screens/achievements/GUIAchievementsDetails.h"

#include "core/datas/DataVect.h"
#include "core/events/GameDataEvent.h"
#include "game/gateway/CareerGateway.h"
#include "game/records/DataCareer.h"
#include "views/career/screens/achievements/GUIAchievementsDetailsBaseContainer.h"
#include "views/career/screens/achievements/GUIAchievementsRewards.h"

void GUIAchievementsDetails::build()
{
    constexpr double Margin = 12, ListHeight = 359;
    GUI_KQ_Container::build();
    setLocaTitle(u"label_details_caps"_s);
    const double w = getContainerWidth() - 2 * Margin;
    _list = make<GUIAchievementsDetailsBaseContainer>(getContainer());
    _list->setSize(w, ListHeight);
    _list->move(Margin, Margin);
    _list->setLocaTitle(u"label_recent_achievements"_s);
    _list->addEventListener(GameDataEvent::DATA_EVENT, {this, &GUIAchievementsDetails::onSelect});
    // The list ends at 12 + 359 = 371; after another margin the rewards begin at 383 and take the
    // remaining height.
    const double y = ListHeight + 2 * Margin;
    _rewards = make<GUIAchievementsRewards>(getContainer());
    _rewards->move(Margin, y);
    _rewards->setSize(w, getContainerHeight() - y - Margin);
    // Comes after the list is made, because the read shows its waiting circle and notes on it.
    _read.panel(_list);
}

void GUIAchievementsDetails::clear()
{
    dropRead();
    _list->setData({});
    _rewards->setData(nullptr);
}

void GUIAchievementsDetails::showRecent(const QList<Ref<Data_club_achievement>>& achievements)
{
    dropRead();
    _list->setLocaTitle(u"label_recent_achievements"_s);
    _list->setData(achievements);
    onFilled(achievements.isEmpty());
}

void GUIAchievementsDetails::showCategory(const QString& sCategory, bool bCombo)
{
    // Empties list and rewards at once, so that nothing old stands under the new title while the
    // answer is awaited.
    clear();
    _list->setLocaTitle(bCombo ? u"label_combo"_s : u"label_single_achievement"_s);
    // Captures copies, since sCategory is a reference that may not outlive this call.
    const auto request = [=] { return CareerGateway::achievementsOf(sCategory, bCombo); };
    const auto onAchievements = [this, bCombo](const Ref<DataVect>& rows) {
        const auto achievements = rows->getElements<Data_club_achievement>();
        _list->setData(achievements, bCombo);
        onFilled(achievements.isEmpty());
    };
    _read.start(request, {this, onAchievements}, {}, u"achievementCategoryData"_s);
}

// An empty list gets the note of _read; otherwise the rewards panel is told to invite.
void GUIAchievementsDetails::onFilled(bool bIsEmpty)
{
    if (bIsEmpty)
        _read.showEmpty();
    else
        _rewards->invite();
}

void GUIAchievementsDetails::dropRead()
{
    _read.drop();
    _read.showContent();
}

void GUIAchievementsDetails::onSelect(const GameDataEvent& event)
{
    _rewards->setData(as<Data_club_achievement>(event.data()));
}
