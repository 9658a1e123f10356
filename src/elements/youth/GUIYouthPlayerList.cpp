/*
 * Fills the player list with one column for each youth attribute ahead of the talent. The columns
 * and the rows both come from attributes(), so they match in number, order and name. setData()
 * fills an empty list in one go and afterwards passes on only the differences, while the dragging
 * and scrolling methods work on the rows that are shown at that moment.
 */
#include "elements/youth/GUIYouthPlayerList.h"

#include "elements/youth/GUIDataGridCell_YouthPlayer.h"
#include "elements/youth/GUIDataGridCell_YouthPlayerValue.h"
#include "elements/youth/YouthAttribute.h"
#include "game/records/DataYouth.h"
#include "look/controls/GUIMultiList.h"

#include <span>

// Returns the attributes that the list shows: all but the talent, which comes last, in three parts.
static std::span<const YouthAttribute> attributes()
{
    return std::span(YouthAttribute::all()).first(YouthAttribute::BeforeTalent);
}

ClassCell GUIYouthPlayerList::playerCell() const { return classOf<GUIDataGridCell_YouthPlayer>(); }

double GUIYouthPlayerList::columnsWidth() const
{
    double nWidth = 0;
    for (const YouthAttribute& attribute : attributes())
        nWidth += attribute.nWidth;
    return nWidth;
}

void GUIYouthPlayerList::buildColumns(double nWidth)
{
    // The attribute widths act as shares: with a sum of 1000 and an nWidth of 800 the stretch is
    // 0.8, and a column of 150 gets 120.
    const double nStretch = nWidth / columnsWidth();
    for (const YouthAttribute& attribute : attributes())
        multiList()->addRightSectionColumn(attribute.sName, attribute.nWidth * nStretch,
                                           classOf<GUIDataGridCell_YouthPlayerValue>(), attribute.head());
}

Value GUIYouthPlayerList::rightRow(const Data_v_player_master& player) const
{
    Value row = Value::record();
    // The key must be the name that buildColumns() gave the column. The cast is unchecked and
    // relies on setData() letting in youth players only.
    for (const YouthAttribute& attribute : attributes())
        row.set(attribute.sName, attribute.cell(static_cast<const Data_youthplayer&>(player)));
    return row;
}

void GUIYouthPlayerList::setData(const QList<Ref<Data_youthplayer>>& players)
{
    constexpr bool Belongs = true;
    // A copy from before the changes, so that updateRow() does not disturb the loops. If 1 and 2
    // are shown and the new list has a new record of 2 and a 3, then 1 goes, and 2 and 3 are
    // updated.
    const QList<Player> shown = getCurrentPlayerData();
    if (shown.isEmpty())
        return setPlayers(QList<Player>(players.begin(), players.end()));
    for (const Player& player : shown)
        if (std::ranges::find(players, player->v_id, &Data_youthplayer::youthplayer_id) == players.end())
            updateRow(player, !Belongs);
    // Whoever has changed has a new record.
    for (const Ref<Data_youthplayer>& player : players)
        if (!shown.contains(player))
            updateRow(player, Belongs);
}

void GUIYouthPlayerList::allowDragging(const QString& sPosition)
{
    // The index i must mean the same player in the player cells and in both side sections.
    for (int i = 0; i < multiList()->getNumOfRows(); ++i) {
        GUIDataGridCell_Player* const cell = cellAt(i);
        const bool bCanBeDragged = cell->dataPlayer()->position == sPosition;
        cell->bIsDraggable(bCanBeDragged);
        for (const Ref<GUIDataGrid>& side :
             {multiList()->dgContentLeftSection(), multiList()->dgContentRightSection()}) {
            const bool bIsOut = !sPosition.isEmpty() && !bCanBeDragged;
            side->getRowAt(i)->bRowIsDisabled = bIsOut;
            side->getRowAt(i)->shade(bIsOut);
        }
    }
}

void GUIYouthPlayerList::markPositionSuggestion(const QString& sPosition)
{
    // Grouping comes first and changes the order, so the players are read after it. Only then does
    // the middle between first and last lie within the position.
    groupByPositions();
    const QList<Player> players = getCurrentPlayerData();
    int nFirst = -1, nLast = -1;
    for (int i = 0; i < players.size(); ++i) {
        if (players[i]->position != sPosition)
            continue;
        nFirst = nFirst < 0 ? i : nFirst;
        nLast = i;
    }
    // Rows 4 to 7 give 5.5, the border between two rows in the middle. If nobody plays there, the
    // list is grouped but not scrolled.
    if (nFirst >= 0)
        scrollToIndex((nFirst + nLast) / 2.0);
}
