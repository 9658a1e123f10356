#include "play/Writes.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/message/ComponentMessenger.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIComboBox.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/GUISpinner.h"
#include "elements/booster/GUIBoosterPack.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "elements/clubSettings/GUIWindowClubSettings.h"
#include "elements/clubSettings/GUIWindowShirt.h"
#include "elements/player/GUIPlayerProfile.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/player/selector/GUIPlayerSelector.h"
#include "elements/thermometer/GUIBaseThermometer.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "elements/youth/GUIYouthPlayerList.h"
#include "frame/GameLayer.h"
#include "frame/MenuController.h"
#include "frame/cardDeck/GUICardDeck.h"
#include "frame/cardDeck/GUICardDeckCardSlot.h"
#include "frame/news/BaseUserEventBubble.h"
#include "frame/news/GUIUserEventsIconBar.h"
#include "frame/news/GUIUserEventsIconBarIcon.h"
#include "game/calls/YouthScouting.h"
#include "game/messages/StadiumMessage.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataStadium.h"
#include "game/records/DataTraining.h"
#include "game/records/DataTransfer.h"
#include "game/records/DataYouth.h"
#include "game/rules/ShopFront.h"
#include "game/rules/UtilsCard.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Caller.h"
#include "gamehost/Rows.h"
#include "gamehost/world/World.h"
#include "look/controls/GUIIconButton.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "look/controls/GUI_KQ_ViewStepper.h"
#include "look/controls/datagrid/GUIDataGridCell_Button.h"
#include "support/LargeIds.h"
#include "views/career/screens/tombola/GUIScreenTombola.h"
#include "views/club/screens/arena/GUIScreenArena.h"
#include "views/club/screens/arena/buildingQueue/GUIDragTargetSlotBuilding.h"
#include "views/club/screens/arena/details/GUIStadiumDetailsName.h"
#include "views/club/screens/arena/themes/GUIArenaThemes.h"
#include "views/club/screens/bank/GUIScreenBank.h"
#include "views/club/screens/employees/GUIScreenEmployees.h"
#include "views/club/screens/finances/GUIScreenFinances.h"
#include "views/club/screens/merchandising/GUIScreenMerchandising.h"
#include "views/club/screens/sponsors/GUIClubSponsorsOfferWidget.h"
#include "views/club/screens/sponsors/GUIScreenSponsors.h"
#include "views/games/screens/league/GUIScreenLeague.h"
#include "views/social/screens/friendList/GUIScreenFriendList.h"
#include "views/social/screens/mails/GUIScreenMails.h"
#include "views/social/screens/mails/MailDraft.h"
#include "views/social/screens/tellAFriend/GUIScreenTellAFriend.h"
#include "views/team/screens/formation/GUIScreenFormation.h"
#include "views/team/screens/player/GUIScreenPlayer.h"
#include "views/team/screens/player/GUISquadDetails.h"
#include "views/team/screens/training/GUIScreenTraining.h"
#include "views/team/screens/training/TrainingPlanner.h"
#include "views/team/screens/transfers/GUIScreenTransfers.h"
#include "views/team/screens/transfers/TransferMarket.h"
#include "views/torvel1on1/screens/challenges/GUIScreenChallenges.h"
#include "views/torvel1on1/screens/specialCups/GUIScreenSpecialCups.h"
#include "views/youth/screens/youthFormation/GUIScreenYouthFormation.h"
#include "views/youth/screens/youthScouting/GUIScreenYouthScouting.h"
#include "views/youth/screens/youthSquad/GUIScreenYouthSquad.h"
#include "views/youth/screens/youthSquad/YouthSquad.h"

#include <QRegularExpression>

