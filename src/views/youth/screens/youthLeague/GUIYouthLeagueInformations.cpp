#include "views/youth/screens/youthLeague/GUIYouthLeagueInformations.h"

#include "core/util/GLocale.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/youth/screens/youthLeague/GUILeagueYouthMatchSchedule.h"
#include "views/youth/screens/youthLeague/GUIYouthAwardInfoContainer.h"

static constexpr double Margin = 8;

void GUIYouthLeagueInformations::build()
{
    constexpr int TabHeight = 38;
    GUI_KQ_Container::build();
    _tabSheet = make<GUI_KQ_TabSheet>(getContainer());
    _tabSheet->styleGUITabSheetBehavior()->numTabs = 2;
    _tabSheet->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = TabHeight;
    _tabSheet->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - 2 * Margin);
    _tabSheet->move(Margin, Margin);
    _tabSheet->addTab(GLocale::getLang(u"label_matchschedule_caps"_s));
    _tabSheet->addTab(GLocale::getLang(u"label_rewards_caps"_s));

    _schedule = make<GUILeagueYouthMatchSchedule>(_tabSheet->getTabContent(TAB_MATCHES));
    _schedule->setSize(_tabSheet->getContainerWidth(), _tabSheet->getContainerHeight() - Margin);
    _schedule->move(0, Margin);
    _tabSheet->buildPageWhenShown(TAB_AWARDS, {this, &GUIYouthLeagueInformations::buildAwards});
    _tabSheet->select(TAB_MATCHES, GUITabSheet::AtOnce);
}

void GUIYouthLeagueInformations::buildAwards(KQSprite* page)
{
    constexpr double Height = 100;
    for (int i = 0; i < 2; ++i) {
        const auto award = make<GUIYouthAwardInfoContainer>(page);
        award->setSize(_tabSheet->getContainerWidth(), Height);
        award->move(0, Margin + i * (Height + Margin));
        _awards.append(award);
    }
    showAwards();
}

void GUIYouthLeagueInformations::showAwards()
{
    int nPlace = 1;
    for (const Ref<GUIYouthAwardInfoContainer>& award : _awards)
        award->setData(nPlace++);
}

void GUIYouthLeagueInformations::getData(const LeagueId& league)
{
    _schedule->getData(league);
    // The club may have gone up or down, and the rewards are always those of its own league.
    showAwards();
}
