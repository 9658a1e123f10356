#include "views/team/screens/training/presets/GUITrainingPresetLoadSave.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/calls/DataStorageTraining.h"
#include "game/gateway/TrainingGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataTraining.h"
#include "game/stores/DataStorage.h"
#include "game/stores/Drafts.h"
#include "look/controls/GUIContextSaveProgress.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUIPremiumIcon.h"
#include "look/controls/MakeButton.h"
#include "views/team/screens/training/TrainingPlanner.h"
#include "views/team/screens/training/presets/GUITrainingPresetNameInput.h"
#include "views/team/screens/training/presets/GUITrainingPresetSelection.h"

static constexpr double ButtonSize = 40, Margin = 6;

GUITrainingPresetLoadSave::GUITrainingPresetLoadSave(GUIElement* plan, Sprite* spParent, KQSprite* spScreen,
                                                     const Ref<TrainingPlanner>& planner)
    : GUISimpleContextContainer(plan, spParent, BuildLater),
      _spScreen(spScreen),
      _planner(planner)
{}

void GUITrainingPresetLoadSave::init()
{
    GUISimpleContextContainer::init();
    StyleGUISimpleContextContainer& style = *styleGUISimpleContextContainer();
    style.sAlign = GUI_Enum_Alignment::RIGHT;
    // The bubble stands below the list of programmes. Its long peak bridges the gap to the plan.
    style.nPeakHeightFactor = 12;
    style.nAnimationDuration = 0;
    style.bOpeningOnBuild = style.bFilter = false;
}

void GUITrainingPresetLoadSave::build()
{
    constexpr bool Saves = true;
    constexpr double PremiumIcon = 25;
    // Puts the bubble at the lower end of the plan, and not in its middle.
    styleGUISimpleContextContainer()->nContextOffsetY = (alignElement()->height() - _height) / 2;
    GUISimpleContextContainer::build();
    show();
    if (!TrainingPlanner::bIsPremium()) {
        const auto icon = make<GUIPremiumIcon>(getContainer());
        icon->styleGUIPremiumIcon()->nIconColor = UtilsColor::COLOR_WHITE;
        icon->setSize(PremiumIcon, PremiumIcon);
        icon->move(2 * Margin, (_height - PremiumIcon) / 2, Rounded);
        return buildNote(PremiumIcon + 4 * Margin, _width - PremiumIcon - 5 * Margin, u"text_fullschedule2"_s);
    }
    _btnSave = buildButton(_width - ButtonSize - Margin, Saves);
    _btnLoad = buildButton(_btnSave->x() - ButtonSize - Margin, !Saves);
    buildNote(2 * Margin, _btnLoad->x() - 3 * Margin, u"text_loadsave"_s);
    buildBubbles();
    readPresets(*_loadBubble);
    NotificationSystem* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventVirtualTrainingPresetInfo::TYPE,
                           {this, &GUITrainingPresetLoadSave::onNews});
    news->addEventListener(NotificationEvent::MISSED, {this, [this] { readPresets(*_loadBubble); }});
}

void GUITrainingPresetLoadSave::buildNote(double x, double w, const QString& sLocaId)
{
    _txtNote = makeText(getContainer(), {.x = x, .w = w}, whiteText().small().wrapped());
    showNote(sLocaId);
}

void GUITrainingPresetLoadSave::showNote(const QString& sLocaId, const Value& oReplace)
{
    _txtNote->setLocaText(sLocaId, oReplace);
    _txtNote->fitInto(_height - Margin);
    _txtNote->move(_txtNote->x(), (_height - _txtNote->textHeight()) / 2, Rounded);
}

void GUITrainingPresetLoadSave::buildBubbles()
{
    constexpr double ProgressWidth = 243, ProgressHeight = 143;
    _loadBubble = make<GUITrainingPresetSelection>(_btnLoad, _spScreen, GUITrainingPresetSelection::ForLoading);
    // setSize() builds this bubble and the next two, each in the size that its init() has set.
    _loadBubble->setSize(_loadBubble->width(), _loadBubble->height());
    _loadBubble->addEventListener(ElementEvent::OPEN_EVENT, {this, [this] { _planner->bIsChoosingPlan(true); }});
    _loadBubble->addEventListener(ElementEvent::CLOSE_EVENT, {this, [this] { _planner->bIsChoosingPlan(false); }});
    _loadBubble->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITrainingPresetLoadSave::readChosenPlan});
    _loadBubble->addEventListener(ElementEvent::ABORT_EVENT, {this, &GUITrainingPresetLoadSave::endPreview});
    _saveBubble = make<GUITrainingPresetSelection>(_btnSave, _spScreen, GUITrainingPresetSelection::ForSaving);
    _saveBubble->setSize(_saveBubble->width(), _saveBubble->height());
    _saveBubble->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITrainingPresetLoadSave::askForName});
    _nameBubble = make<GUITrainingPresetNameInput>(_btnSave, _spScreen);
    _nameBubble->setSize(_nameBubble->width(), _nameBubble->height());
    _nameBubble->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUITrainingPresetLoadSave::savePlan});
    _nameBubble->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUITrainingPresetLoadSave::updateButtons});
    _progress = make<GUIContextSaveProgress>(_btnSave, _spScreen);
    _progress->styleGUISimpleContextContainer()->bOpeningOnBuild = false;
    _progress->setSize(ProgressWidth, ProgressHeight);
    _progress->setLocaTitle(u"label_saving2_colon"_s);
}

