#include "frame/GameLayer.h"

#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/storage/FileSystemStorage.h"
#include "core/style/GameStyle.h"
#include "core/ui/Controller.h"
#include "core/ui/text/GUITextInputMobile.h"
#include "core/util/GLocale.h"
#include "elements/booster/StandardBoosterPackFactory.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "elements/cards/GUIDragManagerCard.h"
#include "elements/menu/GUIUserMenu.h"
#include "elements/registration/GUIWindowRegistration.h"
#include "frame/GUISystemInfoDev.h"
#include "frame/MenuController.h"
#include "frame/SavedLogin.h"
#include "frame/cardDeck/CardDeckBoosterController.h"
#include "frame/cardDeck/GUICardDeck.h"
#include "frame/cardDeck/GUICardDeckPageControl.h"
#include "frame/header/GUIHeader.h"
#include "frame/loginReward/GUIWindowDailyLoginReward.h"
#include "frame/loginReward/GUIWindowLoginCompetition.h"
#include "frame/news/GUIUserEventsIconBar.h"
#include "frame/quests/GUIQuestQueue.h"
#include "frame/searchMenu/GUISearchHelpMenu.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"

namespace {

constexpr int Top = GameStyle::VIEW_POS_Y + GameStyle::HEADER_ADSCREEN_OFFSET + GameStyle::Y_SCREEN_SPACE;
constexpr int NewsX = GameStyle::STAGE_WIDTH - GameStyle::QUEUE_WIDTH - GameStyle::QUEUE_X_POS;

// Replaces a part by a new one, which is built before the old one goes.
template <class Part>
void renew(Ref<Part>& part, double x, double y)
{
    const Ref<Part> old = std::exchange(part, make<Part>(Controller::spHUD()));
    part->move(x, y);
    part->setSize();
    part->hide();
    if (old)
        old->destroy();
}

template <class... Parts>
void destroyAndForget(Ref<Parts>&... parts)
{
    const auto end = [](auto& part) {
        if (part)
            std::exchange(part, nullptr)->destroy();
    };
    (end(parts), ...);
}

QString leagueDb()
{
    const Ref<Data_league>& league = DataStorage::dataLeague();
    return league ? league->db() : QString();
}

} // namespace

void GameLayer::build()
{
    MenuController::getInstance()->init();
    StandardBoosterPackFactory::getInstance()->init();
    // The manager is made here, since from now on it plays the role of CardMasks.
    GUICardMaskManager::getInstance();
    buildHeader();
    buildCardDeck();
    buildQueues();
    _searchHelpMenu = make<GUISearchHelpMenu>(Controller::spHUD());
    constexpr int Gap = 20, Border = 2;
    _searchHelpMenu->move(NewsX, Top + _userEvents->height() + Gap);
    // The menu has two buttons, one below the other.
    _searchHelpMenu->setSize(GameStyle::QUEUE_WIDTH - Border,
                             2 * (GameStyle::QUEUE_WIDTH + GameStyle::BOT_BORDER_HEIGHT - Border));
    _searchHelpMenu->hide();
    // The developers' overlay lies above all layers.
    if (GUISystemInfoDev::bIsWanted())
        _systemInfo = make<GUISystemInfoDev>(Controller::spTooltips()->parent());
    _sClub = ViewOwner::current().sOwnClub();
    _sLeagueDb = leagueDb();
    letGreetingsComeAgain();
    warnIfLoginIsNotKept();
}

// If the player has gone to another one of his clubs, closes what is open, and lets this club's rewards be shown.
void GameLayer::followClub()
{
    const QString sClub = ViewOwner::current().sOwnClub();
    if (std::exchange(_sClub, sClub) == sClub)
        return;
    letGreetingsComeAgain();
    // The greeting closes below, with the other windows. Its end must not open the next one.
    _greeting = nullptr;
    GUITextInputMobile::endTyping();
    GUICardMaskManager::getInstance()->destroy();
    const Sprite* windows = Controller::spWindows();
    for (int i = windows->numChildren() - 1; i >= 0; --i)
        if (const Ref<GUIWindow> window = as<GUIWindow>(windows->childAt(i)))
            window->destroy();
}

void GameLayer::buildHeader() { renew(_header, 0, 0); }

void GameLayer::buildCardDeck()
{
    renew(_cardDeck, GameStyle::VIEW_POS_X, Top);
    renew(_cardDeckControl, GameStyle::QUEUE_X_POS, GameStyle::CARD_DECK_CONTROL_Y);
    _cardDeck->control(_cardDeckControl);
}

void GameLayer::buildQueues()
{
    renew(_userEvents, NewsX, Top);
    renew(_questQueue, GameStyle::QUEUE_X_POS, Top);
}

void GameLayer::show()
{
    MenuController::getInstance()->menuUser()->show();
    // Has the header read the matches that it shows.
    _header->getData();
    _header->show();
    showNews();
    _questQueue->show();
    _searchHelpMenu->show();
    showCardDeckControl();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubConfig::TYPE,
                                                        {this, &GameLayer::onClubConfig});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventLeague::TYPE,
                                                        {this, &GameLayer::onLeague});
    _newDay.listen({this, &GameLayer::onNewDay});
}

void GameLayer::showNews()
{
    if (DataStorage::dataConfigClub()->userevents_active)
        _userEvents->show();
}

