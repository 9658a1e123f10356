/*
 * Shows the training week and the report of past days in one container, with one of the two
 * visible at a time. The header, the plan, the programmes and the controls for saved plans are all
 * given the same TrainingPlanner and share their state through it. _report doubles as the switch:
 * while it is null, the week is on view. Opening a report hides the week and keeps it, so closing
 * the report just shows it again. Only a change of membership destroys the week and builds a new
 * one.
 */
#include "views/team/screens/training/GUIScreenTraining.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/rules/HotlinkController.h"
#include "game/stores/DataStorage.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Container.h"
#include "views/team/screens/training/GUITrainingHeader.h"
#include "views/team/screens/training/GUITrainingPlan.h"
#include "views/team/screens/training/GUITrainingProgramSelection.h"
#include "views/team/screens/training/TrainingPlanner.h"
#include "views/team/screens/training/boost/GUITrainingBoostDisplay.h"
#include "views/team/screens/training/presets/GUITrainingPresetLoadSave.h"
#include "views/team/screens/training/report/GUITrainingsReport.h"

static constexpr double Margin = 4;

void GUIScreenTraining::build()
{
    constexpr double BoostHeight = 20, CrossY = 2;
    GUI_KQ_Screen::build();
    // Must exist before buildWeek(), which hands it to the parts of the week.
    _planner = make<TrainingPlanner>();
    _container = make<GUI_KQ_Container>(getContent());
    _container->setSize(_width, _height);
    _container->setLocaTitle(u"label_training_caps"_s);
    buildWeek();
    // Made after the container and laid on the content itself, so that it lies over the container
    // and stays when the week is rebuilt.
    _btnCloseReport = make<GUIWindowCloseButton>(getContent());
    _btnCloseReport->name(u"closeReport"_s);
    _btnCloseReport->move(_width - _btnCloseReport->width() - Margin, CrossY);
    _btnCloseReport->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIScreenTraining::closeReport});
    _btnCloseReport->hide();
    _boost = make<GUITrainingBoostDisplay>(getContent());
    _boost->setSize(std::floor(_width / 3), BoostHeight);
    placeBoost();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventAccount::TYPE,
                                                        {this, &GUIScreenTraining::onAccount});
}

// Reads _report to choose the place, so openReport() and closeReport() call it only after they
// have set or cleared that field. The boost needs its size by then too.
void GUIScreenTraining::placeBoost()
{
    constexpr double TitleBar = StyleGUI_KQ_Container::CONTAINER_TITLEBAR_HEIGHT, Share = 0.66, Cross = 18;
    // On a screen 900 wide the boost is 300 wide. Without a report it stands at 900 - 300 - 4 =
    // 596, and beside the cross at 0.66 * 900 - 18 = 576.
    const double x = _report ? Share * _width - Cross : _width - _boost->width() - Margin;
    _boost->move(x, (TitleBar - _boost->height()) / 2, Rounded);
}

// Builds the week anew when the player has become a member, or is none any more: members plan more days, and can save
// their plans.
void GUIScreenTraining::onAccount()
{
    // Account news can also come without a change of membership. The week then stays as it is.
    if (_bIsPremium == TrainingPlanner::bIsPremium())
        return;
    _week->destroy();
    // If a saved plan was on view, it gives way to the week.
    _planner->preview(nullptr);
    _planner->bIsChoosingPlan(false);
    buildWeek();
    // The new week starts out visible and is added after an open report, so it would cover that
    // report if it were not hidden here.
    _week->bIsVisible(!_report);
    _planner->load(TrainingPlanner::ForceUpdate);
}

