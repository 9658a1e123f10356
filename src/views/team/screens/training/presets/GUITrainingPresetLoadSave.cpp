#include "views/team/screens/training/presets/GUITrainingPresetLoadSave.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementMouseEvent.h"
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
#include "look/controls/GUIContextSaveProgress.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUIPremiumIcon.h"
#include "look/controls/MakeButton.h"
#include "views/team/screens/training/TrainingPlanner.h"
#include "views/team/screens/training/presets/GUITrainingPresetNameInput.h"
#include "views/team/screens/training/presets/GUITrainingPresetSelection.h"

static constexpr double ButtonSize = 40, Margin = 6;
static constexpr bool Animated = true;

GUITrainingPresetLoadSave::GUITrainingPresetLoadSave(Sprite* spParent, KQSprite* spScreen,
                                                     const Ref<TrainingPlanner>& planner)
    : GUIElement(spParent),
      _spScreen(spScreen),
      _planner(planner)
{}

void GUITrainingPresetLoadSave::build()
{
    constexpr bool Saves = true;
    constexpr double ProgressWidth = 243, ProgressHeight = 120;
    const bool bIsPremium = TrainingPlanner::bIsPremium();
    const double nButtons = bIsPremium ? 2 * (ButtonSize + Margin) : ButtonSize + Margin;
    const Ref<GUIText> text = makeText(getContent(), {.w = _width - nButtons - Margin}, noteText());
    text->setLocaText(bIsPremium ? u"text_loadsave"_s : u"text_fullschedule2"_s);
    text->move(bIsPremium ? 0 : nButtons, (_height - text->textHeight()) / 2, Rounded);
    if (!bIsPremium) {
        const auto icon = make<GUIPremiumIcon>(getContent());
        icon->setSize(ButtonSize - Margin, ButtonSize - Margin);
        icon->move(0, (_height - icon->height()) / 2, Rounded);
        return;
    }

    _btnSave = buildButton(_width - ButtonSize, Saves);
    _btnLoad = buildButton(_width - 2 * ButtonSize - Margin, !Saves);
    _loadBubble = make<GUITrainingPresetSelection>(_btnLoad, _spScreen, GUITrainingPresetSelection::ForLoading);
    // setSize() builds this bubble and the next two, each in the size that its init() has set.
    _loadBubble->setSize(_loadBubble->width(), _loadBubble->height());
    _loadBubble->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITrainingPresetLoadSave::readChosenPlan});
    _loadBubble->addEventListener(ElementEvent::ABORT_EVENT, {this, &GUITrainingPresetLoadSave::onLoadAborted});
    _loadBubble->btnTake()->addEventListener(ElementMouseEvent::CLICK_EVENT,
                                             {this, &GUITrainingPresetLoadSave::applyPlan});
    _saveBubble = make<GUITrainingPresetSelection>(_btnSave, _spScreen, GUITrainingPresetSelection::ForSaving);
    _saveBubble->setSize(_saveBubble->width(), _saveBubble->height());
    _saveBubble->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITrainingPresetLoadSave::askForName});
    _nameBubble = make<GUITrainingPresetNameInput>(_btnSave, _spScreen);
    _nameBubble->setSize(_nameBubble->width(), _nameBubble->height());
    _nameBubble->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUITrainingPresetLoadSave::savePlan});
    _progress = make<GUIContextSaveProgress>(_btnSave, _spScreen);
    _progress->styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::BOTTOM;
    _progress->styleGUISimpleContextContainer()->bOpeningOnBuild = false;
    _progress->setSize(ProgressWidth, ProgressHeight);
    _progress->setLocaTitle(u"label_saving2_colon"_s);
    updateButtons();
    readPresets(*_loadBubble);
    NotificationSystem* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventVirtualTrainingPresetInfo::TYPE,
                           {this, &GUITrainingPresetLoadSave::onNews});
    news->addEventListener(NotificationEvent::MISSED, {this, [this] { readPresets(*_loadBubble); }});
}

Ref<GUILoadSaveButton> GUITrainingPresetLoadSave::buildButton(double x, bool bSave)
{
    const auto button =
        make<GUILoadSaveButton>(getContent(), bSave ? GUILoadSaveButton::TYPE_SAVE : GUILoadSaveButton::TYPE_LOAD);
    button->styleGUIButtonBehavior()->sTooltipAlign = GUI_Enum_Alignment::LEFT;
    setUpButton(*button, {x, (_height - ButtonSize) / 2, ButtonSize, ButtonSize}, {},
                {this, bSave ? &GUITrainingPresetLoadSave::onSaveButton : &GUITrainingPresetLoadSave::onLoadButton},
                bSave ? u"savePlan"_s : u"loadPlan"_s);
    return button;
}

void GUITrainingPresetLoadSave::openList(GUITrainingPresetSelection& bubble, GUIElement* button)
{
    bubble.open(Animated, button);
    if (_infos.isEmpty())
        readPresets(bubble);
}