Ref<GUILoadSaveButton> GUITrainingPresetLoadSave::buildButton(double x, bool bSave)
{
    const auto button =
        make<GUILoadSaveButton>(getContainer(), bSave ? GUILoadSaveButton::TYPE_SAVE : GUILoadSaveButton::TYPE_LOAD);
    button->styleGUIButtonBehavior()->sTooltipAlign = GUI_Enum_Alignment::LEFT;
    setUpButton(*button, {x, (_height - ButtonSize) / 2, ButtonSize, ButtonSize}, {},
                {this, bSave ? &GUITrainingPresetLoadSave::onSaveButton : &GUITrainingPresetLoadSave::onLoadButton},
                bSave ? u"savePlan"_s : u"loadPlan"_s);
    return button;
}

void GUITrainingPresetLoadSave::openList(GUITrainingPresetSelection& bubble, GUIElement* button)
{
    bubble.open(GUIContextContainer::Animated, button);
    if (_infos.isEmpty())
        readPresets(bubble);
}

void GUITrainingPresetLoadSave::readPresets(GUITrainingPresetSelection& bubble)
{
    bubble.read().start(&TrainingGateway::presets, {this, &GUITrainingPresetLoadSave::onPresetList},
                        {this, &GUITrainingPresetLoadSave::updateButtons}, u"GetTrainingPlanPresetsOverview"_s);
    updateButtons();
}

void GUITrainingPresetLoadSave::onPresetList(const Ref<DataVect>& rows)
{
    // The answer is for both lists, whichever of them has asked.
    for (const Ref<GUITrainingPresetSelection>& bubble : {_loadBubble, _saveBubble})
        bubble->read().showContent();
    _infos = rows->getElements<Data_v_trainingplan_preset_info>();
    _bHasInfos = true;
    showInfos();
}

void GUITrainingPresetLoadSave::showInfos()
{
    _loadBubble->addTiles(_infos);
    _saveBubble->addTiles(_infos);
    updateButtons();
}

void GUITrainingPresetLoadSave::onNews(const GameNotificationEventVirtualTrainingPresetInfo& event)
{
    replaceInfo(event.data_v_training_preset_info());
}

void GUITrainingPresetLoadSave::replaceInfo(const Ref<Data_v_trainingplan_preset_info>& info)
{
    const auto old = std::ranges::find(_infos, info->index, &Data_v_trainingplan_preset_info::index);
    if (old == _infos.end())
        return;
    *old = info;
    showInfos();
}

void GUITrainingPresetLoadSave::updateButtons()
{
    const bool bIsReading = _loadBubble->read().isRunning() || _saveBubble->read().isRunning();
    const bool bIsIdle = !bIsWriting() && !bIsReading;
    // After a refusal both buttons can be tapped: the lists tell the reason, and ask again.
    const bool bHasPlan = !_bHasInfos || std::ranges::any_of(_infos, &Data_v_trainingplan_preset_info::is_valid);
    enableIf(_btnSave, bIsIdle);
    enableIf(_btnLoad, bIsIdle && bHasPlan, bHasPlan ? QString() : GLocale::getLang(u"label_noschedule"_s));
    const bool bIsChosen = _loadBubble->bOpen() && _loadBubble->selected();
    _btnLoad->setFlash(bIsChosen);
    if (const auto place = _nameBubble->bOpen() ? _saveBubble->selected() : nullptr; place && place->is_valid)
        showNote(u"text_plan_replaced"_s, Value::record({{u"plan"_s, place->name}}));
    else
        showNote(bIsChosen ? u"text_plan_preview"_s : u"text_loadsave"_s);
    const bool bSaves = _nameBubble->bOpen() || _saveCall.isRunning();
    _btnSave->setFlash(bSaves);
    _btnSave->setSaveStatus(bSaves);
}

