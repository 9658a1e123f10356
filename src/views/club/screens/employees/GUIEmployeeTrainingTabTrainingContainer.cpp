#include "views/club/screens/employees/GUIEmployeeTrainingTabTrainingContainer.h"

#include "core/drawing/Pen.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/manager/PopupManager.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/popup/YesOrNo.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/rules/Rules.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsEmployee.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIAccordionTabSheet.h"
#include "look/controls/GUIStatusBar.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "look/controls/MakeButton.h"
#include "views/club/screens/employees/GUIEmployeeDataHandler.h"
#include "views/club/screens/employees/GUIEmployeeDragSlot.h"
#include "views/club/screens/employees/GUIEmployeeTrainingTabInfoBubble.h"

using Enum = GUI_Enum_Employee;

static constexpr double Margin = 12, Line = 22, RowHeight = 30, SlotHeight = 55, HintHeight = 75;
static constexpr double TabHeight = 40, PagesHeight = 278;

// The pages for the job and for the duration.
enum { TAB_ROLE, TAB_DURATION, Tabs };

static QStringList texts(const Value& oList)
{
    QStringList texts;
    for (const Value& text : oList.values())
        texts.append(text.toText());
    return texts;
}

// Returns the key of the hint for the employee in the slot: he learns a job, or gets better at the one that he has.
// While a training is running, every former footballer counts as one who learns a job: v_employee_type names that job
// already.
static QString hintFor(const Ref<Data_employee>& employee, bool bIsRunning)
{
    if (!employee)
        return u"text_stafftraining_error1"_s;
    const bool bLearnsAJob = employee->was_player && (bIsRunning || employee->v_employee_type.isEmpty());
    return bLearnsAJob ? u"text_stafftraining_player"_s : u"text_stafftraining_staff"_s;
}

void GUIEmployeeTrainingTabTrainingContainer::build()
{
    GUIInfoContainer::build();
    setLocaTitle(u"label_stafftraining_select"_s);
    buildSlot();
    _spChoice = SpritePool::getSprite(getContainer());
    buildPages();
    buildOrder();
    buildRunning();
}

void GUIEmployeeTrainingTabTrainingContainer::buildSlot()
{
    constexpr double SlotWidth = 320, HintWidth = 180;
    _slot = make<GUIEmployeeDragSlot>(getContainer());
    _slot->name(u"trainingSlot"_s);
    _slot->setSize(SlotWidth, SlotHeight);
    _slot->move(Margin, Margin);
    _slot->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeTrainingTabTrainingContainer::onCandidate});
    _btnEmptySlot = make<GUIWindowCloseButton>(getContainer());
    _btnEmptySlot->name(u"emptySlot"_s);
    _btnEmptySlot->bOnlyEmpties = true;
    const double nFree = (SlotHeight - _btnEmptySlot->height()) / 2;
    _btnEmptySlot->move(Margin + SlotWidth - _btnEmptySlot->width() - nFree, Margin + nFree, Rounded);
    _btnEmptySlot->addEventListener(ElementMouseEvent::CLICK_EVENT,
                                    {this, &GUIEmployeeTrainingTabTrainingContainer::onEmptySlot});
    _infoBubble = make<GUIEmployeeTrainingTabInfoBubble>(_slot, getContainer());
    _infoBubble->setSize(HintWidth, HintHeight);
}

void GUIEmployeeTrainingTabTrainingContainer::buildPages()
{
    _tabSheet = make<GUIAccordionTabSheet>(_spChoice);
    _tabSheet->styleGUITabSheetBehavior()->numTabs = Tabs;
    _tabSheet->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = int(TabHeight);
    _tabSheet->setSize(_width - 2 * Margin, PagesHeight);
    _tabSheet->move(Margin, Margin + HintHeight + Margin);
    _tabSheet->addTab(GLocale::getLang(u"label_staffselect_caps"_s));
    _tabSheet->addTab(GLocale::getLang(u"label_stafftraining_duration_caps"_s));
    KQSprite* const role = _tabSheet->getTabContent(TAB_ROLE);
    _stpRole = addChoice(role, u"role"_s);
    makeButton(role, {_stpRole->width() - 140, _stpRole->y() + RowHeight + Margin, 140, RowHeight},
               u"label_next_caps"_s, {this, [this] { _tabSheet->select(TAB_DURATION); }});
    KQSprite* const duration = _tabSheet->getTabContent(TAB_DURATION);
    _stpDuration = addChoice(duration, u"duration"_s);
    _txtDuration = makeText(duration, {0, 0, _stpDuration->width(), Line}, greyBoldText().small(),
                            u"label_stafftraining_duration_caps"_s);
}

