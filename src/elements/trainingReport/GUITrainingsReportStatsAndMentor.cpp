/*
 * Shows one day of training: a stepper for the day, the mentor's portrait and tip below it, and a
 * table of eight rows. The owner hands the days to setDays() and a report to setData(). A new
 * choice in the stepper is only passed on as an event; the owner can then ask getSelectedIndex()
 * and hand over the report of that day. The table's functions change the kinds of cells in a
 * column before they add rows that need others, so the order of the calls in setData() decides
 * which cell a value meets.
 */
#include "elements/trainingReport/GUITrainingsReportStatsAndMentor.h"

#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "elements/trainingReport/TrainingReportCells.h"
#include "game/loading/AssetDataManager.h"
#include "game/records/DataTraining.h"
#include "game/rules/ServerDay.h"
#include "game/rules/UtilsLoca.h"
#include "look/controls/BareTable.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "look/controls/datagrid/GUIDataGridCell_DoubleValueBar.h"

static constexpr double Margin = 10;

static QString text(const QString& sKey, const Value& oReplace = {}) { return GLocale::getLang(sKey, oReplace); }

// The figures

void GUITrainingsReportStatsAndMentorDatagrid::build()
{
    // Rounded down, so that the rows stay within the table: a height of 274 gives rows of 34, with
    // 2 left over.
    _grid = bareTable(this, std::floor(_height / ROWS));
    _grid->styleGUIDataGrid()->bHasOutline = _grid->styleGUIDataGrid()->bHasAdditionalRowSeperatorLines = true;
    _grid->setSize(_width, _height);
    _grid->addColumn(u"label"_s, 0.47, classOf<GUIDataGridCell_TextBold>());
    _grid->addColumn(u"value"_s, 0.35, classOf<GUIDataGridCell_TrainingReportValueBar>());
    _grid->addColumn(u"desc"_s, 0.18, classOf<GUIDataGridCell_TextBold>());
}

void GUITrainingsReportStatsAndMentorDatagrid::addRow(const QString& sLabel, const Value& oValue, const Value& oDesc)
{
    // The keys have to be the names that build() gave to the columns.
    _grid->addRow(Value::record({{u"label"_s, sLabel}, {u"value"_s, oValue}, {u"desc"_s, oDesc}}));
}

void GUITrainingsReportStatsAndMentorDatagrid::addChange(const QString& sLabel, qint64 nStart, qint64 nEnd,
                                                         bool bIsBoosted)
{
    // The columns have to hold a double bar and an icon with text by now, which addTeamValues()
    // sees to. From 70 to 75 the last cell says +5; from 75 to 70 it says -5, with the minus that
    // number() writes itself. Without a change it has no text, but still gets the icon if the
    // value was boosted.
    const qint64 nChange = nEnd - nStart;
    const QString sSign = nChange > 0 ? u"+"_s : QString();
    CellIconText change{.sText = nChange == 0 ? QString() : sSign + QString::number(nChange),
                        .nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR,
                        .sAlign = GUI_Enum_Alignment::RIGHT,
                        .sTextAlign = GUI_Enum_Alignment::LEFT};
    if (bIsBoosted)
        change.sUrl = u"icons/category_standard.swf"_s;
    addRow(sLabel, BarValues{.nStat = double(nStart), .nCurr = double(nEnd)}, change);
}

void GUITrainingsReportStatsAndMentorDatagrid::setData(const Data_training_report& report)
{
    // The old rows have to go first, since the functions below only append theirs.
    _grid->removeAllRows();
    addEfficiency(report);
    addFocus(report);
    addResults(report);
    addTeamValues(report);
    addTactic(report);
}

void GUITrainingsReportStatsAndMentorDatagrid::addEfficiency(const Data_training_report& report)
{
    // Sets both columns again, as build() did, since addTactic() may have left other kinds of
    // cells there with the report before.
    _grid->changeColumn(1, classOf<GUIDataGridCell_TrainingReportValueBar>());
    _grid->changeColumn(2, classOf<GUIDataGridCell_TextBold>());
    addRow(text(u"label_efficiency_pure"_s) + u" ("_s + UtilsLoca::getDay(report.weekday) + u')', report.efficiency,
           QString::number(report.efficiency) + u'%');
}

void GUITrainingsReportStatsAndMentorDatagrid::addFocus(const Data_training_report& report)
{
    const QString sLabel = text(u"label_priority"_s);
    // A day without a focus still gets its row, with a dash, so the table keeps its eight rows.
    if (report.focus == u"none" || report.focus.isEmpty()) {
        _grid->changeColumn(1, classOf<GUIDataGridCell_TextBold>(), GUI_Enum_Alignment::LEFT);
        return addRow(sLabel, u"-");
    }
    _grid->changeColumn(1, classOf<GUIDataGridCell_TrainingUnit>());
    // If the catalogue lacks the programme, its look has no key for a text, and the cell shows the
    // bare name from the report.
    const AssetData look = lookOfProgram(report.focus);
    // A programme without a colour in the catalogue (-1) gets a black ground.
    addRow(sLabel, CellTrainingUnit{.sText = look.sLocaKey.isNull() ? report.focus : text(look.sLocaKey),
                                    .sUrl = look.sAssetName,
                                    .nColorBackground = Rgb(std::max(look.nColor, 0))});
}

