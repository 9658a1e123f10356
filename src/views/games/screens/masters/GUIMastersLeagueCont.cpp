/*
 * Builds the tab sheet with its four pages and then the controller that fills them. Captions, tab
 * contents and pages are tied together by their order, which is that of the enum Tab.
 */
#include "views/games/screens/masters/GUIMastersLeagueCont.h"

#include "core/util/GLocale.h"
#include "look/controls/GUIScrollableTabSheet.h"
#include "views/games/screens/masters/GUIMastersAttendeeTab.h"
#include "views/games/screens/masters/GUIMastersKOTab.h"
#include "views/games/screens/masters/GUIMastersLeagueCtr.h"
#include "views/games/screens/masters/GUIMastersPrelimTab.h"
#include "views/games/screens/masters/GUIMastersRewardTab.h"

void GUIMastersLeagueCont::build()
{
    constexpr double Margin = 10, TabHeight = 40;
    // Has to keep the order of Tab: the caption at index 1 stands over the page put into
    // TAB_KNOCKOUT. The number of tabs is taken from this array.
    static constexpr Literal Captions[] = {u"label_prelim_caps", u"label_knockout_caps", u"label_rewards_caps",
                                           u"label_attendee_caps"};
    GUICupsBasicCont::build();
    _tabSheet = make<GUIScrollableTabSheet>(getContainer());
    _tabSheet->styleGUITabSheetBehavior()->numTabs = std::size(Captions);
    _tabSheet->setSize(getContainerWidth() - 18, TabHeight);
    _tabSheet->move(Margin, Margin);
    for (const Literal& sCaption : Captions)
        _tabSheet->addTab(GLocale::getLang(sCaption));

    const auto place = [&](GUIElement* page) {
        // What is left below the tabs and two margins: a container 500 high gives pages of 500 -
        // 40 - 20 = 440.
        page->setSize(getContainerWidth(), getContainerHeight() - TabHeight - 2 * Margin);
        page->move(-Margin, Margin);
    };
    place(_tabPrelim = make<GUIMastersPrelimTab>(_tabSheet->getTabContent(TAB_PRELIM)));
    place(_tabKO = make<GUIMastersKOTab>(_tabSheet->getTabContent(TAB_KNOCKOUT)));
    place(_tabReward = make<GUIMastersRewardTab>(_tabSheet->getTabContent(TAB_REWARDS)));
    place(_tabAttendee = make<GUIMastersAttendeeTab>(_tabSheet->getTabContent(TAB_ATTENDEE)));
    // Made after the tab sheet, because the controller's constructor fetches it through
    // tabSheet().
    _ctr = make<GUIMastersLeagueCtr>(this);
    hideChildren();
}

void GUIMastersLeagueCont::controlChildVisibility(bool bShow) { _tabSheet->bIsVisible(bShow); }
