#include "views/torvel1on1/screens/challenges/GUITorvel1on1BuddyList.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/text/MakeText.h"
#include "elements/friends/FriendListCells.h"
#include "elements/search/GUIComboSearchClub.h"
#include "game/gateway/FriendsGateway.h"
#include "game/messages/Torvel1on1Message.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "look/controls/GUI_KQ_DataGrid.h"

void GUITorvel1on1BuddyList::build()
{
    constexpr double SearchHeight = 28, SearchWidth = 300, Gap = 8, RowHeight = 46;
    _page = make<GUIContent>(getContent());
    _page->setSize(_width, _height - SearchHeight - Gap);
    _page->move(0, SearchHeight + Gap);
    _friends = make<GUI_KQ_DataGrid>(_page);
    StyleGUIDataGrid& style = *_friends->styleGUIDataGrid();
    style.bHeaderShown = false;
    style.bHasScrollPane = true;
    style.nCellHeight = RowHeight;
    _friends->setSize(_page->width(), _page->height());
    _friends->addColumn(u"club"_s, 1, classOf<GUIDataGridCell_FriendListClub>());
    _friends->addEventListener(GameDataEvent::DATA_EVENT, {this, &GUITorvel1on1BuddyList::onRow});

    makeText(getContent(), {0, 0, _width - SearchWidth - Gap, SearchHeight}, greyText().right(), u"label_search"_s);
    // The search is built last, so that its hits lie over the friends.
    _search = make<GUIComboSearchClub>(getContent());
    _search->styleGUIComboSearch()->bDeleteResultOnUndo = true;
    _search->setSize(SearchWidth, SearchHeight);
    _search->move(_width - SearchWidth, 0);
    // The search tells the player's choice on the screen's bus.
    _screenBus.addEventListener(Torvel1on1Message::OPPONENT_SELECTED, {this, &GUITorvel1on1BuddyList::onFound});

    _read.panel(_page);
    _read.start([] { return FriendsGateway::contacts(Contacts::Friends); }, {this, &GUITorvel1on1BuddyList::onFriends});
}

void GUITorvel1on1BuddyList::onFriends(const Ref<DataVect>& rows)
{
    for (const Ref<Data_buddylist>& entry : rows->getElements<Data_buddylist>()) {
        // A friend without a club can't be challenged.
        if (entry->buddy_club_id != 0)
            _friends->addRow(Value::record({{u"club"_s, CellFriendList{.sTextMain = entry->buddy_clubname,
                                                                       .sTextSub = entry->buddy_alias,
                                                                       .dataAvatar = entry->dataAvatar}},
                                            {u"data"_s, entry}}));
    }
    if (_friends->getNumOfRows() == 0)
        _read.showEmpty(u"text_1on1_no_friends"_s);
}

void GUITorvel1on1BuddyList::onRow(const GameDataEvent& event)
{
    const auto* entry = as<Data_buddylist>(event.data());
    choose(Value::record({{u"club_id"_s, entry->buddy_club_id},
                          {u"club_db"_s, entry->buddy_club_db},
                          {u"club_name"_s, entry->buddy_clubname}}));
}

void GUITorvel1on1BuddyList::onFound(const ComponentMessageEvent& message)
{
    const auto* hit = message.data().toObject<Data_search_result>();
    choose(
        Value::record({{u"club_id"_s, hit->club_id}, {u"club_db"_s, hit->club_db}, {u"club_name"_s, hit->club_name}}));
}

void GUITorvel1on1BuddyList::choose(const Value& oClub)
{
    _oSelected = oClub;
    dispatchEvent(ElementEvent(ElementEvent::UPDATE_EVENT, this));
}

void GUITorvel1on1BuddyList::forgetChoice()
{
    constexpr int NoRow = -1;
    _friends->selectRow(NoRow);
}