void GUITrainingsReportStatsAndMentorDatagrid::addResults(const Data_training_report& report)
{
    // addFocus() may have left the cell for programmes here, so the column goes back to text. The
    // last column still has the text cells of addEfficiency(), and stays empty in both rows.
    _grid->changeColumn(1, classOf<GUIDataGridCell_TextBold>(), GUI_Enum_Alignment::LEFT);
    addRow(text(u"label_participants"_s),
           text(u"label_players_ratio"_s,
                Value::record({{u"0"_s, report.num_participants}, {u"1"_s, report.num_players}})));
    // The gateway counts the gain in hundredths of a point.
    addRow(text(u"label_training_result"_s),
           text(u"label_points_amount"_s,
                Value::record({{u"0"_s, Conversion::numberDec(double(report.sum_skill_gain) / 100, 2)}})));
}

void GUITrainingsReportStatsAndMentorDatagrid::addTeamValues(const Data_training_report& report)
{
    // These two kinds also serve the row of a trained tactic, which addTactic() adds without
    // setting the columns. So this function has to run before that one.
    _grid->changeColumn(1, classOf<GUIDataGridCell_DoubleValueBarColorAdjusted>());
    _grid->changeColumn(2, classOf<GUIDataGridCell_IconText>());
    addChange(text(u"label_energy_mean"_s), report.team_freshness_start, report.team_freshness_end,
              report.team_freshness_boosted != 0);
    addChange(text(u"label_endurance_mean"_s), report.team_stamina_start, report.team_stamina_end,
              report.team_stamina_boosted != 0);
    addChange(text(u"label_mental_mean"_s), report.team_form_start, report.team_form_end,
              report.team_form_boosted != 0);
}

void GUITrainingsReportStatsAndMentorDatagrid::addTactic(const Data_training_report& report)
{
    // A tactic that was trained has the same cells as the team's values.
    if (!report.tactic_trained.isEmpty())
        return addChange(text(u"label_tactic_bracketdetail"_s,
                              Value::record({{u"tactic"_s, text(u"label_"_s + report.tactic_trained)}})),
                         report.v_tactic_trained_start, report.v_tactic_trained_end, report.v_tactic_boosted);
    // The columns still have the bars and icons of the team's values, so they go back to text for
    // this row.
    _grid->changeColumn(1, classOf<GUIDataGridCell_TextBold>(), GUI_Enum_Alignment::LEFT);
    _grid->changeColumn(2, classOf<GUIDataGridCell_TextBold>());
    addRow(text(u"label_tactic"_s), text(u"label_not_trained"_s));
}

// The panel with the day, the mentor and the figures

void GUITrainingsReportStatsAndMentor::init()
{
    GUIInfoContainer::init();
    styleGUIContainer()->bHasTitleBar = false;
}

void GUITrainingsReportStatsAndMentor::build()
{
    // The portrait begins at 26 + 10 = 36 and the table at 36 + 70 + 10 = 116. The table takes
    // what is left above a margin of 10, which is 274 in a panel 400 high.
    constexpr double StepperHeight = 26, Face = 70, HeadlineHeight = 18;
    GUIInfoContainer::build();
    KQSprite* const parent = getContainer();
    _stpDay = make<GUI_KQ_TextStepper>(parent);
    _stpDay->styleGUIStepper()->bBoldLabel = true;
    _stpDay->setSize(_width, StepperHeight);
    _stpDay->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITrainingsReportStatsAndMentor::onDay});
    _mentor = make<GUIEmployeePortrait>(parent);
    _mentor->styleEmployeePortrait()->bHasBackground = true;
    _mentor->setSize(Face, Face);
    _mentor->move(Margin, StepperHeight + Margin);
    const double xText = Face + 2 * Margin;
    makeText(parent, {xText, _mentor->y(), _width - xText - Margin}, noteText().bold(), u"label_mentor_mytip"_s);
    // Stays empty until setData() names the tip.
    _txtHint = makeText(parent, {xText, _mentor->y() + HeadlineHeight, _width - xText - Margin}, noteText());
    const double yGrid = _mentor->y() + Face + Margin;
    _grid = make<GUITrainingsReportStatsAndMentorDatagrid>(parent);
    _grid->setSize(_width - 2, _height - yGrid - Margin);
    _grid->move(1, yGrid);
}

// Counts in the list that setDays() was given, since the names go into the stepper in the same
// order.
int GUITrainingsReportStatsAndMentor::getSelectedIndex() const { return _stpDay->getSelectedIndex(); }

void GUITrainingsReportStatsAndMentor::setDays(const QList<Ref<Data_training_report>>& days, int nSelected)
{
    QStringList names;
    for (const Ref<Data_training_report>& day : days)
        names.append(UtilsLoca::getDay(day->weekday) + u" ("_s + ServerDay::text(day->stamp, !ServerDay::WithYear) +
                     u')');
    _stpDay->addItems(names, nSelected);
}

void GUITrainingsReportStatsAndMentor::setData(const Data_training_report& report)
{
    // The stepper is not moved here, so the caller has to hand over the report of the day that is
    // chosen there.
    _mentor->loadImageByURL(report.v_mentor_portrait_url);
    _txtHint->setLocaText(u"text_"_s + report.v_mentor_text);
    _grid->setData(report);
}
