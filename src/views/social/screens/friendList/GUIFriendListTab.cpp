#include "views/social/screens/friendList/GUIFriendListTab.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/friends/FriendListCells.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "game/rules/UtilsLoca.h"
#include "look/controls/WhiteHead.h"
#include "look/controls/datagrid/GUIDataGridCell_Button.h"
#include "views/social/screens/friendList/GUIContextFriendList.h"

void GUIFriendListTab::init()
{
    constexpr double RowHeight = 46;
    GUIDatagridContainer::init();
    styleGUIDatagridContainer()->dataGridPadding = {0, 0, 0, 6};
    StyleGUIDataGrid& style = *styleGUIDatagridContainer()->styleGUIDataGrid;
    style.nCellHeight = RowHeight;
    style.bHasScrollPane = true;
}

void GUIFriendListTab::build()
{
    GUIDatagridContainer::build();
    const bool bIsDated = _kind != Contacts::Friends;
    const auto column = [&](const QString& sName, double nWidth, const ClassCell& cell, const QString& sLocaId,
                            SortType nSortType = SortType::ByCell) {
        ColumnParams params = whiteHead(sLocaId, GUI_Enum_Alignment::CENTER, nSortType);
        params.bSortable = sName != u"options";
        dataGrid()->addColumn(sName, nWidth, cell, params);
    };
    column(u"manager"_s, bIsDated ? 0.26 : 0.3, classOf<GUIDataGridCell_FriendListManager>(), u"label_manager"_s);
    column(u"club"_s, bIsDated ? 0.26 : 0.31, classOf<GUIDataGridCell_FriendListClub>(), u"label_clubs"_s);
    column(u"league"_s, bIsDated ? 0.18 : 0.2, classOf<GUIDataGridCell_FriendListLeague>(), u"label_league"_s);
    column(u"level"_s, bIsDated ? 0.09 : 0.1, classOf<GUIDataGridCell_IconTextBold>(), u"label_level"_s,
           SortType::AsNumber);
    if (bIsDated)
        column(u"date"_s, 0.12, classOf<GUIDataGridCell_TextBold>(), u"label_date"_s, SortType::AsNumber);
    column(u"options"_s, 0.09, classOf<GUIDataGridCell_ContextButton>(), u"label_options"_s);
    load();
    NotificationSystem* news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventGetDataBuddyList::TYPE, {this, &GUIFriendListTab::load});
    // After a match day the clubs in the list may have other places in their leagues.
    news->addEventListener(GameNotificationEventLeague::TYPE, {this, &GUIFriendListTab::load});
}

void GUIFriendListTab::load()
{
    _read.start([kind = _kind] { return readAnew(FriendsGateway::contacts(kind)); }, {this, &GUIFriendListTab::onList},
                {}, _kind == Contacts::Friends ? u"load_friends"_s : u"load_invitations"_s);
}

void GUIFriendListTab::onList(const Ref<DataVect>& rows)
{
    const auto entries = rows->getElements<Data_buddylist>();
    refill(dataGrid(), [&] {
        for (const Ref<Data_buddylist>& entry : entries)
            dataGrid()->addRow(rowOf(entry));
    });
    if (entries.isEmpty())
        _read.showEmpty(_kind == Contacts::Friends      ? u"text_no_friends"_s
                        : _kind == Contacts::RequestsIn ? u"text_no_requests"_s
                                                        : u"text_no_invites"_s);
}

Value GUIFriendListTab::rowOf(const Ref<Data_buddylist>& record) const
{
    constexpr int LevelMargin = 14;
    const Data_buddylist& entry = *record;
    const bool bIsFriend = _kind == Contacts::Friends;
    const QString sNickname = entry.v_nickname.isEmpty() ? u"no_nick"_s : entry.v_nickname;
    CellFriendList manager{.sTextMain = entry.buddy_alias,
                           .sCcode = UtilsLoca::splitLcode(entry.v_mainClub_language),
                           .bOnline = entry.v_online};
    if (entry.v_is_active || !bIsFriend)
        manager.sTextSub = GLocale::getLang(u"label_nick_"_s + sNickname);
    CellFriendList club{.sTextMain = GLocale::getLang(u"label_inactive"_s), .bAlone = true};
    if (entry.v_is_active) {
        club = {.sTextMain = entry.buddy_clubname, .dataAvatar = entry.dataAvatar, .aClubs = entry.v_topManager_clubs};
        // A manager of two clubs is a top manager, and one of three a top manager of the second level.
        if (entry.v_no_of_clubs == 2 || entry.v_no_of_clubs == 3)
            club.sTextSub = GLocale::getLang(entry.v_no_of_clubs == 2 ? u"label_tmlevel_1"_s : u"label_tmlevel_2"_s);
    }
    // Where a club has no league, only a friend who plays gets the flag of the club's country. bAlone leaves it out.
    CellFriendList league{.sTextMain = GLocale::getLang(u"label_none"_s),
                          .bAlone = !entry.v_is_active || !bIsFriend,
                          .sCcode = entry.buddy_club_db};
    if (entry.v_league_division > 0 && entry.v_league_layer > 0 && entry.v_league_pos > 0) {
        const Value place = Value::record({{u"leaguelayer"_s, entry.v_league_layer},
                                           {u"division"_s, entry.v_league_division},
                                           {u"rank"_s, entry.v_league_pos}});
        // Sorted by this text, the best league comes first, and in it the best place.
        const QString sSort = u"%1 %2 %3 %4"_s.arg(entry.v_league_layer, 3)
                                  .arg(entry.v_league_division, 4)
                                  .arg(entry.v_league_pos, 3)
                                  .arg(entry.buddy_club_db);
        league = {.sTextMain = UtilsLoca::getLeagueString(entry.buddy_club_db),
                  .sTextSub = GLocale::getLang(u"label_layerdivision"_s, place),
                  .bAlone = !entry.v_is_active,
                  .sort = sSort,
                  .sCcode = entry.buddy_club_db};
    }
    Value row = Value::record(
        {{u"manager"_s, manager},
         {u"club"_s, club},
         {u"league"_s, league},
         {u"level"_s, CellIconText{.sText = QString::number(entry.v_club_lvl),
                                   .sUrl = u"icons/header_level.swf"_s,
                                   .nColor = UtilsColor::COLOR_GRAY_DARK,
                                   .nMargin = LevelMargin}},
         {u"options"_s, CellContextButton{.classContext = classOf<GUIContextFriendList>(),
                                          .data = Value::record({{u"nKind"_s, int(_kind)}, {u"dataBuddy"_s, record}})}},
         {u"data"_s, record}});
    if (_kind != Contacts::Friends)
        row.set(u"date"_s, CellText{.sText = Conversion::stampToDateString(entry.timestamp), .sort = entry.timestamp});
    return row;
}
