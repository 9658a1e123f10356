#include "views/opponent/screens/opponentSocial/GUIScreenOpponentSocial.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementMouseEvent.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/elements/EndWith.h"
#include "core/util/GLocale.h"
#include "game/gateway/AccountGateway.h"
#include "game/gateway/FriendsGateway.h"
#include "game/gateway/OneOnOneGateway.h"
#include "game/gateway/OpponentGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/MatchLinks.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUI_KQ_Container.h"
#include "views/opponent/screens/opponentSocial/ContactRules.h"
#include "views/opponent/screens/opponentSocial/GUIClubPicker.h"
#include "views/opponent/screens/opponentSocial/GUIContextTopmanagerClubSelector.h"
#include "views/opponent/screens/opponentSocial/GUIManagerProfile.h"
#include "views/opponent/screens/opponentSocial/GUIWindowContact.h"

static constexpr double LeftWidth = 502, Edge = 12;

// Building

void GUIScreenOpponentSocial::build()
{
    _manager = DataStorageOpponent::dataAccount();
    _visited = DataStorageOpponent::dataClub();
    buildManager();
    buildChallenge();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventGetDataBuddyList::TYPE,
                                                        {this, &GUIScreenOpponentSocial::loadRelation});
}

Ref<GUI_KQ_Container> GUIScreenOpponentSocial::buildPanel(double x, double w, const QString& sLocaTitle)
{
    Ref<GUI_KQ_Container> panel = make<GUI_KQ_Container>(getContainer());
    panel->styleGUI_KQ_Container()->lineStyleDescrTitleDecorationBar.nColor = UtilsColor::COLOR_OPPONENT_BLUE;
    panel->setSize(w, getContainerHeight());
    panel->move(x, 0);
    panel->setLocaTitle(sLocaTitle);
    return panel;
}

Ref<GUIClubPicker> GUIScreenOpponentSocial::buildPicker(KQSprite* parent, const QRectF& place, double nButtonPart)
{
    Ref<GUIClubPicker> picker = make<GUIClubPicker>(parent, u"label_profilebutton_caps"_s);
    picker->nButtonPart = nButtonPart;
    picker->setSize(place.width(), place.height());
    picker->move(place.x(), place.y());
    picker->addEventListener(ElementEvent::ACTION_EVENT, {this, &GUIScreenOpponentSocial::onVisit});
    return picker;
}

Ref<GUI_KQ_Button> GUIScreenOpponentSocial::buildButton(KQSprite* parent, const QRectF& place, const QString& sName,
                                                        void (GUIScreenOpponentSocial::*onClick)())
{
    Ref<GUI_KQ_Button> button =
        makeButton(parent, {place.x(), place.y(), place.width(), place.height()}, {}, {}, sName);
    if (onClick)
        button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, onClick});
    button->disable();
    return button;
}

void GUIScreenOpponentSocial::buildManager()
{
    constexpr double Tool = 40, ProfilePart = 0.455;
    const auto panel = buildPanel(0, LeftWidth, u"label_contact_caps"_s);
    KQSprite* const box = panel->getContainer();
    const double w = panel->getContainerWidth(), h = panel->getContainerHeight(),
                 nProfile = std::round(h * ProfilePart) - Edge, xTool = w - Edge - Tool;
    _profile = make<GUIManagerProfile>(box);
    _profile->setSize(xTool - 2 * Edge, nProfile);
    _profile->move(Edge, Edge);
    const double nStep = (nProfile - Tool) / 2;
    const auto tool = [&](int nIndex, const QString& sName, const QString& sIcon, auto onClick) {
        Ref<GUI_KQ_Button> button = buildButton(box, {xTool, Edge + nIndex * nStep, Tool, Tool}, sName, onClick);
        button->addIcon(sIcon, GUI_Enum_Alignment::CENTER);
        return button;
    };
    _btnMail = tool(0, u"writeMail"_s, u"icons/notes_edit.swf"_s, &GUIScreenOpponentSocial::onMail);
    _btnAddFriend = tool(1, u"addFriend"_s, u"icons/external_add_friend.swf"_s, &GUIScreenOpponentSocial::onAddFriend);
    _btnIgnore = tool(2, u"ignore"_s, u"icons/external_ignore_player.swf"_s, &GUIScreenOpponentSocial::onIgnore);
    _btnIgnore->bRedColored(true);
    _btnIgnore->redraw();

    const double y = nProfile + 2 * Edge;
    constexpr double ButtonPart = 0.4;
    _clubs = buildPicker(box, {Edge, y, w - 2 * Edge, h - y - Edge}, ButtonPart);
    _clubsRead.panel(_clubs->list());
}

