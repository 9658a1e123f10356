#include "views/games/screens/liveticker/GUILivetickerFlashTab.h"

#include "core/ui/controls/datagrid/Refill.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataLeague.h"
#include "game/records/DataMatch.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "views/games/screens/liveticker/LiveTickerController.h"
#include "views/games/screens/liveticker/LivetickerMessage.h"

GUILivetickerFlashTab::GUILivetickerFlashTab(Sprite* spParent, const Ref<LiveTickerController>& ticker)
    : GUIElement(spParent),
      _ticker(ticker)
{}

void GUILivetickerFlashTab::build()
{
    constexpr double RowHeight = 28;
    _grid = make<GUI_KQ_DataGrid>(getContent());
    StyleGUIDataGrid& style = *_grid->styleGUIDataGrid();
    style.bHeaderShown = true;
    style.bIsSortable = style.bIsSelectable = false;
    style.bHasScrollPane = style.bHasOutline = true;
    style.nCellHeight = RowHeight;
    _grid->setSize(_width, _height);
    const ColumnParams centered = {.sAlign = GUI_Enum_Alignment::CENTER};
    const auto column = [&](const QString& sName, double nWidth, const ClassCell& cell, const QString& sLocaId) {
        ColumnParams params = sName == u"club" ? ColumnParams() : centered;
        params.sLocaId = sLocaId;
        _grid->addColumn(sName, nWidth, cell, params);
    };
    column(u"pos"_s, 0.12, classOf<GUIDataGridCell_Number>(), u"label_position_short"_s);
    column(u"club"_s, 0.58, classOf<GUIDataGridCell_Text>(), u"label_club"_s);
    column(u"games"_s, 0.15, classOf<GUIDataGridCell_Number>(), u"label_games_short"_s);
    column(u"points"_s, 0.15, classOf<GUIDataGridCell_Number>(), u"label_points_short"_s);
    _ticker->addEventListener(LivetickerMessage::FLASH_TABLE_LOADED, {this, &GUILivetickerFlashTab::onTable});
    onTable();
}

void GUILivetickerFlashTab::onTable()
{
    const Data_v_live_table* table = _ticker->liveTable();
    const auto clubs = table ? table->vectVLeagueMaster : QList<Ref<Data_v_league_master>>();
    // The table comes anew with every goal, so refill() leaves it where the player has scrolled it.
    refill(_grid, [&] { addClubs(clubs); });
    if (clubs.isEmpty() && _ticker->bIsReadingTable()) {
        _grid->showEmptyText({});
        return _grid->startWaiting();
    }
    _grid->stopWaiting();
    _grid->showEmptyText(clubs.isEmpty() ? GLocale::getLang(u"text_info_nodata"_s) : QString());
}

void GUILivetickerFlashTab::addClubs(QList<Ref<Data_v_league_master>> clubs)
{
    std::ranges::stable_sort(clubs, {}, [](const auto& club) { return club->pos; });
    const Ref<Data_match> match = _ticker->dataTickerMatch() ? _ticker->dataTickerMatch()->dMatch : nullptr;
    const auto isPlaying = [&](const Data_v_league_master& club) {
        // In a group of the masters, clubs of two databases can have the same id.
        const auto* attendee = as<const Data_im_league>(&club);
        const auto is = [&](qint64 nId, const QString& sDb) {
            return club.club_id == nId && (!attendee || attendee->club_db == sDb);
        };
        return match && (is(match->club_1_id, match->club_1_db) || is(match->club_2_id, match->club_2_db));
    };
    constexpr double Opaque = 1;
    for (const Ref<Data_v_league_master>& club : clubs) {
        _grid->addRow(Value::record({{u"pos"_s, club->pos},
                                     {u"club"_s, club->club_name},
                                     {u"games"_s, club->wins + club->ties + club->losses},
                                     {u"points"_s, club->points}}));
        if (isPlaying(*club))
            _grid->setRowColor(_grid->getNumOfRows() - 1, UtilsColor::COLOR_LIGHTGREEN_HIGHLIGHT, Opaque);
    }
}
