#include "views/social/screens/mails/GUIContextMailFriends.h"

#include "core/events/ElementMouseEvent.h"
#include "elements/friends/FriendListCells.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "look/controls/GUI_KQ_DataGrid.h"

GUIContextMailFriends::GUIContextMailFriends(GUIElement* element, const QList<Ref<Data_buddylist>>& friends)
    : GUIContextContainer(element, nullptr, BuildLater),
      _friends(friends)
{}

void GUIContextMailFriends::constructed()
{
    GUIContextContainer::constructed();
    setSize(270, 320);
}

void GUIContextMailFriends::init()
{
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::RIGHT;
    styleGUIContextContainer()->bDrawLightBG = true;
    styleGUIContextContainer()->bDrawSeperator = false;
    GUIContextContainer::init();
}

void GUIContextMailFriends::build()
{
    constexpr double RowHeight = 46;
    GUIContextContainer::build();
    setLocaTitle(u"label_friends_caps"_s);
    _grid = make<GUI_KQ_DataGrid>(inlayContainer());
    StyleGUIDataGrid& style = *_grid->styleGUIDataGrid();
    style.bHeaderShown = false;
    style.bHasScrollPane = true;
    style.nCellHeight = RowHeight;
    _grid->setSize(_width - 2 * INLAY_POS_X, getContainerHeight() - 2 * INLAY_POS_Y);
    _grid->addColumn(u"friend"_s, 1, classOf<GUIDataGridCell_FriendListClub>());
    for (const Ref<Data_buddylist>& entry : _friends)
        _grid->addRow(Value::record({{u"friend"_s, CellFriendList{.sTextMain = entry->buddy_alias,
                                                                  .sTextSub = entry->buddy_clubname,
                                                                  .dataAvatar = entry->dataAvatar}},
                                     {u"data"_s, entry}}));
    _grid->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIContextMailFriends::onRow});
}

Ref<Data_buddylist> GUIContextMailFriends::selectedFriend() const
{
    const GUIDataGridRow* const row = _grid->getSelectedRow();
    return row ? as<Data_buddylist>(row->data()) : nullptr;
}

void GUIContextMailFriends::onRow()
{
    if (selectedFriend())
        dispatchEvent(ElementEvent(ElementEvent::SELECT_EVENT, this));
}