void GUIScreenOpponentSocial::buildChallenge()
{
    constexpr double Picture = 172, ButtonWidth = 92, ButtonHeight = 34, Gap = 8, Lawn = 6, Dimmed = 0.5;
    const double w = getContainerWidth() - LeftWidth - Edge;
    const auto panel = buildPanel(LeftWidth + Edge, w, u"label_challenge_caps"_s);
    KQSprite* const box = panel->getContainer();
    const auto picture = make<GUIImage>(box);
    picture->styleGUIImage()->bImageCentered = true;
    picture->setSize(w - 2 * Edge, Picture);
    picture->move(Edge, Edge);
    picture->loadImage(u"images/external_view_illustration.swf"_s);
    // The buttons stand on the lawn, below what the picture shows.
    const double yButtons = Picture - ButtonHeight - Lawn;
    _btnOneOnOne = buildButton(box, {w / 2 - Gap - ButtonWidth, yButtons, ButtonWidth, ButtonHeight}, u"oneOnOne"_s,
                               &GUIScreenOpponentSocial::onOneOnOne);
    _btnOneOnOne->setLocaLabel(u"label_1on1_caps"_s);
    // ContactRules keeps this button disabled.
    _btnFriendly = buildButton(box, {w / 2 + Gap, yButtons, ButtonWidth, ButtonHeight}, u"friendly"_s);
    _btnFriendly->setLocaLabel(u"label_friendly_ultrashort"_s);
    for (const Ref<GUI_KQ_Button>& button : {_btnOneOnOne, _btnFriendly}) {
        button->styleGUIButtonBehavior()->nAlphaDisabled = Dimmed;
        button->disable();
    }

    const double y = Picture + 2 * Edge;
    const auto contacts = make<GUIInfoContainer>(box);
    contacts->setSize(w - 2 * Edge, panel->getContainerHeight() - y - Edge);
    contacts->move(Edge, y);
    contacts->setLocaTitle(u"label_shared_contacts"_s);
    _sharedFriends = buildPicker(contacts->getContainer(), {Gap, Gap, contacts->getContainerWidth() - 2 * Gap,
                                                            contacts->getContainerHeight() - 2 * Gap});
    _sharedFriends->bDrawOnlineStatus = true;
    _sharedFriendsRead.panel(_sharedFriends->list());
}

// Reading

void GUIScreenOpponentSocial::arrive(const Value&)
{
    if (!_manager || !_visited)
        return;
    showManager();
    loadClubs();
    loadSharedFriends();
}

void GUIScreenOpponentSocial::loadClubs()
{
    _clubsRead.start([nId = _manager->account_id] { return AccountGateway::clubs(nId); },
                     {this, &GUIScreenOpponentSocial::onClubs}, {}, u"opponent_clubs"_s);
}

void GUIScreenOpponentSocial::onClubs(const Ref<DataVect>& rows)
{
    _clubs->setData(rows->getElements<Data_account_club>());
    _aAnswers.clear();
    askNextClub();
}

// Asks about the visited club if the gateway has listed none.
void GUIScreenOpponentSocial::askNextClub()
{
    const Ref<Data_account_club> next = _clubs->clubs().value(_aAnswers.size());
    _clubStateRead.start(readAnew(OneOnOneGateway::stateOf(next ? next->club_id : _visited->club_id,
                                                           next ? next->club_db : _visited->club_db)),
                         {this, &GUIScreenOpponentSocial::onClubState},
                         untold(this, &GUIScreenOpponentSocial::onNoClubState), u"1on1_config"_s);
}

void GUIScreenOpponentSocial::onClubState(const Ref<DataVect>& rows)
{
    const auto* const state = rows->getElement<Data_v_torvel1on1>();
    addAnswer(state && state->is_available);
}

void GUIScreenOpponentSocial::addAnswer(bool bIsFree)
{
    _aAnswers.append(bIsFree);
    if (_aAnswers.size() < _clubs->clubs().size())
        return askNextClub();
    _aFree = _aAnswers;
    showManager();
}