// Builds the price and the button below the pages.
void GUIEmployeeTrainingTabTrainingContainer::buildOrder()
{
    constexpr double TextWidth = 160, TextHeight = 26, ButtonWidth = 140, FromBottom = 38, xValue = 182;
    const double y = getContainerHeight() - FromBottom;
    _btnStartTraining = makeButton<GUISpendMoneyButton<>>(
        _spChoice, {_width - ButtonWidth - Margin, y - 2, ButtonWidth, RowHeight}, u"label_go_caps"_s,
        {this, &GUIEmployeeTrainingTabTrainingContainer::onStart}, u"startTraining"_s);
    _btnStartTraining->sells([this] { return Deal{.sWhat = sRole(), .nMoney = qint64(nCost())}; });
    _btnStartTraining->addEventListener(ElementEvent::CHANGE_EVENT,
                                        {this, &GUIEmployeeTrainingTabTrainingContainer::onChoice});
    makeText(_spChoice, {Margin, y, TextWidth, TextHeight}, greyText().center(), u"label_stafftraining_costs"_s)
        ->fitInto(TextHeight);
    const Ref<Shape> box = ShapePool::getShape(_spChoice);
    Pen pen(box);
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE_LIGHT);
    pen.drawRect(xValue, y, TextWidth, TextHeight, UtilsColor::COLOR_GRAY_LIGHT);
    _txtTrainingCostValue = makeText(_spChoice, {xValue, y, TextWidth, TextHeight}, greyText().center());
}

void GUIEmployeeTrainingTabTrainingContainer::buildRunning()
{
    constexpr double Height = PagesHeight - TabHeight + 5;
    _panelTrainingRunning = make<GUI_KQ_Content>(getContainer());
    _panelTrainingRunning->setSize(_tabSheet->width(), Height);
    _panelTrainingRunning->move(Margin, getContainerHeight() - Height - Margin);
    _barRunning = make<GUIStatusBar>(_panelTrainingRunning->getContainer());
    _barRunning->styleGUIStatusBar()->nColorIcon = UtilsColor::COLOR_WHITE;
    _barRunning->styleGUIStatusBar()->styleGUITextLabel->nColor = UtilsColor::COLOR_WHITE;
    _barRunning->setSize(_tabSheet->width() - 2 * Margin, RowHeight);
    _barRunning->move(Margin, (Height - RowHeight) / 2, Rounded);
}

Ref<GUI_KQ_TextStepper> GUIEmployeeTrainingTabTrainingContainer::addChoice(KQSprite* parent, const QString& sName)
{
    const auto stepper = make<GUI_KQ_TextStepper>(parent);
    stepper->name(sName);
    stepper->setSize(_tabSheet->width(), RowHeight);
    stepper->move(0, Line);
    stepper->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeTrainingTabTrainingContainer::onChoice});
    return stepper;
}

void GUIEmployeeTrainingTabTrainingContainer::update()
{
    const Ref<Data_employee> running = GUIEmployeeDataHandler::inTraining();
    _panelTrainingRunning->bIsVisible(running);
    _spChoice->visible(!running);
    _slot->bIsDisabled(running);
    const bool bWasRunning = std::exchange(_bWasRunning, bool(running));
    if (running)
        return showRunning(running);
    // The slot is emptied when the training of its employee has ended, or when that employee has left the club.
    const Ref<Data_employee> candidate = _slot->employee();
    if (candidate &&
        (bWasRunning || !(GUIEmployeeDataHandler::staff() + GUIEmployeeDataHandler::aspirants()).contains(candidate)))
        // Emptying the slot calls onCandidate(), too.
        _slot->setItemData();
    else
        onCandidate();
}

void GUIEmployeeTrainingTabTrainingContainer::showRunning(const Ref<Data_employee>& employee)
{
    // Filling the slot calls onCandidate(), which leads back here.
    if (_slot->employee() != employee)
        return _slot->setItemData(employee);
    _btnEmptySlot->show();
    constexpr bool IsRunning = true;
    _infoBubble->setHint(hintFor(employee, IsRunning));
    _barRunning->setBar(GUIStatusBar::COLOR_STATUS_BAR_BLUE, u"icons/hourglass.swf"_s, u"label_stafftraining_running"_s,
                        !GUIStatusBar::Centered, std::max(0, int(secondsLeft(employee->training_end))));
}

// The choice

