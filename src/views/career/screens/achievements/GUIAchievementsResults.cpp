#include "views/career/screens/achievements/GUIAchievementsResults.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/util/GLocale.h"
#include "game/gateway/CareerGateway.h"
#include "game/records/DataCareer.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/career/screens/achievements/GUIAchievementsDetails.h"
#include "views/career/screens/achievements/GUIAchievementsResultsCategoriesTab.h"
#include "views/career/screens/achievements/GUIAchievementsResultsProgressTab.h"

void GUIAchievementsResults::build()
{
    constexpr double Margin = 12, TabButtons = 36;
    GUI_KQ_Container::build();
    setLocaTitle(u"label_achievements_caps"_s);
    _tabs = make<GUI_KQ_TabSheet>(getContainer());
    _tabs->styleGUITabSheetBehavior()->numTabs = 2;
    _tabs->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = TabButtons;
    _tabs->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - 2 * Margin);
    _tabs->move(Margin, Margin);
    _tabs->addTab(GLocale::getLang(u"label_progress_caps"_s));
    _tabs->addTab(GLocale::getLang(u"label_listing_caps"_s));
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIAchievementsResults::onTab});
    load();
}

void GUIAchievementsResults::load()
{
    _details->startWaiting();
    _read.start(&CareerGateway::achievements, {this, &GUIAchievementsResults::onAchievements},
                {_details.get(), &GUIAchievementsDetails::stopWaiting}, u"achievementInit"_s);
}

void GUIAchievementsResults::onAchievements(const Ref<DataVect>& rows)
{
    _details->stopWaiting();
    _summary = rows->getElement<Data_v_achievement_summary>();
    _recent = rows->getElements<Data_club_achievement>();
    QList<Ref<Data>> shown = {_summary};
    for (const Ref<Data_club_achievement>& achievement : std::as_const(_recent))
        shown.append(achievement);
    if (_summary && _shown.are(shown))
        return;
    _shown = shown;
    if (!_summary)
        return _read.showEmpty();
    for (Ref<GUIElement>* page : {&_progress, &_categories})
        if (const Ref<GUIElement> old = std::exchange(*page, nullptr))
            old->destroy();
    _details->clear();
    // Makes the first page anew, by onTab().
    _tabs->select(PROGRESS, GUITabSheet::AtOnce);
}

template <class Page>
Ref<Page> GUIAchievementsResults::makePage(Tab tab)
{
    constexpr double Gap = 8;
    const auto page = make<Page>(_tabs->getTabContent(tab));
    page->setSize(_tabs->getContainerWidth(), _tabs->getContainerHeight() - Gap);
    page->move(0, Gap);
    return page;
}

void GUIAchievementsResults::onTab()
{
    if (!_summary)
        return;
    if (_tabs->nCurrentTabIndex() == PROGRESS) {
        if (!_progress) {
            const auto page = makePage<GUIAchievementsResultsProgressTab>(PROGRESS);
            page->setData(*_summary);
            _progress = page;
        }
        _details->showRecent(_recent);
    } else if (!_categories) {
        const auto page = makePage<GUIAchievementsResultsCategoriesTab>(CATEGORIES);
        page->setData(*_summary, _recent.isEmpty() ? QString() : _recent.first()->v_category_name, _details);
        _categories = page;
    }
}
