#include "views/team/screens/training/GUITrainingProgramSelection.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/records/DataStadium.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUITileList.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "views/team/screens/training/GUITrainingProgramTile.h"
#include "views/team/screens/training/GUITrainingTacticTile.h"
#include "views/team/screens/training/TrainingPlanner.h"
#include "views/team/screens/training/boost/GUIAdsalesPopTrainingBoost.h"

// The place of the box above the list, and the gap below it and below the button that leads to the building.
static constexpr double Margin = 8, InfoY = 12, InfoHeight = 50, Gap = 6;
static constexpr double ListWidth = 228, ListHeight = 300;
// The sizes of the icons in the box.
static constexpr double Ticker = 30, Padlock = 16;

GUITrainingProgramSelection::GUITrainingProgramSelection(Sprite* spParent, const Ref<TrainingPlanner>& planner)
    : GUIInfoContainer(spParent),
      _planner(planner)
{}

void GUITrainingProgramSelection::init()
{
    GUIInfoContainer::init();
    styleGUIContainer()->bHasTitleBar = false;
}

void GUITrainingProgramSelection::build()
{
    GUIInfoContainer::build();
    KQSprite* const box = getContainer();
    _shInfo = ShapePool::getShape(box);
    _icon = make<GUIImage>(box);
    _icon->styleGUIImage()->bImageCentered = true;
    _icon->styleGUIImage()->bImageTinted = true;
    _icon->setSize(Ticker, Ticker);
    _txtInfo = makeText(box, {}, whiteText().small().bold().wrapped());
    _btnBuilding = makeButton(box, {Margin, InfoY + InfoHeight + Gap, _width - 2 * Margin, Style::BUTTON_HEIGHT()},
                              u"label_buildbuilding_caps"_s, {this, &GUITrainingProgramSelection::onBuildingButton});

    _btnBoost = makeButton(box,
                           {3 * Margin, InfoY + InfoHeight - StyleGUI_KQ_Button::BUTTON_HEIGHT_THIN - 4,
                            _width - 6 * Margin, StyleGUI_KQ_Button::BUTTON_HEIGHT_THIN},
                           {}, {this, &GUITrainingProgramSelection::openBoost});

    _list = make<GUITileList>(box);
    StyleGUITileList& style = *_list->styleGUITileList();
    style.numColumns = 1;
    style.nSpace = 6;
    style.bHasScrollPane = style.bIgnoresClosingTap = true;
    _list->setSize(ListWidth, ListHeight);
    _list->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITrainingProgramSelection::onProgram});

    for (const Literal& sEvent : {TrainingPlanner::SELECTED, TrainingPlanner::DAY, TrainingPlanner::PLAN})
        _planner->addEventListener(sEvent, {this, &GUITrainingProgramSelection::update});
    // This event comes every minute. It must not build the list anew, since the player may just be scrolling it.
    _planner->addEventListener(TrainingPlanner::RUNNING_SESSION_CHANGED,
                               {this, &GUITrainingProgramSelection::onRunningSession});
    update();
}

// Lets the list begin below the button that leads to the building, or in its place if it is hidden.
void GUITrainingProgramSelection::placeList()
{
    const double nButton = _btnBuilding->bIsVisible() ? _btnBuilding->height() + Gap : 0;
    _list->resize(ListWidth, ListHeight - nButton);
    _list->move((_width - ListWidth) / 2, _btnBuilding->y() + nButton, Rounded);
}

void GUITrainingProgramSelection::drawInfo(const QString& sText, const QString& sIcon, bool bIsRunning)
{
    const Rgb nColor = bIsRunning ? UtilsColor::COLOR_WHITE : 0x70777C;
    // While no slot is selected there is no list, and the text stands in the middle.
    const double y = _list->bIsVisible() ? InfoY : (_height - InfoHeight) / 2;
    Pen pen(_shInfo);
    pen.clear();
    pen.lineStyle(1, bIsRunning ? 0x0775A4 : 0xC5C4C4);
    pen.drawRect(Margin, y, _width - 2 * Margin, InfoHeight, bIsRunning ? Fill(0x0775A4) : Fill());
    _icon->bIsVisible(!sIcon.isEmpty());
    const double nIcon = bIsRunning ? Ticker : Padlock;
    if (!sIcon.isEmpty()) {
        _icon->resize(nIcon, nIcon);
        _icon->styleGUIImage()->nTintColor = nColor;
        _icon->reset();
        _icon->loadImage(sIcon);
        _icon->move(2 * Margin, y + (InfoHeight - nIcon) / 2, Rounded);
    }
    const double x = sIcon.isEmpty() ? 2 * Margin : 3 * Margin + nIcon;
    _txtInfo->styleGUIText()->sAlign = sIcon.isEmpty() ? GUI_Enum_Alignment::CENTER : GUI_Enum_Alignment::LEFT;
    _txtInfo->setSize(_width - x - 2 * Margin);
    _txtInfo->setText(sText);
    _txtInfo->setColor(nColor);
    _txtInfo->move(x, y + (InfoHeight - _txtInfo->textHeight()) / 2, Rounded);
}

