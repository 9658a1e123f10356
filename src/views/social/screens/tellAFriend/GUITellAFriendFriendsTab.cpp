#include "views/social/screens/tellAFriend/GUITellAFriendFriendsTab.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/util/Conversion.h"
#include "game/gateway/FriendsGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/WhiteHead.h"
#include "views/social/screens/tellAFriend/TafCells.h"

void GUITellAFriendFriendsTab::build()
{
    constexpr double WaitingHeight = 130, Gap = 16;
    _joined = buildList(0, _height - WaitingHeight - Gap, {});
    _waiting = buildList(_height - WaitingHeight, WaitingHeight, u"label_taf_friend_unregistered"_s);
    GUIDataGrid &joined = *_joined->dataGrid(), &waiting = *_waiting->dataGrid();
    joined.addColumn(u"manager"_s, 0.45, classOf<GUIDataGridCell_TafManager>(),
                     whiteHead(u"label_manager"_s, GUI_Enum_Alignment::LEFT));
    joined.addColumn(u"level"_s, 0.1, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_level_short"_s));
    joined.addColumn(u"name"_s, 0.2, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_name"_s));
    joined.addColumn(u"reward"_s, 0.25, classOf<GUIDataGridCell_TafRewards>(), whiteHead(u"label_bonuses"_s));
    waiting.addColumn(u"name"_s, 0.45, classOf<GUIDataGridCell_TextDoubleLine>(), {.sAlign = GUI_Enum_Alignment::LEFT});
    waiting.addColumn(u"date"_s, 0.3, classOf<GUIDataGridCell_IconText>(), {.sAlign = GUI_Enum_Alignment::CENTER});
    waiting.addColumn(u"reward"_s, 0.25, classOf<GUIDataGridCell_TafRewards>(), {.sAlign = GUI_Enum_Alignment::CENTER});
    _joinedRead.panel(_joined);
    _waitingRead.panel(_waiting);
    _bus.addEventListener(GUIDataGridCell_TafRewards::TELL_A_FRIEND_DELETE,
                          {this, &GUITellAFriendFriendsTab::deleteInvitation});
    for (const Literal& sNews : {GameNotificationEventFriendInvitation::TYPE, NotificationEvent::MISSED})
        NotificationSystem::getInstance()->addEventListener(sNews, {this, &GUITellAFriendFriendsTab::onNews});
    load();
}

Ref<GUIDatagridContainer> GUITellAFriendFriendsTab::buildList(double y, double h, const QString& sLocaTitle)
{
    constexpr double RowHeight = 46;
    Ref<GUIDatagridContainer> list = make<GUIDatagridContainer>(this);
    StyleGUIDataGrid& style = *list->styleGUIDatagridContainer()->styleGUIDataGrid;
    style.bIsSortable = false;
    style.bHasScrollPane = true;
    style.nCellHeight = RowHeight;
    list->setSize(_width, h);
    list->move(0, y);
    if (!sLocaTitle.isNull())
        list->setLocaTitle(sLocaTitle);
    return list;
}

void GUITellAFriendFriendsTab::load(bool bAnew)
{
    const auto request = [bAnew](const Ref<RPCRequest>& call) { return bAnew ? readAnew(call) : call; };
    _joinedRead.start([=] { return request(FriendsGateway::acceptedInvitations()); },
                      {this, &GUITellAFriendFriendsTab::onJoined}, {}, u"load_friends"_s);
    _waitingRead.start([=] { return request(FriendsGateway::sentInvitations()); },
                       {this, &GUITellAFriendFriendsTab::onWaiting}, {}, u"load_requests"_s);
}

void GUITellAFriendFriendsTab::onNews()
{
    constexpr bool Anew = true;
    load(Anew);
}

void GUITellAFriendFriendsTab::onJoined(const Ref<DataVect>& rows)
{
    GUI_KQ_DataGrid& grid = *_joined->dataGrid();
    refill(&grid, [&] {
        for (const auto& invitation : rows->getElements<Data_friend_invitation>()) {
            // Friends who are not active are listed in a lighter grey.
            const Rgb nColor = invitation->v_fa_activity_status > 0 ? UtilsColor::COLOR_TEXT_DARKGREY_REGULAR
                                                                    : UtilsColor::COLOR_TEXT_LIGHTGREY;
            const auto text = [&](const QString& sText) {
                return CellText{.sText = sText.isEmpty() ? u"-"_s : sText, .nColor = nColor};
            };
            grid.addRow(
                Value::record({{u"manager"_s, CellTafManager{.avatar = invitation->v_fa_dataAvatar,
                                                             .alias = invitation->v_fa_alias,
                                                             .activity_status = invitation->v_fa_activity_status}},
                               {u"level"_s, text(QString::number(invitation->v_career_level))},
                               {u"name"_s, text(invitation->friend_name)},
                               {u"reward"_s, invitation},
                               {u"data"_s, invitation}}));
        }
    });
    if (grid.getNumOfRows() == 0)
        _joinedRead.showEmpty(u"text_taf_no_invites"_s);
}

void GUITellAFriendFriendsTab::onWaiting(const Ref<DataVect>& rows)
{
    constexpr int IconMargin = 13;
    GUI_KQ_DataGrid& grid = *_waiting->dataGrid();
    refill(&grid, [&] {
        for (const auto& invitation : rows->getElements<Data_friend_invitation>())
            grid.addRow(Value::record(
                {{u"name"_s, CellTextDoubleLine{{.sText = invitation->friend_name},
                                                {.sText = u"(%1)"_s.arg(invitation->friend_email_address)}}},
                 {u"date"_s, CellIconText{.sText = Conversion::stampToDateString(invitation->creation_stamp),
                                          .sUrl = u"icons/tf_envelope.swf"_s,
                                          .nColorIcon = UtilsColor::COLOR_GRAY_MIDDLE,
                                          .nMargin = IconMargin}},
                 {u"reward"_s, invitation},
                 {u"data"_s, invitation}}));
    });
    if (grid.getNumOfRows() == 0)
        _waitingRead.showEmpty(u"text_taf_no_invites"_s);
}

// Deleting

void GUITellAFriendFriendsTab::deleteInvitation(const ComponentMessageEvent& message)
{
    _deleteCalls.remove_if([](const PendingWrite& call) { return !call.isRunning(); });
    const auto& invitation = *message.data().toObject<Data_friend_invitation>();
    _deleteCalls.emplace_back().start(FriendsGateway::deleteInvitation(invitation),
                                      {this, &GUITellAFriendFriendsTab::onDeletionEnd},
                                      {this, &GUITellAFriendFriendsTab::onDeletionEnd}, u"delete_friend"_s);
}

// Reads both lists again, but only after the last deletion: an invitation that is still being deleted would come back
// for a moment.
void GUITellAFriendFriendsTab::onDeletionEnd()
{
    if (std::ranges::none_of(_deleteCalls, &PendingWrite::isRunning))
        load();
}
