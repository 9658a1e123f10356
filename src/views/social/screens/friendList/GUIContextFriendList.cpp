#include "views/social/screens/friendList/GUIContextFriendList.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/MatchLinks.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIInstantRequester.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "runtime/input/PointerEvent.h"

static constexpr double Width = 250, Edge = 12, Gap = 12, NameHeight = 20, Line = 12;

GUIContextFriendList::GUIContextFriendList(GUIElement* element, KQSprite* layer, const Value& entry)
    : GUIContextContainer(element, layer, BuildLater),
      _kind(Contacts(entry[u"nKind"_s].toInt())),
      _entry(entry[u"dataBuddy"_s].toObject<Data_buddylist>())
{}

void GUIContextFriendList::constructed()
{
    GUIContextContainer::constructed();
    setSize(Width, calcHeight());
}

void GUIContextFriendList::init()
{
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::LEFT;
    styleGUIContextContainer()->bDrawLightBG = true;
    styleGUIContextContainer()->bDrawSeperator = false;
    GUIContextContainer::init();
}

double GUIContextFriendList::calcHeight() const
{
    const double nButton = Style::BUTTON_HEIGHT() + Gap;
    // The manager's first club, and those that he has besides.
    const double nClubs = 1 + double(_entry->v_topManager_clubs.size());
    // The number of buttons that build() adds below the clubs.
    const int nButtons = _kind == Contacts::Friends ? 4 : _kind == Contacts::RequestsIn ? 3 : 2;
    const int nLines = _kind == Contacts::Friends ? 2 : 1;
    return styleGUIContextContainer()->nHeightTitleBar + 2 * INLAY_POS_Y + 2 * Edge + nClubs * (NameHeight + nButton) +
           nLines * Line + nButtons * nButton - Gap;
}

void GUIContextFriendList::build()
{
    GUIContextContainer::build();
    setLocaTitle(u"label_options_caps"_s);
    _y = Edge;
    addClub(_entry->buddy_clubname, _entry->buddy_club_id, _entry->buddy_club_db);
    for (const Value& club : _entry->v_topManager_clubs.values())
        addClub(club[u"name"_s].toText(), club[u"id"_s].toUInt(), club[u"ccode"_s].toText());
    addLine();
    const bool bIsFriend = _kind == Contacts::Friends;
    addButton(u"label_new_mail_caps"_s, {this, &GUIContextFriendList::onMail},
              bIsFriend ? whyNoContact() : u"text_no_mail_yet"_s);
    if (bIsFriend) {
        const Ref<Data_v_torvel1on1>& state = DataStorage::dataVirtualTorvel1on1();
        const bool bIsBusy = !state || !state->is_available;
        addButton(u"label_1on1_match_caps"_s, {this, &GUIContextFriendList::onOneOnOne},
                  _entry->v_is_active && bIsBusy ? u"text_1on1_self_running"_s : whyNoContact());
        addButton(u"label_friendly_caps"_s, {}, u"text_no_friendlies"_s);
        addLine();
        addEndButton(u"label_remove_caps"_s);
    } else if (_kind == Contacts::RequestsIn) {
        _btnAccept = addButton(u"label_accept_caps"_s, {this, &GUIContextFriendList::onAccept});
        addEndButton(u"label_deny_caps"_s);
    } else {
        addEndButton(u"label_withdraw_caps"_s);
    }
}

void GUIContextFriendList::addClub(const QString& sName, qint64 nClubId, const QString& sClubDb)
{
    const auto name =
        makeText(inlayContainer(), {Edge, _y, _width - 2 * INLAY_POS_X - 2 * Edge}, greyBoldText().center());
    name->setText(sName);
    name->fitIntoLine();
    _y += NameHeight;
    const ClubVisit club{nClubId, sClubDb};
    addButton(u"label_profilebutton_caps"_s, {this, [club] { Navigation::current().goToOpponent(club); }},
              whyNoContact());
}

QString GUIContextFriendList::whyNoContact() const
{
    return _entry->v_is_active ? QString() : u"text_inactive_league"_s;
}

Ref<GUI_KQ_Button> GUIContextFriendList::addButton(const QString& sLocaLabel, const Listener& onClick,
                                                   const QString& sWhyNot)
{
    Ref<GUI_KQ_Button> button = makeButton(
        inlayContainer(), {Edge, _y, _width - 2 * INLAY_POS_X - 2 * Edge, Style::BUTTON_HEIGHT()}, sLocaLabel, onClick);
    _y += button->height() + Gap;
    if (!sWhyNot.isEmpty())
        button->disable(GLocale::getLang(sWhyNot));
    return button;
}

void GUIContextFriendList::addEndButton(const QString& sLocaLabel)
{
    _btnEnd = make<GUIInstantRequester>(inlayContainer());
    _btnEnd->setSize(_width - 2 * INLAY_POS_X - 2 * Edge, Style::BUTTON_HEIGHT());
    _btnEnd->setLocaLabel(sLocaLabel);
    _btnEnd->move(Edge, _y);
    _btnEnd->addEventListener(PointerEvent::CLICK, {this, [this] { _bIsUsed = true; }});
    _btnEnd->addEventListener(ElementEvent::ACTION_EVENT, {this, &GUIContextFriendList::onEnd});
}

void GUIContextFriendList::addLine()
{
    Pen pen(inlayContainer());
    pen.lineStyle(1, UtilsColor::COLOR_TEXT_DARKGREY_REGULAR);
    pen.drawDottedLine(Edge, _y, _width - 2 * INLAY_POS_X - Edge, _y);
    _y += Line;
}

// Ways to other screens

void GUIContextFriendList::onMail()
{
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"social"_s, u"mails"_s),
                                   Value::record({{u"sType"_s, u"mail_write"}, {u"dataBuddy"_s, _entry}}));
}

void GUIContextFriendList::onOneOnOne()
{
    MatchLinks::challenge(_entry->buddy_club_id, _entry->buddy_club_db, _entry->buddy_clubname);
}

// Changes

void GUIContextFriendList::onAccept()
{
    _bIsUsed = true;
    _btnAccept->disable();
    _btnEnd->disable();
    write(FriendsGateway::accept(*_entry), u"request_accepted"_s);
}

void GUIContextFriendList::onEnd()
{
    if (_btnAccept)
        _btnAccept->disable();
    write(FriendsGateway::remove(*_entry, _kind),
          _kind == Contacts::Friends ? u"send_delete_request"_s : u"request_denied"_s);
}

void GUIContextFriendList::write(const Order& order, const QString& sLoading)
{
    _call.start(order, {this, &GUIContextFriendList::onWritten}, {this, &GUIContextFriendList::onNotWritten}, sLoading);
}

void GUIContextFriendList::onWritten() { close(); }

void GUIContextFriendList::onNotWritten()
{
    _btnEnd->reset();
    _btnEnd->enable();
    if (_btnAccept)
        _btnAccept->enable();
}

void GUIContextFriendList::onPressElsewhere(Node* pressed)
{
    if (!_bIsUsed)
        GUIContextContainer::onPressElsewhere(pressed);
}
