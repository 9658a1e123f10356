#include "elements/cardMask/GUICardMaskWindowSquad.h"

#include "core/datas/SameRecord.h"
#include "elements/cardMask/GUICardMaskRegisterCard.h"
#include "elements/cardMask/GUIRegisterCardSquadLoanPlayer.h"
#include "elements/cardMask/GUIRegisterCardSquadSpots.h"
#include "elements/cardMask/GUIRegisterCardSquadTeamSpirit.h"
#include "elements/cardMask/GUIRegisterCardSquadTopPlayer.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/CardEnums.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/stores/DataStorage.h"

void GUICardMaskWindowSquad::buildContent()
{
    constexpr double Side = 24, Top = 16, Height = 464;
    setLocaTitle(u"label_cardmaskplayer6_caps"_s);
    buildRegister(Side, Top, _width - 2 * Side, Height);
    addTab<GUIRegisterCardSquadTeamSpirit>(u"icons/team_spirit.swf"_s);
    addTab<GUIRegisterCardSquadSpots>(u"icons/squad_add_slot.swf"_s);
    // The server can switch this tab off. -1 says that it has not.
    const bool bHasLoanPlayers = UtilsViewScreen::isDisabled(u"loan_player_card_mask"_s, u"disable"_s) < 0;
    if (bHasLoanPlayers)
        addTab<GUIRegisterCardSquadLoanPlayer>(u"icons/loan_player.swf"_s);
    updateTopPlayer();
    auto* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventClubConfig::TYPE, {this, &GUICardMaskWindowSquad::updateTopPlayer});
    news->addEventListener(GameNotificationEventClub::TYPE, {this, &GUICardMaskWindowSquad::updateCurrentTab});
    news->addEventListener(GameNotificationEventCardStack::TYPE, {this, &GUICardMaskWindowSquad::updateCurrentTab});
}

QString GUICardMaskWindowSquad::getDefaultCardDeckIdentifier() const { return KQ_Enum_CardDeckContext::COUPON; }

void GUICardMaskWindowSquad::prepareCardMask(const Value&, bool)
{
    selectTab(0);
    _bIsTabSelected = true;
    finishOpening();
}

void GUICardMaskWindowSquad::removeTopPlayer()
{
    const RegisterCardClass tab = classOf<GUIRegisterCardSquadTopPlayer>();
    if (registerContainer()->getIndexOfRegisterCard(tab) < 0)
        return;
    // Begins anew at the first tab, whichever is on view: it may be the one that is about to go.
    if (_bIsTabSelected)
        selectTab(0);
    registerContainer()->removeRegisterCard(tab);
}

void GUICardMaskWindowSquad::updateTopPlayer()
{
    if (!UtilsTopPlayer::isTopPlayerVisible())
        return removeTopPlayer();
    const RegisterCardClass tab = classOf<GUIRegisterCardSquadTopPlayer>();
    if (registerContainer()->getIndexOfRegisterCard(tab) < 0)
        addTab<GUIRegisterCardSquadTopPlayer>(u"icons/top_player.swf"_s);
    const int nTab = registerContainer()->getIndexOfRegisterCard(tab);
    // Without an offer, the tab is there for the one who is hired.
    if (!UtilsTopPlayer::isTopPlayerAvailable())
        return setTabData(nTab, UtilsTopPlayer::getHiredTopPlayer());
    const Ref<Data_top_player> offered = newRecord<Data_top_player>(DataStorage::dataConfigClub()->topPlayer);
    setTabData(nTab, offered);
    // The coupon hires whoever is on offer. If the tab on view still has another footballer, it is selected anew: only
    // then it takes over the new one, and the coupon that was laid in for the old one goes back to the card book.
    if (_bIsTabSelected && nCurrentTab() == nTab && !sameRecord(currentTab()->oData().toObject<Data>(), offered))
        selectTab(nTab);
}

void GUICardMaskWindowSquad::updateCurrentTab()
{
    if (_bIsTabSelected)
        currentTab()->setData(currentTab()->oData());
}