static QString nameOfBuilding(qint64 nId)
{
    const auto* building = DataStorage::dataVectArenaBuildings()->getElementById<Data_arena_building>(nId);
    return building ? GLocale::getLang(u"label_buildingname_"_s + building->name) : QString();
}

void GUITrainingProgramSelection::update()
{
    const Data_v_trainingplan_slot* slot = _planner->selectedSlot();
    _list->bIsVisible(slot);
    _btnBuilding->bIsVisible(slot && slot->state == u"unlockable");
    updateInfo();
    if (!slot) {
        _shownPrograms = {};
        return;
    }
    placeList();
    showPrograms(*slot);
}

void GUITrainingProgramSelection::updateInfo()
{
    _btnBoost->bIsVisible(_planner->bMayBoost());
    if (const Data_v_trainingplan_slot* slot = _planner->selectedSlot())
        showSlotState(*slot);
    else
        drawInfo(GLocale::getLang(u"label_selectslot"_s));
}

// Whether the slot belongs to the session that runs now.
static bool isTrainedNow(const TrainingPlanner& planner, const Data_v_trainingplan_slot& slot)
{
    const Data_trainingplan_session* running = planner.runningSession();
    return running && running->trainingplan_session_id == slot.sessionId && slot.weekday == GUITrainingUtils::today();
}

void GUITrainingProgramSelection::showSlotState(const Data_v_trainingplan_slot& slot)
{
    constexpr bool Running = true;
    const QString sBuilding = nameOfBuilding(slot.requiredBuildingId);
    if (slot.state == u"unlockable")
        return drawInfo(GLocale::getLang(u"label_buildingneeded"_s, Value::record({{u"buildingname"_s, sBuilding}})),
                        u"icons/lock_open.swf"_s);
    if (slot.state != u"unlocked")
        return drawInfo(
            GLocale::getLang(u"unique_buildingneeded_training"_s,
                             Value::record({{u"buildingname"_s, sBuilding}, {u"level"_s, slot.requiredManagerLevel}})),
            u"icons/lock_closed.swf"_s);
    const bool bIsRunning = isTrainedNow(*_planner, slot);
    if (_planner->bMayBoost())
        return offerBoost(bIsRunning);
    if (bIsRunning)
        return drawInfo(GLocale::getLang(u"label_trainingruns"_s), u"menu/ab_live_ticker.swf"_s, Running);
    drawInfo(GLocale::getLang(GUITrainingUtils::isTacticProgramSlot(slot.possiblePrograms) ? u"label_selecttactic"_s
                                                                                           : u"label_selectprogram"_s));
}

// Boosts. The first one of a session takes a film. For a second one the player must win a coin flip first.

void GUITrainingProgramSelection::offerBoost(bool bIsRunning)
{
    const bool bIsSecond = _planner->selectedSession()->videoCount > 0;
    drawInfo(GLocale::getLang(bIsSecond ? u"text_2nd_chance"_s : u"text_improve_training"_s), {}, bIsRunning);
    // Makes room for the button below the text.
    _txtInfo->fitIntoLine();
    _txtInfo->move(_txtInfo->x(), InfoY + 5, Rounded);
    _btnBoost->setLocaLabel(bIsSecond ? u"label_fifty_fifty_caps"_s : u"label_boost_caps"_s);
}

void GUITrainingProgramSelection::openBoost()
{
    using Boost = GUIAdsalesPopTrainingBoost;
    if (!_popBoost) {
        _popBoost = make<Boost>();
        endWith(this, _popBoost);
        _popBoost->addEventListener(Boost::ADSALES_READY_EVENT, {this, &GUITrainingProgramSelection::onBoostEnd});
    }
    _boosted = _planner->selectedSession();
    _popBoost->openFor(*_boosted);
}

// Called when the window closes. A film that was watched uses up one of the session's chances, and so does a lost flip.
// Otherwise the film can still be watched later.
void GUITrainingProgramSelection::onBoostEnd()
{
    using Boost = GUIAdsalesPopTrainingBoost;
    const QString& sState = _popBoost->state();
    const bool bIsBoosted = sState == Boost::STATE_REDEEM, bHasLostFlip = sState == Boost::STATE_NO_BOOST;
    if (bIsBoosted || bHasLostFlip)
        _planner->countVideo(*_boosted, bIsBoosted);
    else if (sState == Boost::STATE_START_VIDEO)
        // Nobody knows whether the gateway has counted the film: perhaps only the answer was lost.
        _planner->load(TrainingPlanner::ForceUpdate);
}

// Programmes