void GameLayer::rebuild()
{
    followClub();
    buildHeader();
    _header->getData();
    _header->show();
    MenuController::getInstance()->rebuildMenu();
    buildCardDeck();
    showCardDeckControl();
    buildQueues();
    showNews();
    _questQueue->show();
    createAfterLoginPopup();
}

void GameLayer::showCardDeckControl() { _cardDeckControl->bIsVisible(DataStorage::dataConfigClub()->carddeck_active); }

void GameLayer::destroy()
{
    _hudMessenger->destroy();
    MenuController::getInstance()->destroy();
    GUICardMaskManager::getInstance()->destroy();
    CardDeckBoosterController::getInstance()->destroy();
    destroyAndForget(_header, _cardDeck, _cardDeckControl, _greeting, _userEvents, _questQueue, _searchHelpMenu,
                     _systemInfo);
    GUIDragManagerCard::freeInstance();
    // The layer is no element, so its callbacks do not end by themselves.
    forgetWeakly();
}

void GameLayer::onClubConfig()
{
    showNews();
    createAfterLoginPopup();
}

// Builds the game anew if the club has moved to another country and the client has not heard of it: the answer to the
// player's order was lost, or went to his other phone. Then only the league's row tells. The store still has the club's
// old row: the new one names another database, so the client takes it for a rival's and leaves it out.
void GameLayer::onLeague()
{
    const QString sDb = leagueDb();
    const bool bIsNew = std::exchange(_sLeagueDb, sDb) != sDb;
    if (bIsNew && !sDb.isEmpty() && sDb.compare(DataStorage::dataClub()->club_db, Qt::CaseInsensitive) != 0)
        Navigation::current().enterAgain();
}

// Lets marathon and bonus be shown again: after a login or a change of clubs, and on a new day.
void GameLayer::letGreetingsComeAgain()
{
    GUIWindowLoginCompetition::resetBuildCounter();
    _bIsBonusShown = false;
}

// Greets a player who has stayed in the game until the next day.
void GameLayer::onNewDay()
{
    letGreetingsComeAgain();
    createAfterLoginPopup();
}

int GameLayer::nDaysOfMarathon()
{
    const Data_v_config_club& config = *DataStorage::dataConfigClub();
    const QString& sMarathon = config.login_marathon_type;
    // A marathon that opens by itself only once a day may have done so today.
    if (config.login_marathon_preset_id <= 0 || !GUIWindowLoginCompetition::checkBuildCounter(sMarathon))
        return 0;
    if (sMarathon == u"normal")
        return GUIWindowLoginCompetition::SEVEN_DAYS;
    return sMarathon == u"campaign" ? GUIWindowLoginCompetition::ELEVEN_DAYS : 0;
}

void GameLayer::createAfterLoginPopup()
{
    if (_greeting)
        return;
    if (const int nDays = nDaysOfMarathon(); nDays > 0)
        greet(make<GUIWindowLoginCompetition>(nDays));
    else
        offerBonus();
}

void GameLayer::offerBonus()
{
    const Data_v_config_club& config = *DataStorage::dataConfigClub();
    const bool bIsBonusCollected = config.club_config[u"login_bonus_rewarded"_s].toInt() != 0;
    // The next bonus will be that of another day, so it may be offered.
    if (bIsBonusCollected)
        _bIsBonusShown = false;
    // From the second day of a club on there is a bonus each day.
    else if (config.second_day && !std::exchange(_bIsBonusShown, true))
        greet(make<GUIWindowDailyLoginReward>());
}

void GameLayer::greet(const Ref<GUIWindow>& window)
{
    _greeting = window;
    window->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GameLayer::onGreetingClosed});
}

void GameLayer::onGreetingClosed()
{
    // The daily bonus follows the marathon, and nothing follows the bonus.
    if (as<GUIWindowLoginCompetition>(std::exchange(_greeting, nullptr)))
        offerBonus();
}

// Warns the player if the phone can't keep his login or his settings. If he has no password either, offers him to set
// one: nothing else leads back to his club.
void GameLayer::warnIfLoginIsNotKept()
{
    const bool bHasPassword = DataStorage::dataAccount()->v_pwd_set;
    // The site from which the player comes may log him in without a saved login (sso). Whether the phone keeps anything
    // is found out by writing.
    const bool bCanReturn = bHasPassword || AMFPHPNetConnection::getInstance()->bSSO() || SavedLogin::writeAgain();
    if (bCanReturn && FileSystemStorage::preferences()->checkStorage())
        return;
    const QString sText = GLocale::getLang(u"text_cookieblocked"_s), sTitle = GLocale::getLang(u"label_error_caps"_s);
    if (bHasPassword) {
        PopupManager::showMessagePopup(sText, sTitle);
        return;
    }
    const auto style = make<StyleGUIPopUp>();
    style->bNoButtonRed = true;
    style->sButtonNegLabelKey = u"label_ok_caps"_s;
    style->sButtonPosLabelKey = u"label_setpass_caps"_s;
    style->styleGUIWindow->bDrawCloseButton = false;
    PopupManager::showDecisionPopup(sText, sTitle, GUI_Enum_Alignment::CENTER, style)
        ->addEventListener(DecisionEvent::EVENT, {this, &GameLayer::onPasswordOffered});
}

void GameLayer::onPasswordOffered(const DecisionEvent& event)
{
    if (event.bYes())
        GUIWindowRegistration::secureAccount();
}
