#include "elements/cardMask/GUIRegisterCardSquadPlayer.h"

#include "core/remoteservice/Refusal.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "elements/player/portrait/GUIPlayerPortraitAndName.h"
#include "game/records/CardEnums.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Mapping.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/BareTable.h"
#include "look/controls/datagrid/GUIDataGridCell_Flag.h"
#include "look/controls/datagrid/GUIDataGridCell_TalentBar.h"

static constexpr double RowHeight = 16, TalentRowHeight = 48;
// The rows of the table. showPlayer() and showUnnamedPlayer() fill them in this order.
static constexpr Literal Labels[] = {u"label_nationality", u"label_age",      u"label_height",
                                     u"label_personality", u"label_position", u"label_foot",
                                     u"label_strength",    u"label_salary",   u"label_talent"};
static constexpr int TalentRow = int(std::size(Labels)) - 1;

void GUIRegisterCardSquadPlayer::build()
{
    constexpr double Side = 24, TableSide = 16;
    GUICardMaskRegisterCard::build();
    KQSprite* const parent = content()->getContainer();
    _contPortraitAndName = make<GUIPlayerPortraitAndName>(parent);
    _contPortraitAndName->move(Side, cardSlot()->y());
    const double nEnd = _contPortraitAndName->x() + _contPortraitAndName->width();
    cardSlot()->move(nEnd + Side, cardSlot()->y() + (_contPortraitAndName->height() - GUICardMaskCardSlot::HEIGHT) / 2);

    _dgStats = bareTable(parent, RowHeight);
    StyleGUIDataGridRow& row = *_dgStats->styleGUIDataGrid()->styleGUIDataGridRow;
    row.bDrawCellBg = row.bDrawCellOutline = true;
    _dgStats->setSize(_width - 2 * TableSide, TalentRow * RowHeight + TalentRowHeight);
    _dgStats->move(TableSide, _contPortraitAndName->y() + _contPortraitAndName->height() + TableSide);
    _dgStats->addColumn(u"key"_s, 0.5, classOf<GUIDataGridCell_Text>());
    constexpr int ValueColumn = 1;
    _dgStats->addColumn(u"value"_s, 0.5, classOf<GUIDataGridCell_Flag>(), aligned(GUI_Enum_Alignment::LEFT));
    for (int i = 0; i < int(std::size(Labels)); ++i) {
        // A change of the column holds for the rows that come after it. So the first row has a flag as its value, the
        // last one a bar, and all others a text.
        if (i == 1)
            _dgStats->changeColumn(ValueColumn, classOf<GUIDataGridCell_Text>());
        else if (i == TalentRow)
            _dgStats->changeColumn(ValueColumn, classOf<GUIDataGridCell_TalentBar>());
        _dgStats->addRow(Value::record(
            {{u"key"_s, CellText{.sLocaId = Labels[i]}}, {u"height"_s, i == TalentRow ? TalentRowHeight : RowHeight}}));
    }
}

QString GUIRegisterCardSquadPlayer::getCardCategory() const { return KQ_Enum_CardDeckContext::COUPON; }

void GUIRegisterCardSquadPlayer::setFact(int nRow, const Value& oValue)
{
    _dgStats->setValue(u"value"_s, nRow, oValue);
}

void GUIRegisterCardSquadPlayer::showPlayer(const Ref<Data_v_player_base>& player, bool bInHisShirt)
{
    _contPortraitAndName->setData(player, bInHisShirt);
    setFact(0, CellFlag{.country = player->ccode, .showCountryName = true});
    int nRow = 1;
    for (const QString& sValue : {QString::number(player->age), Conversion::height(double(player->height)),
                                  GLocale::getLang(u"label_"_s + player->nature), UtilsPlayer::getPosition(*player),
                                  Mapping::mapPlayerFootToFootLabel(player->foot), UtilsPlayer::getStrength(*player),
                                  Conversion::currency(double(player->wage))})
        setFact(nRow++, sValue);
    setFact(nRow, CellTalentBar{.dataPlayer = player, .showTalentName = true, .sTalentNameAlign = u"top"_s});
}

void GUIRegisterCardSquadPlayer::showUnnamedPlayer(const QString& sPosition, const QString& sStrength)
{
    _contPortraitAndName->setData(nullptr);
    _contPortraitAndName->setName(GLocale::getLang(u"label_loanplayer"_s));
    setFact(0, CellFlag{.showCountryName = true});
    int nRow = 1;
    for (const QString& sValue : {u"-"_s, u"-"_s, u"-"_s, sPosition, u"-"_s, sStrength, u"-"_s})
        setFact(nRow++, sValue);
    const auto player = make<Data_v_player_base>();
    player->talent_level = DataStorage::dataConfigGame()->loan_player[u"talent_slots"_s].toInt();
    setFact(nRow, CellTalentBar{.dataPlayer = player});
}

void GUIRegisterCardSquadPlayer::onApplyCardFailedOnServer(const DataVect& reason)
{
    // If only the connection was lost, the gateway has given no reason.
    if (isByGateway(reason))
        footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_RED, u"icons/info.swf"_s, reasonOf(reason));
}