namespace {

void chooseLast(AGUIItemControl& control) { control.selectItemAt(control.getNumOfItems() - 1); }

// The functions below lead the player to a place. Some open the finances first: as any screen over which a window or a
// bubble can hang, or to come to the place anew when a test chooses twice.

// Opens the bank with an amount on the slider. Without a tab it stands at the investments.
void openBank(Hand& hand, const QString& sTab, double nAmount)
{
    hand.open<GUIScreenBank>();
    if (!sTab.isEmpty())
        hand.tap(sTab);
    hand.parts<GUIBaseThermometer>().front()->currentValue(nAmount);
}

// Opens a row of the friend list, on one of its tabs.
void openFriend(Hand& hand, const QString& sTab, int nRow)
{
    hand.open<GUIScreenFriendList>();
    hand.tap(sTab);
    hand.tap(hand.parts<GUIDataGridCell_ContextButton>().at(nRow).get());
}

// The manager of this club is no friend of the player's, and never answers.
constexpr int SilentRival = 7009;

// Visits the manager of SilentRival, and taps one of the buttons for contacts there.
void openContact(Hand& hand, const QString& sButton)
{
    constexpr bool ComesBackHere = true;
    hand.open<GUIScreenFinances>();
    MenuController::getInstance()->goToOpponent(
        Value::record({{u"nClubId"_s, hand.known(SilentRival)}, {u"nClubDb"_s, u"int"}}), ComesBackHere,
        UtilsViewScreen::getScreenClass(u"opponent"_s, u"opponentSocial"_s));
    hand.driver->wait(2);
    hand.tap(sButton);
}

// Opens the sponsors with an upgrade that lets a club end its contract.
void openSponsors(Hand& hand)
{
    hand.host.rows().table(u"club_building_upgrades"_s).first().set(u"name"_s, u"business_center"_s);
    hand.open<GUIScreenSponsors>();
}

// The plots of the other buildings that get orders here.
constexpr int TrainingCentre = 203, Office = 215;

// Opens a menu over the stadium, for the building on that plot.
void openStadium(Hand& hand, const QString& sMenu, int nPosition)
{
    GUIScreen* screen = hand.open<GUIScreenArena>();
    const Ref<Data> building = DataStorage::dataVectClubBuilding()->getElementByProps(
        Data_club_building::DATA_ID, Value::record({{u"position"_s, nPosition}}));
    screen->componentMessenger()->dispatchMessage({sMenu, building});
    hand.driver->wait(1);
}

// Opens Delacour's profile at a tab, and at one of its slides.
void openPlayer(Hand& hand, int nTab, int nSlide = 0)
{
    hand.open<GUIScreenFinances>();
    auto* screen = hand.open<GUIScreenPlayer>(
        DataStorage::dataVectPlayer()->getElementById<Data_player>(qint64(hand.known(Delacour))));
    const Ref<GUIPlayerProfile>& profile = screen->squadList()->playerProfile();
    profile->selectProfileTab(nTab);
    hand.driver->wait(1);
    for (; nSlide > 0; --nSlide) {
        hand.driver->swipe(profile, -1);
        hand.driver->wait(1);
    }
}

// Opens a card in the book that the player lacks, and can buy there.
void openMissingCard(Hand& hand)
{
    hand.open<GUIScreenFinances>();
    Ref<Data_card> missing;
    for (const Ref<Data_card>& card : ConstantDataStorage::dataVectCards()->getElements<Data_card>())
        if (card->name == u"form_1")
            missing = card;
    Value stack =
        hand.host.rows().matching(u"v_card_stack"_s, Value::record({{u"card_id"_s, missing->card_id}})).first();
    stack.set(u"amount"_s, 0);
    hand.host.gateway().push(u"v_card_stack"_s, stack);
    // The client asks for news every half minute.
    hand.driver->wait(30);
    GUICardDeck& deck = *GameController::getInstance()->gameLayer()->cardDeck();
    deck.openPageFromCard(*missing);
    hand.driver->wait(1);
    hand.tap(static_cast<Node*>(deck.getDefaultSlot(*missing)));
}

void openStaff(Hand& hand, const QString& sTab)
{
    hand.open<GUIScreenEmployees>();
    hand.tap(sTab);
}

void openScouts(Hand& hand)
{
    hand.open<GUIScreenYouthScouting>();
    hand.driver->waitFor([] { return bool(YouthScouting::getInstance()->config()); });
    hand.driver->wait(1);
}

// Opens the youth squad at the last footballer of whom that is true.
void openYouth(Hand& hand, const std::function<bool(const Data_youthplayer& player)>& isWanted)
{
    const Ref<YouthSquad> squad = hand.open<GUIScreenYouthSquad>()->squad();
    hand.driver->waitFor([&] { return !squad->players().isEmpty(); });
    for (const Ref<Data_youthplayer>& player : squad->players())
        if (isWanted(*player))
            squad->select(player->youthplayer_id);
}

// Opens the youth squad at the footballer who is observed in that slot, or for 0 at one who is not observed.
void openYouth(Hand& hand, int nSlot)
{
    openYouth(hand, [=](const Data_youthplayer& player) { return player.observe == nSlot; });
}

// Opens the shop with a product chosen. sProduct is the name of its place, in the store or on a rack.
void openMerchandise(Hand& hand, const QString& sTab, const QString& sProduct)
{
    hand.open<GUIScreenMerchandising>();
    hand.tap(sTab);
    hand.tap(sProduct);
}

// Opens a card that the player has, in its book.
void openCard(Hand& hand, const QString& sName)
{
    const Data_card* held = nullptr;
    for (const Ref<Data_card>& card : ConstantDataStorage::dataVectCards()->getElements<Data_card>())
        if (card->name == sName && UtilsCard::getPlayableAmount(*card) > 0)
            held = card;
    GUICardDeck& deck = *GameController::getInstance()->gameLayer()->cardDeck();
    deck.openPageFromCard(*held);
    hand.driver->wait(1);
    hand.tap(static_cast<Node*>(deck.getDefaultSlot(*held)));
}

// Opens a card's mask from the book.
void layIn(Hand& hand, const QString& sName)
{
    openCard(hand, sName);
    hand.tap(u"CHOOSE CARD"_s);
}

// Opens the themes of the stadium at the third one, which can be bought.
void openThemes(Hand& hand)
{
    const auto window = make<GUIArenaThemes>(hand.open<GUIScreenArena>()->getContainer());
    window->setSize(810, 424);
    window->move(40, 60);
    // The arrow at the right edge steps on to the next theme.
    for (int i = 0; i < 2; ++i)
        hand.tap(window->localToGlobal({790, 200}));
}

void openShop(Hand& hand, const QString& sCategory, const Value& oOffer)
{
    hand.open<GUIScreenFinances>();
    ShopFront::current().show(sCategory, oOffer);
    hand.driver->wait(1);
}

// Makes this the only one of the news, and opens it.
void openNews(Hand& hand, const QString& sName)
{
    Value news = hand.host.rows().row(u"v_user_event_list"_s);
    for (const QString& sKey : news.keys()) {
        if (news[sKey][u"data_user_event"_s][u"name"_s].toText() != sName)
            news.remove(sKey);
    }
    hand.open<GUIScreenFinances>();
    // The bar may have opened it already.
    if (hand.parts<BaseUserEventBubble>().empty())
        hand.tap(hand.parts<GUIUserEventsIconBarIcon>().back().get());
}

// The id of the news in the log.
constexpr int PastNews = 900;

// Puts a piece of news on top of the log, and opens it.
void openPastNews(Hand& hand, const QString& sName)
{
    constexpr double Day = 86400;
    for (const Value& event : hand.host.rows().table(u"club_user_event"_s)) {
        if (event[u"data_user_event"_s][u"name"_s].toText() != sName)
            continue;
        Value past = event.copyOfMembers();
        past.remove(u"club_user_event_id"_s);
        past.set(u"club_user_event_history_id"_s, PastNews);
        past.set(u"active"_s, event[u"active_stamp"_s].toNumber() + Day);
        hand.host.rows().add(u"club_user_event_history"_s, past);
    }
    hand.open<GUIScreenFinances>();
    hand.tap(hand.parts<GUIUserEventsIconBarIcon>().front().get());
}

// Lets another club challenge the player, and opens the news of it.
void openRivalsChallenge(Hand& hand)
{
    constexpr int Rival = 7002;
    hand.open<GUIScreenFinances>();
    hand.host.world().oneOnOne().challengePlayer(hand.host.rows().byId(u"club"_s, Rival));
    NotificationSystem::getInstance()->forceTick();
    hand.driver->wait(1);
    GameController::getInstance()->gameLayer()->userEvents()->openChallenge();
}

// Opens the fair with the club's only scratch card in that status.
void openFair(Hand& hand, const QString& sStatus)
{
    hand.host.rows().table(u"lottery_booth_ticket"_s).first().set(u"status"_s, sStatus);
    hand.open<GUIScreenTombola>();
}

// Opens the challenges with a rival who is chosen already.
void openChallenge(Hand& hand)
{
    hand.open<GUIScreenChallenges>(Value::record(
        {{u"club_id"_s, hand.known(SilentRival)}, {u"club_db"_s, u"int"}, {u"club_name"_s, u"A silent club"}}));
    hand.driver->wait(1);
}

constexpr bool SentAgain = true;

// The ids and prices are those of the game host's rows.
const Write Writes[] = {
    {"Investment",
     [](Hand& hand) {
         openBank(hand, {}, 40'000);
         chooseLast(*hand.parts<GUI_KQ_TextStepper>().front());
     },
     {u"dealInvestment"_s},
     u"processData bank new_investment"_s,
     Value::record({{u"amount"_s, 40'000}, {u"duration"_s, 8}})},
    {"InvestmentGivenBack",
     [](Hand& hand) {
         openBank(hand, {}, 20'000);
         hand.tap(u"dealInvestment"_s);
     },
     {u"end1"_s, u"YES"_s},
     u"processData bank cancel_investement"_s,
     Value::record({{u"bank_id"_s, 3}})},
    {"Loan",
     [](Hand& hand) { openBank(hand, u"LOANS"_s, 30'000); },
     {u"dealLoan"_s},
     u"processData bank new_loan"_s,
     Value::record({{u"amount"_s, 30'000}})},
    // An amount that does not fit into 32 bits.
    {"LargeLoan",
     [](Hand& hand) {
         Value rules = hand.host.rows().row(u"v_config_bank"_s);
         rules.set(u"max_loan"_s, 6e9);
         openBank(hand, u"LOANS"_s, 5e9);
     },
     {u"dealLoan"_s},
     u"processData bank new_loan"_s,
     Value::record({{u"amount"_s, 5e9}})},
    {"LoanPaidBack",
     [](Hand& hand) {
         hand.open<GUIScreenBank>();
         hand.tap(u"LOANS"_s);
         hand.tap(u"end0"_s);
         hand.tap(u"paybackAmount"_s);
         hand.driver->type(u"50000\n"_s);
     },
     {u"PAY THIS PART"_s},
     u"processData bank redeem_loan"_s,
     Value::record({{u"bank_id"_s, 2}, {u"amount"_s, 50'000}})},
    {"SponsorLeft", &openSponsors, {u"END CONTRACT"_s, u"confirmAction"_s}, u"setElement sponsor_club chancel_contract"_s,
     Value::record({{u"id"_s, 1}})},
    {"SponsorSigned",
     [](Hand& hand) {
         openSponsors(hand);
         hand.tap(u"END CONTRACT"_s);
         hand.tap(u"confirmAction"_s);
         hand.tap(hand.parts<GUIClubSponsorsOfferWidget>().back().get());
     },
     {u"acceptSponsor"_s},
     u"setElement sponsor_club accept"_s,
     Value::record({{u"id"_s, 7}})},
    {"Bid",
     [](Hand& hand) {
         const TransferMarket& market = *hand.open<GUIScreenTransfers>()->market();
         hand.driver->waitFor([&] { return !market.results().isEmpty(); });
         hand.tap(market.results()[1]->surname);
         hand.tap(u"bidButton"_s);
         hand.tap(u"bidAmount"_s);
         hand.driver->type(QString::number(market.selected()->act_bid * 5 / 4) + u'\n');
     },
     {u"sendBid"_s},
     u"setElement transferplayer agent_bid"_s,
     Value::record({{u"id"_s, 2}, {u"bid"_s, 122'250}})},
    {"Watched",
     [](Hand& hand) {
         const TransferMarket& market = *hand.open<GUIScreenTransfers>()->market();
         hand.driver->waitFor([&] { return !market.results().isEmpty() && market.bHasWatchlist(); });
         const auto found =
             std::ranges::find_if(market.results().begin() + 1, market.results().end(),
                                  [](const auto& player) { return !player->v_observe && !player->v_bid; });
         hand.tap((*found)->surname);
     },
     {u"watchButton"_s},
     u"setElement transfer_watchlist set"_s,
     Value::record({{u"transferplayer_id"_s, 3}, {u"type"_s, u"watch"}})},
    {"Forgiven",
     [](Hand& hand) {
         hand.open<GUIScreenFinances>();
         for (const QString& sPlace : {u"settings"_s, u"ACCOUNT"_s, u"Ignored managers"_s, u"Loudmouth"_s})
             hand.tap(sPlace);
     },
     {u"STOP IGNORING"_s},
     u"setElement buddylist remove"_s,
     Value::record({{u"id"_s, 9}})},
    {"TicketPrice",
     [](Hand& hand) {
         hand.open<GUIScreenFinances>();
         hand.tap(u"PRICES"_s);
         hand.tap(u"Cup and play-offs"_s);
         hand.parts<GUIBaseThermometer>().front()->currentValue(33);
     },
     {u"OK"_s},
     u"setElement club arena_ticketprice"_s,
     Value::record({{u"arena_ticketprice_cup"_s, 33}, {u"arena_ticketprice_friendly"_s, 8}}),
     SentAgain},
    {"MailWritten",
     [](Hand& hand) {
         hand.open<GUIScreenMails>();
         MailDraft& draft = *MailDraft::getInstance();
         draft.changeRecipient(
             qint64(hand.known(hand.host.rows().row(u"account.jonas"_s)[u"account_id"_s].toInt())), u"Jonas"_s);
         draft.sHeader = u"Hello"_s;
         draft.sBody = u"How are you?"_s;
         hand.open<GUIScreenMails>(Value::record({{u"sType"_s, u"mail_write"}}));
     },
     {u"sendMail"_s},
     u"processData privateMessage write"_s,
     Value::record({{u"recipient_account_id"_s, 4205}, {u"header"_s, u"Hello"}, {u"body"_s, u"How are you?"}})},
    {"MailsDeleted",
     [](Hand& hand) {
         hand.open<GUIScreenMails>();
         hand.tap(static_cast<Node*>(hand.parts<GUI_KQ_CheckBox>().at(2)->clickLayer().get()));
     },
     {u"deleteMails"_s},
     u"processData privateMessage delete"_s,
     Value::record({{u"message_ids"_s, Value::list({3})}}), SentAgain},
    {"MailReported",
     [](Hand& hand) {
         hand.open<GUIScreenMails>();
         hand.tap(u"Your winger"_s);
         hand.tap(u"REPORT"_s);
         hand.driver->type(u"He insults me."_s);
         // A tap beside the window in which the player types closes it.
         hand.tap(QPointF(1000, 700));
         hand.tap(u"Message"_s);
     },
     {u"REPORT"_s},
     u"processData asperse"_s,
     Value::record({{u"type"_s, u"private_message"},
                    {u"id"_s, 3},
                    {u"reasons"_s, Value::list({u"private_message"})},
                    {u"text"_s, u"He insults me."}}),
     SentAgain},
    {"FriendRemoved",
     [](Hand& hand) { openFriend(hand, u"FRIENDS"_s, 4); },
     {u"REMOVE"_s, u"confirmAction"_s},
     u"setElement buddylist remove"_s,
     Value::record({{u"id"_s, 5}})},
    {"FriendAccepted",
     [](Hand& hand) { openFriend(hand, u"RECEIVED"_s, 0); },
     {u"ACCEPT"_s},
     u"setElement buddylist confirm"_s,
     Value::record({{u"id"_s, 6}})},
    {"FriendDeclined",
     [](Hand& hand) { openFriend(hand, u"RECEIVED"_s, 0); },
     {u"REFUSE"_s, u"confirmAction"_s},
     u"setElement buddylist remove"_s,
     Value::record({{u"id"_s, 6}})},
    {"FriendAsked",
     [](Hand& hand) { openContact(hand, u"addFriend"_s); },
     {u"SEND"_s},
     u"processData buddylistEntry request"_s,
     Value::record({{u"account_id"_s, 4209}})},
    {"ManagerIgnored",
     [](Hand& hand) { openContact(hand, u"ignore"_s); },
     {u"YES"_s},
     u"processData buddylistEntry ignore"_s,
     Value::record({{u"account_id"_s, 4209}})},
    {"FriendInvited",
     [](Hand& hand) {
         hand.open<GUIScreenTellAFriend>();
         hand.tap(u"byEmail"_s);
         const auto inputs = hand.parts<GUIUserInputField>();
         inputs.at(0)->setInput(u"Lou"_s);
         inputs.at(1)->setInput(u"lou@example.org"_s);
         inputs.at(1)->dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT));
     },
     {u"sendInvitation"_s},
     u"setElement friend_invitation inviteByEmail"_s,
     Value::record({{u"friend_name"_s, u"Lou"}, {u"friend_email_address"_s, u"lou@example.org"}})},
    {"InvitationTakenBack",
     [](Hand& hand) {
         hand.open<GUIScreenTellAFriend>();
         hand.tap(u"FRIENDS"_s);
     },
     {u"action"_s, u"confirmAction"_s},
     u"setElement friend_invitation deleteInvitation"_s,
     Value::record({{u"id"_s, 2}})},
    {"PressRelease",
     [](Hand& hand) {
         hand.open<GUIScreenLeague>();
         hand.tap(u"BLOG"_s);
         hand.tap(u"writeRelease"_s);
         for (const auto& [sField, sText] :
              {std::pair(u"releaseHeader"_s, u"Hello"_s), std::pair(u"releaseBody"_s, u"We have won."_s)}) {
             hand.tap(sField);
             hand.driver->type(sText);
             // Closes the window in which the player types.
             hand.tap(QPointF(10, 700));
         }
     },
     {u"saveRelease"_s},
     u"setElement press_release create"_s,
     Value::record({{u"header"_s, u"Hello"}, {u"body"_s, u"We have won."}})},
    {"Card", &openMissingCard, {u"BUY"_s, u"USE"_s}, u"processData buyCard"_s,
     Value::record({{u"cardId"_s, 1011}, {u"bundle"_s, true}})},
    {"TeamSpirit", [](Hand& hand) {
         hand.open<GUIScreenFinances>();
         layIn(hand, u"team_spirit"_s);
     }, {u"USE"_s}, u"setElement club play_card"_s,
     Value::record({{u"cardId"_s, 1032}})},
    {"CardOnAPlayer",
     [](Hand& hand) {
         hand.open<GUIScreenFinances>();
         GUICardMaskManager::getInstance()->triggerMask(u"condition"_s);
         hand.driver->wait(1);
         GUIPlayerSelector& players = *hand.parts<GUIPlayerSelector>().front();
         players.selectPlayer(players.vSortedPlayerData().last()->v_id);
         hand.driver->wait(1);
         layIn(hand, u"form_1"_s);
     },
     {u"USE"_s},
     u"setElement player play_card"_s,
     Value::record({{u"id"_s, 31025}})},
    {"News",
     [](Hand& hand) { openNews(hand, u"bank_investment"_s); },
     {u"COLLECT"_s},
     u"processData userEvents collect"_s,
     Value::record({{u"clubUserEventId"_s, 404}})},
    {"NewsFromTheLog",
     [](Hand& hand) { openPastNews(hand, u"bank_investment"_s); },
     {u"COLLECT"_s},
     u"processData userEvents collect"_s,
     Value::record({{u"clubUserEventId"_s, PastNews}})},
    {"Friend",
     [](Hand& hand) { openNews(hand, u"friend_request"_s); },
     {u"ACCEPT"_s},
     u"setElement buddylist confirm"_s,
     Value::record({{u"id"_s, 6}, {u"buddy_account_id"_s, 4207}})},
    {"FriendFromTheLog",
     [](Hand& hand) { openPastNews(hand, u"friend_request"_s); },
     {u"ACCEPT"_s},
     u"setElement buddylist confirm"_s,
     Value::record({{u"id"_s, 6}, {u"buddy_account_id"_s, 4207}})},
    {"Building",
     [](Hand& hand) {
         openStadium(hand, StadiumMessage::BUILD, Office);
         hand.tap(u"Office, level 3"_s);
     },
     {u"BUY"_s},
     u"setElement club_building arena_upgrade"_s,
     Value::record({{u"id"_s, 6002}, {u"arena_building_id"_s, 304}, {u"price_option"_s, 1}})},
    // Costs stars, and less money.
    {"BuildingForItsOtherPrice",
     [](Hand& hand) {
         hand.firstRow(u"club_building"_s, Value::record({{u"position"_s, Office}})).set(u"v_head_level"_s, 3);
         openStadium(hand, StadiumMessage::BUILD, Office);
         hand.tap(u"Office, level 4"_s);
     },
     {u"BUY"_s, u"USE"_s},
     u"setElement club_building arena_upgrade"_s,
     Value::record({{u"id"_s, 6002}, {u"arena_building_id"_s, 305}, {u"price_option"_s, 2}})},
    {"BuildingCalledOff",
     [](Hand& hand) { openStadium(hand, StadiumMessage::BUILD, Medical); },
     {u"CANCEL"_s, u"confirmAction"_s},
     u"setElement club_building arena_abort"_s,
     Value::record({{u"id"_s, 6004}})},
    {"FinishedSooner",
     [](Hand& hand) {
         openStadium(hand, StadiumMessage::GOTO_LIST, Medical);
         hand.tap(static_cast<Node*>(hand.parts<GUIDragTargetSlotBuildingRepair>().front()));
         hand.parts<GUISpendStarsButton>().front()->name(u"finish"_s);
     },
     {u"finish"_s, u"USE"_s},
     u"setElement construction_push"_s,
     Value::record({{u"club_building_id"_s, 6004}})},
    {"Upgrade",
     [](Hand& hand) {
         openStadium(hand, StadiumMessage::UPGRADE, TrainingCentre);
         hand.tap(u"Defence hall"_s);
     },
     {u"BUY"_s, u"USE"_s},
     u"processData buildingUpgrades buy"_s,
     Value::record({{u"building_upgrade_id"_s, 2}})},
    {"UpgradeRenewed",
     [](Hand& hand) { openStadium(hand, StadiumMessage::UPGRADE, TrainingCentre); },
     {u"RENEW"_s, u"USE"_s},
     u"setElement club_building_upgrades extend"_s,
     Value::record({{u"id"_s, 1}})},
    {"Luxury",
     [](Hand& hand) { openStadium(hand, StadiumMessage::LUXERY_SWAP, TrainingCentre); },
     {u"EXCHANGE"_s, u"USE"_s},
     u"setElement club_building luxury_swap"_s,
     Value::record({{u"id"_s, 6001}, {u"arena_building_id"_s, 402}})},
    {"Note",
     [](Hand& hand) {
         openPlayer(hand, GUIUserPlayerProfile::NOTES);
         hand.tap(u"edit"_s);
         hand.driver->type(u" Soon."_s);
         // Closes the window in which the player types.
         hand.tap(QPointF(5, 5));
     },
     {u"SAVE"_s},
     u"setElement player note"_s,
     Value::record({{u"id"_s, Delacour}, {u"note"_s, u"Ask about a new contract Soon."}}), SentAgain},
    {"Contract",
     [](Hand& hand) { openPlayer(hand, GUIUserPlayerProfile::CONTRACT); },
     {u"12 weeks"_s, u"OK"_s},
     u"setElement player extend_contract"_s,
     Value::record({{u"id"_s, Delacour}, {u"duration"_s, 12}, {u"wage"_s, 5'040}})},
    {"PlayerSold",
     [](Hand& hand) { openPlayer(hand, GUIUserPlayerProfile::CONTRACT, 1); },
     {u"SELL"_s, u"OK"_s},
     u"setElement player sell"_s,
     Value::record({{u"id"_s, Delacour}, {u"price"_s, 166'000}})},
    {"TrainingFocus",
     [](Hand& hand) { openPlayer(hand, GUIUserPlayerProfile::TRAINING); },
     {u"Striker"_s, u"OK"_s},
     u"setElement player set_training_position"_s,
     Value::record({{u"id"_s, Delacour}, {u"position"_s, u"off"}})},
    {"ShirtNumber",
     [](Hand& hand) {
         openPlayer(hand, GUIUserPlayerProfile::TRAINING, 1);
         hand.tap(u"27"_s);
     },
     {u"SAVE"_s},
     u"setElement player set_number"_s,
     Value::record({{u"id"_s, Delacour}, {u"trikot_number"_s, 27}})},
    {"YouthScouted", &openScouts, {u"scoutOrTake"_s}, u"setElement youthplayer scout"_s,
     Value::record({{u"id"_s, 16}})},
    {"YouthSentAway",
     [](Hand& hand) {
         openScouts(hand);
         hand.tap(u"scoutOrTake"_s);
         hand.driver->wait(5);
     },
     {u"DELETE"_s, u"YES"_s},
     u"setElement youthplayer removeScouted"_s,
     Value::record({{u"id"_s, 16}})},
    {"YouthTakenIn",
     [](Hand& hand) {
         openScouts(hand);
         // A test may choose twice, and then the talent is scouted already.
         if (!hand.driver->sees(u"TO THE TEAM"_s))
             hand.tap(u"scoutOrTake"_s);
         hand.driver->wait(5);
         hand.tap(u"TO THE TEAM"_s);
         const auto list = hand.parts<GUIYouthPlayerList>().front();
         for (const auto& player : list->getCurrentPlayerData())
             if (player->position == u"def")
                 return hand.driver->drag(static_cast<Node*>(list->getJerseySlotByPlayerId(player->v_id)),
                                          u"released"_s);
     },
     {u"acceptExchange"_s},
     u"setElement youthplayer recruit"_s,
     Value::record({{u"id"_s, 16}, {u"release_youthplayer_id"_s, 9}})},
    {"YouthObserved", [](Hand& hand) { openYouth(hand, 0); }, {u"observeButton"_s}, u"processData youthObserve"_s,
     Value::record({{u"youthplayer_id"_s, 42}})},
    {"YouthObservationEnded",
     [](Hand& hand) { openYouth(hand, 2); },
     {u"CANCEL"_s, u"confirmAction"_s},
     u"processData youthObserve youthplayer_stop_observe"_s,
     Value::record({{u"youthplayer_id"_s, 10}})},
    {"YouthObservedInstead",
     [](Hand& hand) {
         // Fills the slots that are free, 3 and 4.
         int slot = 2;
         for (Value player :
              hand.host.rows().matching(u"youthplayer"_s, Value::record({{u"recruited"_s, 1}, {u"observe"_s, 0}})))
             if (slot < 4)
                 player.set(u"observe"_s, ++slot);
         openYouth(hand, 0);
         // The arrow steps on to the second slot, whose footballer makes room.
         hand.tap(hand.parts<GUIIconButton>(hand.parts<GUI_KQ_ViewStepper>().front()).back().get());
     },
     {u"observeButton"_s},
     u"processData youthObserve youthplayer_switch_observe"_s,
     Value::record({{u"youthplayer_id"_s, 42}, {u"switchWithPlayer_id"_s, 10}})},
    {"YouthPromoted",
     [](Hand& hand) { openYouth(hand, [](const Data_youthplayer& player) { return player.v_is_promoteable; }); },
     {u"TO THE TEAM"_s, u"confirmAction"_s},
     u"setElement youthplayer promote"_s,
     Value::record({{u"id"_s, 11}})},
    {"Dismissal",
     [](Hand& hand) {
         hand.open<GUIScreenEmployees>();
         hand.tap(u"job_economist"_s);
     },
     {u"DISMISS"_s, u"OK"_s},
     u"setElement employee fire"_s,
     Value::record({{u"id"_s, 9007}})},
    {"WageAndBonus",
     [](Hand& hand) {
         hand.open<GUIScreenEmployees>();
         hand.tap(u"job_economist"_s);
         hand.tap(u"WAGE"_s);
         const auto offers = hand.parts<GUI_KQ_TextStepper>();
         // Steps to the second pay rise, and to the first bonus.
         for (const int nOffer : {0, 0, 1}) {
             GUI_KQ_TextStepper& offer = *offers.at(nOffer);
             hand.tap(offer.getContent()->localToGlobal({offer.width() - 10, offer.height() / 2}));
         }
     },
     {u"OFFER"_s},
     u"setElement employee wage_and_bonus"_s,
     Value::record({{u"id"_s, 9007}, {u"selectedIncreaseID"_s, 1}, {u"selectedBonusID"_s, 0}})},
    {"Hiring",
     [](Hand& hand) {
         openStaff(hand, u"APPLICATIONS"_s);
         hand.tap(u"job_doctor"_s);
     },
     {u"HIRE"_s},
     u"setElement employee hire"_s,
     Value::record({{u"id"_s, 9010}})},
    {"ApplicationDeleted",
     [](Hand& hand) {
         openStaff(hand, u"APPLICATIONS"_s);
         hand.tap(u"job_doctor"_s);
     },
     {u"DELETE"_s},
     u"setElement employee remove_application"_s,
     Value::record({{u"id"_s, 9010}})},
    {"HiringForStars",
     [](Hand& hand) {
         openStaff(hand, u"APPLICATIONS"_s);
         hand.tap(u"job_salesmanager"_s);
     },
     {u"hireForStars"_s, u"USE"_s},
     u"processData Employee hire_upgradeable_emp"_s,
     Value::record({{u"employee_type_name"_s, u"salesmanager"}})},
    {"StaffTraining",
     [](Hand& hand) {
         openStaff(hand, u"TRAINING"_s);
         hand.tap(u"Pedro Almadinha"_s);
         chooseLast(*hand.parts<GUI_KQ_TextStepper>().back());
     },
     {u"startTraining"_s},
     u"setElement employee start_training"_s,
     Value::record({{u"id"_s, 9002},
                    {u"sRole"_s, u"assistant"},
                    {u"nDuration"_s, 3},
                    {u"nAspirantOfSameTypeID"_s, -1}})},
    {"StaffTrainingBrokenOff",
     [](Hand& hand) {
         openStaff(hand, u"TRAINING"_s);
         hand.tap(u"Pedro Almadinha"_s);
         hand.tap(u"startTraining"_s);
     },
     {u"emptySlot"_s, u"YES"_s},
     u"setElement employee abort_training"_s,
     Value::record({{u"id"_s, 9002}})},
    {"YouthLineUp",
     [](Hand& hand) {
         hand.open<GUIScreenYouthFormation>();
         hand.tap(u"Attacking"_s);
     },
     {u"save"_s},
     u"processData YouthFormation save"_s,
     Value::record({{u"label"_s, u"OFF"}}),
     SentAgain},
    {"JobAd",
     [](Hand& hand) {
         openStaff(hand, u"JOB ADS"_s);
         chooseLast(*hand.parts<GUISpinner>().front());
         hand.parts<GUIBaseThermometer>().front()->currentValue(40);
     },
     {u"confirmAd"_s},
     u"processData Employee create_job_ad"_s,
     Value::record({{u"sEmpType"_s, u"prmanager"}, {u"nSkill"_s, 40}})},
    {"LineUp",
     [](Hand& hand) {
         hand.open<GUIScreenFormation>();
         hand.driver->wait(2);
         hand.driver->drag(u"place1"_s, u"place12"_s);
     },
     // The second tap answers the question for which matches the line-up is meant.
     {u"save"_s, u"save"_s},
     u"processData setFormation"_s,
     Value::record({{u"player1_id"_s, 31002}, {u"player12_id"_s, 31001}}), SentAgain},
    {"Pack",
     [](Hand& hand) {
         hand.open<GUIScreenFinances>();
         GameController::getInstance()->gameLayer()->cardDeck()->openPageFromCategory(u"booster"_s);
         hand.driver->wait(1);
         hand.parts<GUIBoosterPack>()[1]->name(u"secondPack"_s);
     },
     {u"secondPack"_s},
     u"processData unpackBooster"_s,
     Value::record({{u"id"_s, 2}})},
    {"ClubName",
     [](Hand& hand) {
         hand.open<GUIScreenFinances>();
         make<GUIWindowClubSettings>();
         hand.driver->wait(1);
         hand.enter(u"New name:"_s, u"Harbour Rovers FC "_s);
     },
     {u"changeClubName"_s, u"YES, CHANGE IT"_s},
     u"setElement club club_name"_s,
     Value::record({{u"name"_s, u"Harbour Rovers FC"}})},
    {"Shirt",
     [](Hand& hand) {
         hand.open<GUIScreenFinances>();
         make<GUIWindowShirt>();
         hand.driver->wait(1);
         hand.tap(u"AWAY SHIRT"_s);
         hand.tap(u"Design 10"_s);
     },
     {u"OK"_s},
     u"setElement club set_jersey"_s,
     Value::record({{u"home"_s, false}, {u"jersey_type_id"_s, 10}}), SentAgain},
    {"League",
     [](Hand& hand) {
         hand.open<GUIScreenFinances>();
         DataStorage::getInstance()->setLeague(nullptr);
         hand.open<GUIScreenLeague>();
         hand.driver->wait(1);
         hand.tap(u"France"_s);
     },
     {u"JOIN"_s},
     u"processData allocate"_s,
     Value::record({{u"ccode"_s, u"FR"}, {u"lcode"_s, u"fr_FR"}})},
    {"Training",
     [](Hand& hand) {
         TrainingPlanner& planner = *hand.open<GUIScreenTraining>()->planner();
         hand.driver->waitFor([&] { return !planner.days().isEmpty(); });
         for (const Ref<Data_v_training>& day : planner.days())
             if (planner.bIsEditable(*day))
                 planner.selectSlot({day->weekday, 2});
         hand.driver->wait(1);
         // Here a quest is done, and its bubble opens by itself. The tap that closes it would choose no programme.
         if (hand.driver->sees(u"COLLECT"_s))
             hand.tap(u"COLLECT"_s);
     },
     {u"Wing play"_s},
     u"setElement trainingplan_session set_program"_s,
     Value::record({{u"day"_s, u"sunday"},
                    {u"sessionIndex"_s, 2},
                    {u"programSlotIndex"_s, 1},
                    {u"programId"_s, 11}}),
     SentAgain},
    {"Notifications",
     [](Hand& hand) {
         hand.open<GUIScreenFinances>();
         for (const QString& sPlace : {u"settings"_s, u"GAME"_s, u"Notifications"_s})
             hand.tap(sPlace);
     },
     {u"Goals and results"_s},
     u"setElement account_setting_pushnotification set_filter"_s,
     Value::record({{u"filter_group_matchevent"_s, false}}), SentAgain},
    {"QuestReward",
     [](Hand& hand) {
         hand.open<GUIScreenBank>();
         hand.tap(u"tutorial_build_shop"_s);
     },
     {u"COLLECT"_s},
     u"setElement club_quest reward"_s,
     Value::record({{u"id"_s, 802}})},
    {"ProductMade",
     [](Hand& hand) {
         openMerchandise(hand, u"FACTORY"_s, u"store6"_s);
         // Taps the arrow at the right edge, which steps on to the next duration.
         const auto duration = hand.parts<GUI_KQ_TextStepper>().front();
         hand.tap(duration->getContent()->localToGlobal({duration->width() - 10, duration->height() / 2}));
     },
     {u"produce"_s},
     u"processData mdse start_job"_s,
     Value::record({{u"mdse_product_type_id"_s, 6}, {u"duration"_s, 7200}, {u"slot"_s, 1}})},
    {"MachineStopped",
     [](Hand& hand) { hand.open<GUIScreenMerchandising>(); },
     {u"cancelJob0"_s, u"YES"_s},
     u"processData mdse cancel_job"_s,
     Value::record({{u"mdse_job_id"_s, 1}})},
    {"MachineHurried",
     [](Hand& hand) { hand.open<GUIScreenMerchandising>(); },
     {u"sooner0"_s, u"USE"_s},
     u"setElement mdse_job accelerate"_s,
     Value::record({{u"id"_s, 1}})},
    {"ProductSold",
     [](Hand& hand) { openMerchandise(hand, u"FAN SHOP"_s, u"store3"_s); },
     {u"rack5"_s},
     u"processData mdse start_selling"_s,
     Value::record({{u"mdse_product_type_id"_s, 3}, {u"position"_s, 5}, {u"price"_s, 9}})},
    {"ProductTakenOff",
     [](Hand& hand) { openMerchandise(hand, u"FAN SHOP"_s, u"rack1"_s); },
     {u"takeOff"_s},
     u"processData mdse stop_selling"_s,
     Value::record({{u"nId"_s, 2}})},
    {"RackFilled",
     [](Hand& hand) { openMerchandise(hand, u"FAN SHOP"_s, u"rack1"_s); },
     {u"sell"_s},
     u"processData mdse manual_refill"_s,
     Value::record({{u"nId"_s, 2}, {u"mdse_product_type_id"_s, 2}}), SentAgain},
    {"SellingPrice",
     [](Hand& hand) {
         openMerchandise(hand, u"FAN SHOP"_s, u"store4"_s);
         hand.parts<GUIBaseThermometer>().front()->currentValue(15);
     },
     {u"setPrice"_s},
     u"processData mdse update_selling_price"_s,
     Value::record({{u"mdse_product_type_id"_s, 4}, {u"price"_s, 15}}),
     SentAgain},
    {"Challenge",
     [](Hand& hand) {
         openChallenge(hand);
         hand.tap(u"prepay"_s);
     },
     {u"pay_stars"_s, u"USE"_s},
     u"processData torvel1on1 invite"_s,
     Value::record({{u"clubId"_s, SilentRival},
                    {u"prepay"_s, 1},
                    {u"penalty"_s, 0},
                    {u"paymentType"_s, u"stars"},
                    {u"torvel1on1ChainId"_s, nullptr}})},
    {"ChallengeCanceled",
     [](Hand& hand) {
         openChallenge(hand);
         hand.tap(u"pay_mp"_s);
         hand.tap(u"cancel"_s);
     },
     {u"accept"_s},
     u"processData torvel1on1 cancel"_s,
     Value::record({{u"torvel1on1Id"_s, 1}})},
    {"ChallengeAccepted",
     &openRivalsChallenge,
     {u"payMatchPoints"_s},
     u"processData torvel1on1 accept"_s,
     Value::record({{u"torvel1on1Id"_s, 1}, {u"paymentType"_s, u"mp"}})},
    {"ChallengeDenied", &openRivalsChallenge, {u"REFUSE"_s}, u"processData torvel1on1 deny"_s,
     Value::record({{u"torvel1on1Id"_s, 1}})},
    {"OpponentSearch",
     [](Hand& hand) {
         hand.open<GUIScreenChallenges>(Value::record({{u"bInitAdhoc"_s, true}}));
         hand.tap(u"auto"_s);
         hand.tap(u"penalty"_s);
         chooseLast(*hand.parts<GUI_KQ_TextStepper>().front());
     },
     {u"pay_mp"_s},
     u"processData torvel1on1Matchmaking create"_s,
     Value::record({{u"penalty"_s, 1}, {u"overtime"_s, 0}, {u"strengthType"_s, u"any"}, {u"paymentType"_s, u"mp"}})},
    {"OneOnOneCup",
     [](Hand& hand) {
         hand.open<GUIScreenChallenges>();
         hand.tap(u"choose_cup"_s);
         hand.tap(u"cup3"_s);
     },
     {u"startCup"_s},
     u"processData torvel1on1 startChain"_s,
     Value::record({{u"rounds"_s, 12}})},
    {"OneOnOneCupGivenUp",
     [](Hand& hand) {
         hand.open<GUIScreenChallenges>();
         hand.tap(u"choose_cup"_s);
         hand.tap(u"startCup"_s);
     },
     {u"back"_s},
     u"processData torvel1on1 cancelChain"_s,
     // The call names no cup, since only one can run.
     Value::record()},
    {"SpecialCup",
     [](Hand& hand) {
         hand.open<GUIScreenSpecialCups>();
         hand.tap(u"choose_cup"_s);
         hand.tap(u"cup1"_s);
         hand.tap(u"startCup"_s);
         chooseLast(*hand.parts<GUIComboBox>().front());
     },
     {u"calendar"_s},
     u"processData torvel1on1 startChain"_s,
     Value::record({{u"rounds"_s, 5}, {u"favTeam"_s, u"TR"}})},
    {"Packs",
     [](Hand& hand) {
         openShop(hand, ShopFront::BOOSTER, Value::record({{u"id"_s, 5}}));
     },
     {u"shopBuy"_s, u"USE"_s},
     u"processData buyBoosterPackOffer"_s,
     Value::record({{u"boosterpack_offer_id"_s, 5}})},
    {"Premium",
     [](Hand& hand) {
         openShop(hand, ShopFront::PREMIUM, Value::record({{u"id"_s, 2}}));
     },
     {u"shopBuy"_s, u"USE"_s},
     u"setElement v_shop_premium_offer book"_s,
     Value::record({{u"id"_s, 2}})},
    {"CardOffer",
     [](Hand& hand) {
         openShop(hand, ShopFront::OFFERS, Value::record({{u"offerType"_s, u"card"}, {u"id"_s, 7}}));
     },
     {u"shopBuy"_s, u"USE"_s},
     u"processData buyCardOffer"_s,
     Value::record({{u"card_offer_id"_s, 7}})},
    {"PersonalOffer",
     [](Hand& hand) {
         openShop(hand, ShopFront::OFFERS, Value::record({{u"offerType"_s, u"boosterpack"}, {u"id"_s, 41}}));
     },
     {u"shopBuy"_s, u"USE"_s},
     u"processData buyUserOffer"_s,
     Value::record({{u"handlerId"_s, u"personal-1"}})},
    {"Bundle",
     [](Hand& hand) {
         openShop(hand, ShopFront::OFFERS, Value::record({{u"offerType"_s, u"globalOffer"}, {u"id"_s, 1}}));
     },
     {u"shopBuy"_s, u"USE"_s},
     u"setElement global_shop_offer buy"_s,
     Value::record({{u"id"_s, 1}})},
    {"SponsorsExchanged",
     [](Hand& hand) {
         openSponsors(hand);
         hand.tap(u"END CONTRACT"_s);
         hand.tap(u"confirmAction"_s);
     },
     {u"changeSponsor"_s},
     u"setElement sponsor_club exchange_offers_all"_s,
     Value::record()},
    {"WatchedNoLonger",
     [](Hand& hand) {
         const TransferMarket& market = *hand.open<GUIScreenTransfers>()->market();
         hand.driver->waitFor([&] { return !market.results().isEmpty() && market.bHasWatchlist(); });
         hand.tap(u"OBSERVE"_s);
         hand.tap(market.observed().last()->surname);
     },
     {u"watchButton"_s},
     u"setElement transfer_watchlist delete"_s,
     Value::record({{u"type"_s, u"watch"}})},
    {"FriendNoLongerAsked",
     [](Hand& hand) {
         // A test may choose twice, but the request is sent once.
         if (hand.host.count(u"processData buddylistEntry"_s) == 0) {
             openContact(hand, u"addFriend"_s);
             hand.tap(u"SEND"_s);
         }
         openFriend(hand, u"SENT"_s, 0);
     },
     {u"WITHDRAW"_s, u"confirmAction"_s},
     u"setElement buddylist withdraw"_s,
     Value::record()},
    {"FriendRefused",
     [](Hand& hand) { openNews(hand, u"friend_request"_s); },
     {u"REFUSE"_s},
     u"setElement buddylist reject"_s,
     Value::record({{u"id"_s, 6}, {u"buddy_account_id"_s, 4207}})},
    {"PressReleaseDeleted",
     [](Hand& hand) {
         hand.open<GUIScreenLeague>();
         hand.tap(u"BLOG"_s);
         hand.tap(u"A new stand"_s);
     },
     {u"deleteRelease"_s, u"OK"_s},
     u"setElement press_release delete"_s,
     Value::record()},
    {"SearchCanceled",
     [](Hand& hand) {
         hand.open<GUIScreenChallenges>(Value::record({{u"bInitAdhoc"_s, true}}));
         hand.tap(u"auto"_s);
         hand.tap(u"pay_mp"_s);
         hand.tap(u"cancel"_s);
     },
     {u"accept"_s},
     u"processData torvel1on1Matchmaking cancel"_s,
     Value::record()},
    {"CardRedeemed",
     [](Hand& hand) {
         hand.open<GUIScreenFinances>();
         openCard(hand, u"money"_s);
     },
     {u"USE"_s},
     u"processData redeemCard"_s,
     Value::record()},
    {"FootballerLent",
     [](Hand& hand) {
         hand.open<GUIScreenFinances>();
         layIn(hand, u"loan_striker"_s);
     },
     {u"USE"_s},
     u"processData hireLoanPlayer"_s,
     Value::record()},
    {"TopPlayer",
     [](Hand& hand) {
         hand.open<GUIScreenFinances>();
         layIn(hand, u"top_player"_s);
     },
     {u"USE"_s},
     u"setElement top_player buy_top_player"_s,
     Value::record()},
    {"Theme", &openThemes, {u"BUY"_s, u"USE"_s}, u"processData arenaTheme buyTheme"_s,
     Value::record({{u"arena_theme_id"_s, 3}})},
    {"StadiumName",
     [](Hand& hand) {
         const auto tab = make<GUIStadiumDetailsName>(hand.open<GUIScreenArena>()->getContainer());
         tab->setSize(480, 400);
         tab->move(40, 60);
         tab->setData(DataStorage::dataClub());
         hand.parts<GUIInputField>(tab).front()->setText(u"The Quay"_s);
         hand.tap(u"CHANGE"_s);
         hand.parts<GUICheckButton>(tab).front()->name(u"confirmName"_s);
     },
     {u"confirmName"_s},
     u"setElement club arena_name"_s,
     Value::record({{u"arena_name"_s, u"The Quay"}})},
    {"MissedRewardBought",
     [](Hand& hand) {
         // Begins a series of daily rewards.
         Value club = hand.host.rows().row(u"v_config_club"_s);
         club.set(u"login_marathon_preset_id"_s, 81);
         club.set(u"login_marathon_type"_s, u"normal");
         hand.open<GUIScreenFinances>();
         hand.tap(u"yesterday"_s);
     },
     {u"USE"_s, u"USE"_s},
     u"processData loginMarathon unlock"_s,
     Value::record()},
    // The scratching itself is tried in CareerTest.
    {"ScratchCardCollected",
     [](Hand& hand) { openFair(hand, u"scratched"_s); },
     {u"COLLECT"_s},
     u"setElement lottery_booth_ticket redeem"_s,
     Value::record({{u"id"_s, 1}})},
    {"ScratchCardsBought",
     [](Hand& hand) { openFair(hand, u"redeemed"_s); },
     {u"buy5"_s, u"USE"_s},
     u"processData buyLotteryBoothTicket"_s,
     Value::record({{u"amount"_s, 5}})},
};

} // namespace

void Hand::useLargeIds()
{
    serveLargeIds(host);
    _nIdsMoved = LargeIdsBegin;
}

void Hand::choose(const Write& write)
{
    write.choose(*this);
    driver->wait(1);
}

void Hand::callFromOtherPhone(const QString& operation, const QList<Value>& arguments)
{
    const auto phone = make<Caller>(host);
    phone->whileWaiting = [this] { driver->clock.advance(0.1); };
    phone->logIn(u"Robin"_s, u"kickoff"_s);
    phone->call(operation, arguments);
    ASSERT_TRUE(phone->isOk());
}

QList<Value> Hand::argumentsOf(const QString& call) const
{
    for (auto request = host.requests().rbegin(); request != host.requests().rend(); ++request)
        if (isCalled(request->name, call))
            return request->arguments;
    return {};
}

Value Hand::firstRow(const QString& table, const Value& columns)
{
    return host.rows().matching(table, columns).value(0);
}

QStringList Hand::shownTexts() const
{
    static const QRegularExpression clock(u"\\d+:\\d+(:\\d+)?"_s);
    // The hint's two lines have these words.
    static const QRegularExpression hint(u"reveal|all is known"_s);
    QStringList texts;
    for (const Ref<Node>& node : parts<Node>())
        if (const QString text = node->shownText(); !text.isEmpty() && !text.contains(hint))
            texts.append(QString(text).remove(clock));
    return texts;
}

std::span<const Write> writes() { return Writes; }

const Write& writeNamed(const char* name) { return *std::ranges::find(Writes, std::string(name), &Write::name); }