// Returns the jobs for which an employee can be trained. One who has a job only gets better at that.
static QStringList rolesFor(const Data_employee& candidate)
{
    if (!candidate.v_employee_type.isEmpty())
        return {candidate.v_employee_type};
    QStringList roles = candidate.v_training_cost.keys();
    const QStringList learnable = texts(DataStorage::dataConfigEmployee()->training_aspirant_types_to_train);
    roles.removeIf([&](const QString& sRole) { return !learnable.contains(sRole); });
    return roles;
}

// Returns the index of the first job for which nobody has been trained yet; 0 if there is none.
static int firstUntrained(const QStringList& roles)
{
    const QStringList trained = texts(DataStorage::dataConfigEmployee()->training_types_already_trained);
    for (int i = 0; i < roles.size(); ++i)
        if (!trained.contains(roles[i]))
            return i;
    return 0;
}

// Returns how many days a training can last. Only premium players have a choice.
static QList<int> possibleDurations()
{
    const Data_v_config_employee& config = *DataStorage::dataConfigEmployee();
    QList<int> durations;
    if (DataStorage::dataAccount()->v_is_premium)
        for (const Value& nDays : config.training_duration_premium.values())
            durations.append(nDays.toInt());
    if (durations.isEmpty())
        durations.append(config.training_duration_default);
    return durations;
}

void GUIEmployeeTrainingTabTrainingContainer::onCandidate()
{
    // Somebody who was dropped here just before the training began does not take the learner's place.
    if (const Ref<Data_employee> running = GUIEmployeeDataHandler::inTraining())
        return showRunning(running);
    const Ref<Data_employee> candidate = _slot->employee();
    // Compared here, since offerRoles() replaces _candidate.
    const bool bIsSameCandidate = _candidate == candidate;
    offerRoles(candidate);
    showPages(bIsSameCandidate);
    offerDurations();
    onChoice();
}

void GUIEmployeeTrainingTabTrainingContainer::showPages(bool bIsSameCandidate)
{
    const bool bChoosesRole = _candidate && _candidate->v_employee_type.isEmpty();
    _btnEmptySlot->bIsVisible(_candidate);
    _infoBubble->setHint(hintFor(_candidate, false));
    _tabSheet->showTabBar(bChoosesRole);
    _txtDuration->bIsVisible(!bChoosesRole);
    // For the same candidate the player stays on the page to which he has turned.
    if (!bIsSameCandidate || _tabSheet->nCurrentTabIndex() < 0)
        _tabSheet->select(bChoosesRole ? TAB_ROLE : TAB_DURATION, GUITabSheet::AtOnce);
}

void GUIEmployeeTrainingTabTrainingContainer::offerRoles(const Ref<Data_employee>& candidate)
{
    const QStringList roles = candidate ? rolesFor(*candidate) : QStringList();
    const bool bIsSameCandidate = std::exchange(_candidate, candidate) == candidate;
    if (!bIsSameCandidate || roles != _roles) {
        _roles = roles;
        QStringList labels;
        for (const QString& sRole : roles)
            labels.append(GLocale::getLang(u"label_staff_"_s + sRole));
        if (!labels.isEmpty())
            _stpRole->addItems(labels, firstUntrained(roles));
    }
}

void GUIEmployeeTrainingTabTrainingContainer::offerDurations()
{
    const QList<int> durations = possibleDurations();
    if (durations != std::exchange(_durations, durations)) {
        QStringList labels;
        for (int nDays : durations)
            labels.append(GLocale::getLang(u"label_daysduration"_s, Value::record({{u"days"_s, nDays}})));
        _stpDuration->addItems(labels);
    }
    if (_durations.size() > 1)
        _stpDuration->enable();
    else
        _stpDuration->disable();
}

void GUIEmployeeTrainingTabTrainingContainer::onChoice()
{
    // Without durations there is no price yet. The first call comes from offerRoles(), before offerDurations() has run;
    // onCandidate() calls again after both.
    if (_durations.isEmpty())
        return;
    _btnStartTraining->updatePrice();
    const QString sObstacle = this->sObstacle();
    _txtTrainingCostValue->setColor(sObstacle == u"text_nomoney_short" ? UtilsColor::COLOR_RED
                                                                       : UtilsColor::COLOR_TEXT_DARKGREY_REGULAR);
    _txtTrainingCostValue->setText(Conversion::currency(nCost()));
    enableIf(_btnStartTraining, sObstacle.isNull(), sObstacle.isNull() ? QString() : GLocale::getLang(sObstacle));
}

QString GUIEmployeeTrainingTabTrainingContainer::sRole() const { return _roles.value(_stpRole->getSelectedIndex()); }