void GUITrainingPresetLoadSave::readPresets(GUITrainingPresetSelection& bubble)
{
    bubble.read().start(&TrainingGateway::presets, {this, &GUITrainingPresetLoadSave::onPresetList}, {},
                        u"GetTrainingPlanPresetsOverview"_s);
}

void GUITrainingPresetLoadSave::onPresetList(const Ref<DataVect>& rows)
{
    // The answer is for both lists, whichever of them has asked.
    for (const Ref<GUITrainingPresetSelection>& bubble : {_loadBubble, _saveBubble})
        bubble->read().showContent();
    _infos = rows->getElements<Data_v_trainingplan_preset_info>();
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
    const bool bIsIdle = !bIsWriting();
    // While the places are not known, there may be a plan.
    const bool bHasPlan = _infos.isEmpty() || std::ranges::any_of(_infos, &Data_v_trainingplan_preset_info::is_valid);
    enableIf(_btnSave, bIsIdle && !_planner->bIsPreview());
    enableIf(_btnLoad, bIsIdle && bHasPlan, bHasPlan ? QString() : GLocale::getLang(u"label_noschedule"_s));
    _btnLoad->setFlash(_planner->bIsPreview());
    enableIf(_loadBubble->btnTake(), bIsIdle && _planner->bIsPreview());
}

// Sends an order to save a plan or to put one into the week. The player's last changes of the week are sent before it,
// since they are ahead in the request queue. So a saved plan has them, and they don't change a plan that comes into the
// week.
void GUITrainingPresetLoadSave::writePreset(const Order& order, const ResponseCallback& onResult,
                                            const ResponseCallback& onFailure, const QString& sLoading)
{
    _writeCall.start(order, onResult, onFailure, sLoading);
    updateButtons();
}

// Loading

void GUITrainingPresetLoadSave::onLoadButton()
{
    if (_planner->bIsPreview())
        applyPlan();
    else if (_loadBubble->bOpen())
        onLoadAborted();
    else
        openList(*_loadBubble, _btnLoad);
}

void GUITrainingPresetLoadSave::applyPlan()
{
    const qint64 nPlan = _loadBubble->selected()->index;
    writePreset(TrainingGateway::applyPreset(nPlan),
                {this, [this, nPlan](const Ref<DataVect>& week) { onApplied(nPlan, week); }},
                {this, &GUITrainingPresetLoadSave::onNotApplied}, u"ApplyTrainingPreset"_s);
}

void GUITrainingPresetLoadSave::readChosenPlan()
{
    _readCall.start(TrainingGateway::preset(_loadBubble->selected()->index),
                    {this, &GUITrainingPresetLoadSave::onPlanToPreview}, {this, &GUITrainingPresetLoadSave::endPreview},
                    u"GetTrainingPlanPreset"_s);
}

void GUITrainingPresetLoadSave::onPlanToPreview(const Ref<DataVect>& rows)
{
    // The player may have closed the list meanwhile.
    if (const Ref<Data_v_trainingplan_preset> preset = rows->getElement<Data_v_trainingplan_preset>();
        preset && _loadBubble->bOpen())
        _planner->preview(preset);
    updateButtons();
}

void GUITrainingPresetLoadSave::onLoadAborted()
{
    // A plan that is being applied stays in sight until the week has come.
    if (!bIsWriting())
        endPreview();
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
    DataStorageTraining::getInstance()->requestData(TrainingPlanner::ForceUpdate);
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
    if (_nameBubble->bOpen())
        savePlan();
    else if (_saveBubble->bOpen())
        _saveBubble->close();
    else
        openList(*_saveBubble, _btnSave);
}

void GUITrainingPresetLoadSave::askForName()
{
    const Data_v_trainingplan_preset_info& info = *_saveBubble->selected();
    _nameBubble->setName(info.index == _nRefusedPlace ? _sRefusedName : info.name);
    _saveBubble->close();
    _nameBubble->open(Animated, _btnSave);
}

void GUITrainingPresetLoadSave::savePlan()
{
    if (bIsWriting())
        return;
    writePreset(TrainingGateway::savePreset(_saveBubble->selected()->index, _nameBubble->sName()),
                {this, &GUITrainingPresetLoadSave::onSaved}, {this, &GUITrainingPresetLoadSave::onNotSaved},
                u"SaveTrainingPreset"_s);
    _nameBubble->close();
    _progress->setData(
        {GLocale::getLang(u"text_savingplan"_s, Value::record({{u"schedule"_s, _nameBubble->sName()}}))});
    _progress->open(Animated, _btnSave);
}

void GUITrainingPresetLoadSave::onSaved(const Ref<DataVect>& rows)
{
    _nRefusedPlace = 0;
    _progress->endSaving();
    updateButtons();
    if (const Ref<Data_v_trainingplan_preset_info> saved = rows->getElement<Data_v_trainingplan_preset_info>())
        replaceInfo(saved);
}

// Keeps the name for the next try.
void GUITrainingPresetLoadSave::onNotSaved()
{
    _progress->closeAtOnce();
    _sRefusedName = _nameBubble->sName();
    _nRefusedPlace = _saveBubble->selected()->index;
    updateButtons();
}
