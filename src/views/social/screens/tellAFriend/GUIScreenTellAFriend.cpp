#include "views/social/screens/tellAFriend/GUIScreenTellAFriend.h"

#include "core/events/ElementEvent.h"
#include "core/ui/elements/EndWith.h"
#include "core/util/GLocale.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/social/screens/tellAFriend/GUITellAFriendExternalView.h"
#include "views/social/screens/tellAFriend/GUITellAFriendFriendsTab.h"
#include "views/social/screens/tellAFriend/GUITellAFriendNewInvitationTab.h"
#include "views/social/screens/tellAFriend/GUITellAFriendWindowLotteryNotice.h"

static constexpr double Edge = 12, Gap = 12;

void GUIScreenTellAFriend::build()
{
    constexpr double StatsWidth = 374, TabHeight = 36, TabEdge = 20;
    const auto panel = make<GUI_KQ_Container>(getContainer());
    panel->setSize(getContainerWidth() - StatsWidth - Edge, getContainerHeight());
    panel->setLocaTitle(u"label_tellafriend_caps"_s);
    _tabs = make<GUI_KQ_TabSheet>(panel->getContainer());
    _tabs->styleGUITabSheetBehavior()->numTabs = int(_pages.size());
    _tabs->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = TabHeight;
    _tabs->setSize(panel->getContainerWidth() - 2 * TabEdge, panel->getContainerHeight() - 2 * TabEdge);
    _tabs->move(TabEdge, TabEdge);
    for (const Literal& sTab : {Literal(u"label_invitation_caps"), Literal(u"label_friends_caps")})
        _tabs->addTab(GLocale::getLang(sTab));
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIScreenTellAFriend::onTab});
    _tabs->select(0, GUITabSheet::AtOnce);

    const auto stats = make<GUITellAFriendExternalView>(getContainer());
    stats->setSize(StatsWidth, getContainerHeight());
    stats->move(getContainerWidth() - StatsWidth, 0);
}

// Tells the player at each visit what he can win by inviting friends, as long as there is such a promotion.
void GUIScreenTellAFriend::arrive(const Value&)
{
    const QList<Value> promos = DataStorage::dataConfigClub()->promos.values();
    if ((_notice && !_notice->bIsDestroyed()) ||
        std::ranges::none_of(promos, [](const Value& promo) { return promo[u"feature"_s].toText() == u"taf"; }))
        return;
    _notice = make<GUITellAFriendWindowLotteryNotice>();
    endWith(this, _notice);
}

void GUIScreenTellAFriend::onTab()
{
    const int nTab = _tabs->nCurrentTabIndex();
    Ref<GUIElement>& page = _pages.at(nTab);
    if (page)
        return;
    if (nTab == 0)
        page = make<GUITellAFriendNewInvitationTab>(_tabs->getTabContent(nTab));
    else
        page = make<GUITellAFriendFriendsTab>(_tabs->getTabContent(nTab));
    page->move(0, Gap);
    page->setSize(_tabs->getContainerWidth(), _tabs->getContainerHeight() - Gap);
}