void GUIScreenOpponentSocial::loadSharedFriends()
{
    const auto request = [nId = _manager->account_id] { return FriendsGateway::sharedContacts(nId); };
    _sharedFriendsRead.start(request, {this, &GUIScreenOpponentSocial::onSharedFriends}, {}, u"shared_contacts"_s);
}

void GUIScreenOpponentSocial::onSharedFriends(const Ref<DataVect>& rows)
{
    _sharedFriends->setData(rows->getElements<Data_account_club>());
    if (_sharedFriends->clubs().isEmpty())
        _sharedFriendsRead.showEmpty(u"text_no_shared_contacts"_s);
}

void GUIScreenOpponentSocial::loadRelation()
{
    if (!_visited)
        return;
    _relationRead.start(readAnew(OpponentGateway::visit(_visited->club_id, _visited->club_db)),
                        {this, &GUIScreenOpponentSocial::onRelation});
}

void GUIScreenOpponentSocial::onRelation(const Ref<DataVect>& rows)
{
    const Ref<Data_account> manager = rows->getElement<Data_account>();
    if (!manager)
        return;
    DataStorageOpponent::getInstance()->setAccount(manager);
    _manager = manager;
    showManager();
}

void GUIScreenOpponentSocial::showManager()
{
    _profile->setData(*_manager);
    // Each rule is the reason why the player can't do something, or null if he can.
    const ContactRules rules(*_manager, *DataStorage::dataAccount(), DataStorage::dataVirtualTorvel1on1(),
                             _aFree.contains(true));
    for (const auto& [button, sReason] :
         {std::pair(_btnMail, rules.sMail), std::pair(_btnAddFriend, rules.sFriend),
          std::pair(_btnIgnore, rules.sIgnore), std::pair(_btnOneOnOne, rules.sOneOnOne),
          std::pair(_btnFriendly, rules.sFriendly)}) {
        enableIf(button, sReason.isNull(), sReason.isNull() ? QString() : GLocale::getLang(sReason));
    }
}

// What the player does

void GUIScreenOpponentSocial::onVisit(const Event& event)
{
    const Data_account_club& club = *as<GUIClubPicker>(event.target())->chosen();
    Navigation::current().goToOpponent(ClubVisit{club.club_id, club.club_db});
}

void GUIScreenOpponentSocial::onMail()
{
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"social"_s, u"mails"_s),
                                   Value::record({{u"sType"_s, u"mail_write"}, {u"dataAccount"_s, _manager}}));
}

void GUIScreenOpponentSocial::onAddFriend() { followWindow(make<GUIWindowFriendRequest>(_manager)); }
void GUIScreenOpponentSocial::onIgnore() { followWindow(make<GUIWindowFriendIgnore>(_manager)); }

// When the window closes, the relation is read anew, if the player has sent something. There are also news of it, but
// they come with the order's answer, which can be lost.
void GUIScreenOpponentSocial::followWindow(const Ref<GUIWindowContact>& window)
{
    const auto onClose = [this, window = window.get()] {
        if (window->bHasSent())
            loadRelation();
    };
    window->addEventListener(ElementEvent::CLOSE_EVENT, {this, onClose});
    endWith(this, window);
}

void GUIScreenOpponentSocial::onOneOnOne()
{
    const QList<Ref<Data_account_club>>& clubs = _clubs->clubs();
    if (clubs.size() <= 1)
        return challenge(clubs.value(0));
    if (_selector && !_selector->bIsDestroyed())
        return;
    _selector = make<GUIContextTopmanagerClubSelector>(_btnOneOnOne, clubs, _aFree);
    _selector->addEventListener(ElementEvent::ACTION_EVENT, {this, &GUIScreenOpponentSocial::onClubChosen});
}

void GUIScreenOpponentSocial::onClubChosen() { challenge(_selector->chosen()); }

// Challenges the chosen club, or the visited one if there was no choice.
void GUIScreenOpponentSocial::challenge(const Ref<Data_account_club>& club)
{
    if (club)
        return MatchLinks::challenge(club->club_id, club->club_db, club->v_name);
    MatchLinks::challenge(_visited->club_id, _visited->club_db, _visited->name);
}
