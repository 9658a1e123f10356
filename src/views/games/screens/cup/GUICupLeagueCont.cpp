/*
 * Lays out the cup's container with two tabs, one for the knock-out rounds and one for the
 * rewards, and then makes the controller for it.
 */
#include "views/games/screens/cup/GUICupLeagueCont.h"

#include "core/util/GLocale.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/games/screens/cup/GUICupKOTab.h"
#include "views/games/screens/cup/GUICupLeagueCtr.h"
#include "views/games/screens/cup/GUICupRewardTab.h"

void GUICupLeagueCont::build()
{
    constexpr double Margin = 10, Height = 40;
    GUICupsBasicCont::build();
    _tabSheet = make<GUI_KQ_TabSheet>(getContainer());
    _tabSheet->styleGUITabSheetBehavior()->numTabs = 2;
    _tabSheet->setSize(getContainerWidth() - 18, Height);
    _tabSheet->move(Margin, Margin);
    // The tabs must be added in the order of TAB_KNOCKOUT and TAB_REWARDS, by which their contents
    // are fetched below.
    _tabSheet->addTab(GLocale::getLang(u"label_knockout_caps"_s));
    _tabSheet->addTab(GLocale::getLang(u"label_rewards_caps"_s));

    const auto place = [&](GUIElement* page) {
        page->setSize(getContainerWidth(), getContainerHeight() - Style::BUTTON_HEIGHT() - 2 * Margin);
        // The step to the left makes up for the Margin by which the sheet itself was moved, as the
        // page is as wide as the container.
        page->move(-Margin, Margin);
    };
    place(_tabKO = make<GUICupKOTab>(_tabSheet->getTabContent(TAB_KNOCKOUT)));
    place(_tabReward = make<GUICupRewardTab>(_tabSheet->getTabContent(TAB_REWARDS)));
    _ctr = make<GUICupLeagueCtr>(this);
    hideChildren();
}

// The pages lie inside the sheet, so they appear and vanish with it.
void GUICupLeagueCont::controlChildVisibility(bool bShow) { _tabSheet->bIsVisible(bShow); }