// Puts each part under _week, so that a single call can hide or destroy them together. The
// container and the planner must exist already.
void GUIScreenTraining::buildWeek()
{
    // Kept for onAccount(), which compares it with the membership at that time.
    _bIsPremium = TrainingPlanner::bIsPremium();
    _week = make<GUIElement>(_container->getContainer());
    constexpr double Gap = 12, ReportWidth = 180, FromRight = 8;
    // The header keeps 6 free on either side: it begins at Gap / 2 and is narrower than the screen
    // by Gap.
    const auto header = make<GUITrainingHeader>(_week, _planner);
    header->setSize(_width - Gap, GUITrainingHeader::HEIGHT);
    header->move(Gap / 2, Gap / 2);
    const auto plan = make<GUITrainingPlan>(_week, _planner);
    plan->setSize(GUITrainingPlan::WIDTH, GUITrainingPlan::HEIGHT);
    plan->move(Gap, header->y() + GUITrainingHeader::HEIGHT);
    // The programmes stand to the right of the plan with the same upper edge. The controls for
    // saved plans get the height that the programmes leave beside the plan, less one gap.
    const auto programs = make<GUITrainingProgramSelection>(_week, _planner);
    programs->setSize(GUITrainingProgramSelection::WIDTH, GUITrainingProgramSelection::HEIGHT);
    programs->move(plan->x() + GUITrainingPlan::WIDTH + Gap, plan->y());
    // The bubble with the buttons for saved plans lies in the week, and those that they open on the screen.
    make<GUITrainingPresetLoadSave>(plan, _week, getContent(), _planner)
        ->setSize(GUITrainingProgramSelection::WIDTH,
                  GUITrainingPlan::HEIGHT - GUITrainingProgramSelection::HEIGHT - Gap);
    if (DataStorage::dataConfigClub()->trainingsreport_active)
        makeButton(_week, {_width - ReportWidth - FromRight, Gap, ReportWidth, Style::BUTTON_HEIGHT()},
                   u"label_training_report_caps"_s, {this, &GUIScreenTraining::openLatestReport});
}

// Loads the plan on each arrival, then decides whether the week or a report comes first: a link
// counts before a day that was left behind.
void GUIScreenTraining::arrive(const Value& args)
{
    _planner->load();
    const auto* link = args.at(0).toObject<UserEventJumpLink>();
    if (link && link->sContext == u"report")
        openLatestReport();
    // The report has left its day here when it led the player to a footballer. A link leads elsewhere, and leaves the
    // day for when he comes back.
    if (link)
        return;
    HotlinkController* const links = HotlinkController::getInstance();
    const Value oDay = links->getElement(GUITrainingsReport::DAY_TO_RETURN_TO);
    // Without a day left behind the value is no record, and the week stays on view.
    if (!oDay.isRecord())
        return;
    // Deleted before use, so that the day counts for one return and the next arrival shows the
    // week.
    links->deleteElement(GUITrainingsReport::DAY_TO_RETURN_TO);
    openReport(oDay[u"nIndex"_s].toInt());
}

void GUIScreenTraining::openLatestReport() { openReport(GUITrainingsReport::LATEST); }

void GUIScreenTraining::openReport(int nDay)
{
    // The button is missing when reports are switched off, but arrive() can still get here by a
    // link or a day left behind, so the setting is asked again. While a report is open, a further
    // call leaves it at its day.
    if (_report || !DataStorage::dataConfigClub()->trainingsreport_active)
        return;
    _container->setLocaTitle(u"label_training_report_caps"_s);
    _week->bIsVisible(false);
    _btnCloseReport->show();
    _report = make<GUITrainingsReport>(_container->getContainer());
    _report->setSize(_container->getContainerWidth(), _container->getContainerHeight());
    _report->loadData(nDay);
    placeBoost();
}

void GUIScreenTraining::closeReport()
{
    if (!_report)
        return;
    // The field is cleared before the report is destroyed, so a call that comes back during
    // destroy() finds no report, and placeBoost() below moves the boost to the edge.
    std::exchange(_report, nullptr)->destroy();
    _btnCloseReport->hide();
    placeBoost();
    _container->setLocaTitle(u"label_training_caps"_s);
    _week->bIsVisible(true);
}