int GUIEmployeeTrainingTabTrainingContainer::nDuration() const
{
    return _durations.value(_stpDuration->getSelectedIndex());
}

// Returns what the training costs. There is a price for each duration that premium players can choose. Any other
// duration costs as much as the first of these.
double GUIEmployeeTrainingTabTrainingContainer::nCost() const
{
    if (!_candidate)
        return 0;
    int nIndex = 0;
    const QList<Value> premium = DataStorage::dataConfigEmployee()->training_duration_premium.values();
    for (int i = 0; i < premium.size(); ++i)
        if (premium[i].toInt() == nDuration())
            nIndex = i;
    const Value nCost = _candidate->v_training_cost[sRole()].values().value(nIndex);
    return nCost.isNone() ? 0 : nCost.toNumber();
}

QString GUIEmployeeTrainingTabTrainingContainer::sObstacle() const
{
    if (!_candidate || _roles.isEmpty())
        return u"text_stafftraining_error1"_s;
    if (DataStorage::dataClub()->money < nCost())
        return u"text_nomoney_short"_s;
    if (texts(DataStorage::dataConfigEmployee()->training_types_already_trained).contains(sRole()))
        return u"text_trainingslot_blocked"_s;
    if (!_candidate->was_player)
        return {};
    if (!UtilsEmployee::fulfillsAspirantRequirements())
        return u"text_trainingslot_noveteran"_s;
    if (sRole() == Enum::EMPLOYEE_TYPE_YOUTH_COACH && !_candidate->v_promoted_from_youth)
        return u"text_trainingslot_youth"_s;
    if (sRole() == Enum::EMPLOYEE_TYPE_GOALKEEPING && _candidate->v_position.toLower() != Rules::POSITION_KEP)
        return u"text_trainingslot_keeper"_s;
    return {};
}

// Decisions

enum class YesButton { Plain, Red };

static Ref<GUIPopUpDecision> ask(GUIElement* owner, const QString& sQuestion, YesButton yes)
{
    const Ref<StyleGUIPopUp> style = yesOrNo();
    style->bYesButtonRed = yes == YesButton::Red;
    const Ref<GUIPopUpDecision> popup = PopupManager::showDecisionPopup(
        sQuestion, GLocale::getLang(u"label_attention_caps"_s), GUI_Enum_Alignment::CENTER, style);
    endWith(owner, popup);
    return popup;
}

void GUIEmployeeTrainingTabTrainingContainer::onStart()
{
    // The club keeps only one trained former footballer for each job. If there is one already, the player is asked
    // whether that one shall go.
    constexpr int Nobody = -1;
    const GUIEmployeeDataHandler::Employees aspirants = GUIEmployeeDataHandler::aspirants();
    const auto other = std::ranges::find(aspirants, sRole(), &Data_employee::v_employee_type);
    const auto start = [this, employee = _candidate, sRole = sRole(), nDuration = nDuration()](qint64 nReplacedId) {
        const bool bPriceHolds = _btnStartTraining->updatePrice();
        if (bPriceHolds)
            GUIEmployeeDataHandler::getInstance()->startTraining(employee, sRole, nDuration, nReplacedId);
    };
    if (!_candidate->was_player || other == aspirants.end() || *other == _candidate)
        return start(Nobody);
    const Ref<GUIPopUpDecision> question =
        ask(this,
            GLocale::getLang(u"text_veteran_overwrite"_s,
                             Value::record({{u"playername"_s, UtilsEmployee::getFullName(**other)}})),
            YesButton::Plain);
    _btnStartTraining->closeAtAnotherDeal(question);
    question->addEventListener(DecisionEvent::EVENT,
                               {this, [=, nId = (*other)->employee_id](const DecisionEvent& decision) {
                                    if (decision.bYes())
                                        start(nId);
                                }});
}

void GUIEmployeeTrainingTabTrainingContainer::onEmptySlot()
{
    if (const Ref<Data_employee> running = GUIEmployeeDataHandler::inTraining())
        return onAbort(running);
    _slot->setItemData();
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIEmployeeTrainingTabTrainingContainer::onAbort(const Ref<Data_employee>& employee)
{
    ask(this, GLocale::getLang(u"text_employee_abort_training"_s), YesButton::Red)
        ->addEventListener(DecisionEvent::EVENT,
                           {this, [=](const DecisionEvent& decision) {
                                if (decision.bYes() && GUIEmployeeDataHandler::inTraining() == employee)
                                    GUIEmployeeDataHandler::getInstance()->abortTraining(employee);
                            }});
}
