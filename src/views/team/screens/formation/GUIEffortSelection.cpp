#include "views/team/screens/formation/GUIEffortSelection.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/text/MakeText.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/rules/Quests.h"
#include "game/rules/Rules.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUITileList.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/GUI_KQ_ValueBar.h"
#include "look/panels/GUIInfoContainer.h"
#include "runtime/input/Pointer.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIMarkingTile.h"

// The ways of marking, in the order of their tiles.
static constexpr std::array Markings = {GUIMarkingTile::MARKING_MAN, GUIMarkingTile::MARKING_ZONE};

GUIEffortSelection::GUIEffortSelection(Sprite* spParent, const Ref<FormationEditor>& editor)
    : GUIElement(spParent),
      _editor(editor)
{}

void GUIEffortSelection::build()
{
    buildEffort();
    buildOffsideTrap();
    buildMarking();
    onLineUpChanged();
    _editor->addEventListener(FormationEditor::CHANGED, {this, &GUIEffortSelection::onLineUpChanged});
}

Ref<GUIInfoContainer> GUIEffortSelection::buildPanel(double nHeight, const QString& sLocaTitle)
{
    constexpr double Gap = 10;
    Ref<GUIInfoContainer> panel = make<GUIInfoContainer>(getContent());
    panel->setSize(_width, nHeight);
    panel->move(0, _yNext);
    panel->setLocaTitle(sLocaTitle);
    _yNext = _yNext + nHeight + Gap;
    return panel;
}

// Returns the x of an effort's box. The five boxes stand at equal distances.
static double effortX(double nInner, int nIndex)
{
    constexpr double Boxes = 5, Margins = 24, Left = 6;
    return (nInner - Margins) / Boxes * (nIndex + 0.5) + Left;
}

void GUIEffortSelection::buildEffort()
{
    static constexpr Literal Labels[] = {u"label_effortmin", u"label_effortlow", u"label_effortnormal",
                                         u"label_efforthigh", u"label_effortmax"};
    const Ref<GUIInfoContainer> panel = buildPanel(0.34 * _height, u"label_effort_caps"_s);
    const double w = panel->getContainerWidth(), h = panel->getContainerHeight();

    const auto hint = makeText(panel->getContainer(), {.w = w - 40},
                               greyText().small().wrapped(2).lineSpacing(4).center(), u"text_effort"_s);
    hint->move(20, h / 2 - 16 - hint->textHeight() / 2, Rounded);

    for (int i = 0; i < int(_effort.size()); ++i) {
        Ref<GUICheckBox>& box = _effort[std::size_t(i)] = make<GUI_KQ_CheckBox>(panel->getContainer());
        box->styleGUICheckBox()->bRadioButtonStyle = true;
        box->styleGUICheckBox()->sLabelPlacement = GUI_Enum_Alignment::BOTTOM;
        box->setSize();
        box->setLocaLabel(Labels[i]);
        box->move(effortX(w, i), h / 2 + 4, Rounded);
        box->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIEffortSelection::onEffort});
    }
}

void GUIEffortSelection::buildOffsideTrap()
{
    const Ref<GUIInfoContainer> panel = buildPanel(0.19 * _height, u"label_offsidetrap_caps"_s);
    const double w = panel->getContainerWidth(), x = effortX(w, 0);
    const double y = (panel->getContainerHeight() - _effort[0]->height()) / 2;

    const auto trained = make<GUI_KQ_ValueBar>(panel->getContainer());
    trained->styleGUIValueBar()->bShowPercentLabel = true;
    trained->styleGUIValueBar()->bShowRatioLine = true;
    StyleGUI_KQ_ValueBar& style = *trained->styleGUI_KQ_ValueBar();
    style.aCueValuePoints = {trained->styleGUIValueBar()->nRatioLimit, 1};
    style.vectValueBarGradientColorsKQ = {ValueBands::gradient(0xB20926, 0xA10024),
                                          ValueBands::gradient(0xB7C131, 0x9C9F26)};
    constexpr double PercentLabel = 32;
    const double nBar = 0.2 * w;
    trained->setSize(nBar);
    trained->move(w - x - PercentLabel - nBar, y, Rounded);
    const auto showTraining = [bar = trained.get()] {
        bar->setValue(double(DataStorage::dataClub()->prop_offside_trap));
    };
    showTraining();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE, {trained, showTraining});

    _chkOffsideTrap = make<GUI_KQ_CheckBox>(panel->getContainer());
    _chkOffsideTrap->setSize();
    _chkOffsideTrap->setLocaLabel(u"text_offsidetrap"_s);
    _chkOffsideTrap->move(x, y, Rounded);
    _chkOffsideTrap->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIEffortSelection::onOffsideTrap});
}