// The player's last changes of the week leave before the orders below, since they are ahead in the request queue. So a
// plan that he saves has these changes, and one that he loads into the week is not changed by them.

// Loading

void GUITrainingPresetLoadSave::onLoadButton()
{
    if (!_loadBubble->bOpen())
        openList(*_loadBubble, _btnLoad);
    else if (_loadBubble->selected())
        applyPlan();
    else
        endPreview();
}

// Puts the chosen plan into the week, also while its days are still being read. What is on view stays until the new
// week has come.
void GUITrainingPresetLoadSave::applyPlan()
{
    const qint64 nPlan = _loadBubble->selected()->index;
    _readCall.drop();
    _applyCall.start(TrainingGateway::applyPreset(nPlan),
                     {this, [this, nPlan](const Ref<DataVect>& week) { onApplied(nPlan, week); }},
                     {this, &GUITrainingPresetLoadSave::onNotApplied}, u"ApplyTrainingPreset"_s);
    _loadBubble->close();
    updateButtons();
}

void GUITrainingPresetLoadSave::readChosenPlan()
{
    _readCall.start(TrainingGateway::preset(_loadBubble->selected()->index),
                    {this, &GUITrainingPresetLoadSave::onPlanToPreview}, {this, &GUITrainingPresetLoadSave::endPreview},
                    u"GetTrainingPlanPreset"_s);
    updateButtons();
}

void GUITrainingPresetLoadSave::onPlanToPreview(const Ref<DataVect>& rows)
{
    // If the player has closed the list meanwhile, he goes on seeing his own week.
    if (const Ref<Data_v_trainingplan_preset> preset = rows->getElement<Data_v_trainingplan_preset>();
        preset && _loadBubble->bOpen())
        _planner->preview(preset);
}

void GUITrainingPresetLoadSave::onApplied(qint64 nPlan, const Ref<DataVect>& week)
{
    for (const Ref<Data_v_trainingplan_preset_info>& info : _infos)
        info->in_use = info->index == nPlan;
    DataStorageTraining::getInstance()->takeWeek(week);
    endPreview();
    showInfos();
}

// Reads the week anew: perhaps only the answer was lost.
void GUITrainingPresetLoadSave::onNotApplied()
{
    endPreview();
    DataStorageTraining::getInstance()->requestData(DataStorageTraining::ForceUpdate);
}

void GUITrainingPresetLoadSave::endPreview()
{
    _readCall.drop();
    if (_loadBubble->bOpen())
        _loadBubble->close();
    if (_planner->bIsPreview())
        _planner->preview(nullptr);
    updateButtons();
}

// Saving

void GUITrainingPresetLoadSave::onSaveButton()
{
    // While the list of places is open the button does nothing: the player has yet to choose one of them.
    if (_nameBubble->bOpen())
        savePlan();
    else if (!_saveBubble->bOpen())
        openList(*_saveBubble, _btnSave);
}

void GUITrainingPresetLoadSave::askForName()
{
    const Data_v_trainingplan_preset_info& info = *_saveBubble->selected();
    // The draft's key has the plan's name too: once another plan is saved in this place, what he has typed for the old
    // one is not offered any more.
    const QString sPlan = u"training plan "_s + QString::number(info.index) + u' ' + info.name;
    _nameBubble->offerName(info.name, Drafts::keyFor(*DataStorage::dataClub(), sPlan));
    _saveBubble->close();
    _nameBubble->open(GUIContextContainer::Animated, _btnSave);
    updateButtons();
}

void GUITrainingPresetLoadSave::savePlan()
{
    if (bIsWriting())
        return;
    _saveCall.start(TrainingGateway::savePreset(_saveBubble->selected()->index, _nameBubble->sName()),
                    {this, &GUITrainingPresetLoadSave::onSaved}, {this, &GUITrainingPresetLoadSave::onNotSaved},
                    u"SaveTrainingPreset"_s);
    _nameBubble->close();
    _progress->setData(
        {GLocale::getLang(u"text_savingplan"_s, Value::record({{u"schedule"_s, _nameBubble->sName()}}))});
    _progress->open(GUIContextContainer::Animated, _btnSave);
}

void GUITrainingPresetLoadSave::onSaved(const Ref<DataVect>& rows)
{
    _nameBubble->forgetDraft();
    _progress->endSaving();
    updateButtons();
    if (const Ref<Data_v_trainingplan_preset_info> saved = rows->getElement<Data_v_trainingplan_preset_info>())
        replaceInfo(saved);
}

void GUITrainingPresetLoadSave::onNotSaved()
{
    _progress->closeAtOnce();
    updateButtons();
}