// Returns the club's building for training; nullptr if it has none.
static Ref<Data_club_building> trainingBuilding()
{
    for (const Ref<Data_club_building>& building :
         DataStorage::dataVectClubBuilding()->getElements<Data_club_building>())
        if (building->v_category == u"training")
            return building;
    return nullptr;
}

// Returns which building the programme still needs; an empty text if it can be chosen.
static QString whyLocked(const Data_trainingprogram& program)
{
    const Ref<Data_club_building> own = trainingBuilding();
    if (program.building_level <= (own ? own->level : 0))
        return {};
    const auto* building = as<Data_arena_building>(DataStorage::dataVectArenaBuildings()->getElementByProps(
        Data_arena_building::DATA_ID,
        Value::record({{u"category"_s, u"training"}, {u"level"_s, program.building_level}})));
    return GLocale::getLang(
        u"text_building_needed2"_s,
        Value::record(
            {{u"type"_s, building ? GLocale::getLang(u"label_buildingname_"_s + building->name) : QString()}}));
}

void GUITrainingProgramSelection::showPrograms(const Data_v_trainingplan_slot& slot)
{
    // Slots of one kind offer the same programmes, so it is enough to compare the first ones. Between such slots the
    // list stays scrolled where it is.
    const bool bIsSameKind = _shownPrograms.size() > 0 && slot.possiblePrograms.size() > 0 &&
                             looselyEqual(_shownPrograms.at(0), slot.possiblePrograms.at(0));
    const double y = _list->scrollPane()->getScrollContentY();
    _shownPrograms = slot.possiblePrograms;
    _list->clearAllTiles();
    _list->resetIndex();
    const QList<Ref<const Data_trainingprogram>> programs =
        GUITrainingUtils::collectValidTrainingPrograms(slot.possiblePrograms);
    int nChosen = GUITileList::NoIndex;
    for (int i = 0; i < programs.size(); ++i) {
        addProgram(slot, programs[i], i == programs.size() - 1);
        if (slot.programId == programs[i]->trainingprogram_id)
            nChosen = i;
    }
    markRunning();
    if (nChosen != GUITileList::NoIndex)
        _list->selectTile(nChosen, GUITileList::Silent);
    if (bIsSameKind)
        _list->scrollPane()->scrollVertically(y);
    else
        _list->scrollToSelection();
}

void GUITrainingProgramSelection::markRunning()
{
    const Data_v_trainingplan_slot* slot = _planner->selectedSlot();
    const int nRunning = slot && isTrainedNow(*_planner, *slot)
                             ? _planner->runningSession()->getProgram(_planner->selectedPlace().nSlot)
                             : -1;
    for (const Ref<GUITile>& one : _list->vectTiles()) {
        auto* tile = as<TrainingProgramTile>(one);
        tile->bIsRunning(tile->program()->trainingprogram_id == nRunning);
    }
}

void GUITrainingProgramSelection::onRunningSession()
{
    updateInfo();
    markRunning();
}

// Adds the programme's tile. The last one tells the scroll pane how high the list is.
void GUITrainingProgramSelection::addProgram(const Data_v_trainingplan_slot& slot,
                                             const Ref<const Data_trainingprogram>& program, bool bIsLast)
{
    constexpr double Faded = 0.4;
    const QString sWhyLocked = whyLocked(*program);
    const auto tile = program->category == u"tactic" ? Ref<GUITile>(_list->addTile<GUITrainingTacticTile>(bIsLast))
                                                     : Ref<GUITile>(_list->addTile<GUITrainingProgramTile>(bIsLast));
    as<TrainingProgramTile>(tile)->setProgram(program, sWhyLocked);

    const bool bIsSlotOpen = slot.state == u"unlocked";
    const bool bCanBeChosen = bIsSlotOpen && sWhyLocked.isEmpty();
    // A second tap on the chosen programme removes it from the slot, so its tile takes taps although the list disables
    // what is selected.
    const bool bCanBeRemoved = bIsSlotOpen && slot.programId == program->trainingprogram_id;
    tile->styleGUIButtonBehavior()->bInteractionOnDisabled = bCanBeRemoved;
    tile->getContent()->alpha(bCanBeChosen ? 1 : Faded);
    if (!bCanBeChosen && !bCanBeRemoved)
        tile->disable();
}

// Puts the selected programme into the slot. If none is selected after a second tap, the slot becomes empty.
void GUITrainingProgramSelection::onProgram()
{
    const auto* tile = as<TrainingProgramTile>(_list->getSelectedTile());
    _planner->choose(tile ? int(tile->program()->trainingprogram_id) : -1);
}

// Leads to the stadium, and there to the building for training if the club has one.
void GUITrainingProgramSelection::onBuildingButton()
{
    const Ref<Data_club_building> building = trainingBuilding();
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"club"_s, u"arena"_s),
                                   building ? Value(building) : Value());
}