void GUIEffortSelection::buildMarking()
{
    constexpr double Margin = 12;
    const Ref<GUIInfoContainer> panel = buildPanel(_height - _yNext, u"label_marking_caps"_s);
    _marking = make<GUITileList>(panel->getContainer());
    _marking->styleGUITileList()->nSpace = 8;
    _marking->styleGUITileList()->bIgnoresClosingTap = true;
    _marking->setSize(panel->getContainerWidth() - 2 * Margin, panel->getContainerHeight() - 2 * Margin);
    _marking->move(Margin, Margin);
    for (const Literal& sMarking : Markings)
        _marking->addTile<GUIMarkingTile>()->setMarkingData(sMarking);
    _marking->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEffortSelection::onMarking});
}

void GUIEffortSelection::onLineUpChanged()
{
    const Data_formation_base& formation = _editor->formation();
    // The efforts 1, 25, 50, 75 and 100 belong to the boxes 0 to 4.
    const qint64 nChosen = formation.engagement / Rules::ENGAGEMENT_STEPS;
    for (int i = 0; i < int(_effort.size()); ++i)
        _effort[std::size_t(i)]->select(i == nChosen);
    _chkOffsideTrap->select(formation.offside_trap == 1);
    const bool bMan = formation.marking == GUIMarkingTile::MARKING_MAN;
    const int nMarking = bMan ? 0 : 1;
    if (_marking->getSelectedIndex() != nMarking)
        _marking->selectTile(nMarking, GUITileList::Silent);
    // While this page is open, the pitch shows how the team marks.
    _editor->changeView([&](FormationEditor::View& view) { view.sDrawing = _editor->formation().marking; });
    if (bMan)
        Quests::tellDone(u"tutorial_formation_4_task1"_s, this);
}

// Whether a tap on a box has only closed a bubble. Then the boxes show again what is chosen.
bool GUIEffortSelection::bWasClosingTap()
{
    const bool bClosed = Pointer::getInstance()->hasClosedBubble();
    if (bClosed)
        onLineUpChanged();
    return bClosed;
}

void GUIEffortSelection::onEffort(const ElementMouseEvent& event)
{
    if (bWasClosingTap())
        return;
    const auto nStep = std::size_t(std::ranges::find(_effort, event.element()) - _effort.begin());
    const qint64 nEffort = Rules::ENGAGEMENT_VALUES[nStep];
    // A tap on the box that is chosen already has cleared it.
    if (nEffort / Rules::ENGAGEMENT_STEPS == _editor->formation().engagement / Rules::ENGAGEMENT_STEPS)
        return _effort[nStep]->select(true);
    _editor->change([&](Data_formation_base& formation) { formation.engagement = nEffort; });
    Quests::tellDone(u"tutorial_formation_5_task2"_s, this);
}

void GUIEffortSelection::onOffsideTrap()
{
    if (bWasClosingTap())
        return;
    _editor->change([&](Data_formation_base& formation) { formation.offside_trap = _chkOffsideTrap->bIsSelected(); });
}

void GUIEffortSelection::onMarking()
{
    const int nMarking = _marking->getSelectedIndex();
    if (nMarking >= 0)
        _editor->change([&](Data_formation_base& formation) { formation.marking = Markings[std::size_t(nMarking)]; });
}
