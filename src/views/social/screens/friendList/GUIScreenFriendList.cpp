#include "views/social/screens/friendList/GUIScreenFriendList.h"

#include "core/events/ElementEvent.h"
#include "core/util/GLocale.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/social/screens/friendList/GUIFriendListTab.h"

static constexpr double Edge = 12, Gap = 8;

void GUIScreenFriendList::build()
{
    constexpr double TabHeight = 36;
    const auto panel = make<GUI_KQ_Container>(getContainer());
    panel->setSize(getContainerWidth(), getContainerHeight());
    panel->setLocaTitle(u"label_buddylist_caps"_s);
    _tabs = make<GUI_KQ_TabSheet>(panel->getContainer());
    _tabs->styleGUITabSheetBehavior()->numTabs = int(_pages.size());
    _tabs->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = TabHeight;
    _tabs->setSize(panel->getContainerWidth() - 2 * Edge, panel->getContainerHeight() - 2 * Edge);
    _tabs->move(Edge, Edge);
    _tabs->addTab(GLocale::getLang(u"label_friends_caps"_s));
    constexpr bool IsIcon = true, HasSlideshow = true;
    _tabs->addTab(u"icons/transfer_player_bought.swf"_s, IsIcon, !HasSlideshow,
                  GLocale::getLang(u"label_requests_in_caps"_s));
    _tabs->addTab(u"icons/transfer_player_sold.swf"_s, IsIcon, !HasSlideshow,
                  GLocale::getLang(u"label_requests_out_caps"_s));
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIScreenFriendList::onTab});
    _tabs->select(0, true);
}

void GUIScreenFriendList::onTab()
{
    constexpr Contacts Kinds[] = {Contacts::Friends, Contacts::RequestsIn, Contacts::RequestsOut};
    const int nTab = _tabs->nCurrentTabIndex();
    Ref<GUIFriendListTab>& page = _pages.at(nTab);
    if (page)
        return;
    page = make<GUIFriendListTab>(_tabs->getTabContent(nTab), Kinds[nTab]);
    page->move(0, Gap);
    page->setSize(_tabs->getContainerWidth(), _tabs->getContainerHeight() - Gap);
}
