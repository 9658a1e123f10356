#include "views/team/screens/training/report/GUITrainingsReportList.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/trainingReport/TrainingReportCells.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataYouth.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "views/team/screens/training/report/GUIContextTrainingsReportLink.h"

// One for each Kind, in their order.
static constexpr Literal Headlines[] = {u"label_skills_increased", u"label_strength_increased",
                                        u"label_talent_increased", u"label_youth_increased"};

void GUITrainingsReportList::init()
{
    GUIInfoContainer::init();
    styleGUIContainer()->bHasTitleBar = false;
}

void GUITrainingsReportList::build()
{
    constexpr double Margin = 8, Top = 30, Row = 48, JerseyShare = 0.33;
    GUIInfoContainer::build();
    _txtHeadline = makeText(getContainer(), {Margin, Margin, _width - 2 * Margin}, greyBoldText().small());

    _dgPlayers = make<GUI_KQ_DataGrid>(getContainer());
    StyleGUIDataGrid& style = *_dgPlayers->styleGUIDataGrid();
    style.bHasScrollPane = style.bHasOutline = style.bHasAdditionalCellSeperatorLines = true;
    style.bIsSortable = false;
    style.nCellHeight = Row;
    _dgPlayers->setSize(_width - 2, _height - Top - 1);
    _dgPlayers->move(1, Top);
    _dgPlayers->addColumn(u"jersey"_s, JerseyShare, classOf<GUIDataGridCell_Jersey>());
    if (_kind == Skills)
        _dgPlayers->addColumn(u"gain"_s, 1 - JerseyShare, classOf<GUIDataGridCell_TrainingReportSkills>());
    else if (_kind == Talent)
        _dgPlayers->addColumn(u"gain"_s, 1 - JerseyShare, classOf<GUIDataGridCell_TrainingReportTalent>());
    else
        _dgPlayers->addColumn(u"gain"_s, 1 - JerseyShare, classOf<GUIDataGridCell_TrainingReportStrength>());
}

void GUITrainingsReportList::setData(const Value& oGains, const Value& oPlayers)
{
    _dgPlayers->removeAllRows();
    qsizetype nCount = 0;
    for (const Value& oGain : oGains.values()) {
        // The headline counts the skills that have grown, and not the footballers.
        nCount += _kind == Skills ? oGain[u"aSkills"_s].values().size() : 1;
        const Value oPlayer = oPlayers[oGain[u"id"_s].toText()];
        if (oPlayer.isRecord())
            _dgPlayers->addRow(rowOf(oGain, oPlayer))
                ->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITrainingsReportList::onRow});
    }
    if (nCount == 0)
        _dgPlayers->showEmptyText(GLocale::getLang(u"text_nothing_happened"_s));
    _txtHeadline->setLocaText(Headlines[_kind], Value::record({{u"0"_s, nCount}}));
}

Value GUITrainingsReportList::rowOf(const Value& oGain, const Value& oPlayer) const
{
    Ref<Data_v_player_master> player;
    if (_kind == YouthStrength)
        player = newRecord<Data_youthplayer>(oPlayer);
    else
        player = newRecord<Data_player>(oPlayer);
    CellJersey jersey{.dataPlayer = player};
    if (_kind == Talent) {
        // An icon tells whether training has raised the talent, or something else.
        const Value sSource = oGain[u"talent_type"_s];
        jersey.sIconUrl = sSource.isNone()                  ? u""_s
                          : sSource.toText() == u"training" ? u"icons/talent.swf"_s
                                                            : u"icons/category_standard.swf"_s;
        // Shows the talent as it was after that day.
        player->talent_level = oGain[u"talent_level_end"_s].toInt();
        player->talent_progress = oGain[u"talent_progress_end"_s].toInt();
        player->talent_activated = player->talent_progress > 0 ? 1 : 0;
    }
    return Value::record({{u"data"_s, player},
                          {u"jersey"_s, jersey},
                          {u"gain"_s, CellTrainingReportGain{.sTextName = player->surname,
                                                             .sTextStrength = Conversion::numberDec(
                                                                 oGain[u"strength_end"_s].toNumber(), 1),
                                                             .aPrograms = oGain[u"aSkills"_s],
                                                             .nDifference = oGain[u"difference"_s],
                                                             .dataPlayer = player}}});
}

void GUITrainingsReportList::onRow(const ElementEvent& event)
{
    if (_link)
        _link->destroy();
    const Ref<GUIDataGridRow> row = as<GUIDataGridRow>(event.element());
    _link = make<GUIContextTrainingsReportLink>(row, as<Data_v_player_master>(row->data()));
    _link->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUITrainingsReportList::onGo});
}
