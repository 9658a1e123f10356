#include "views/team/screens/formation/GUITacticSelection.h"

#include "core/events/ElementEvent.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsFormation.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUITileList.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIFormationTacticTile.h"

// How well the club must have trained a tactic to choose it, in percent.
static constexpr double MinDevelopment = 70;

// Returns how well the club has trained a tactic, in percent; Unset for the one that needs no training.
static double developmentOf(const QString& sTactic)
{
    return sTactic == Rules::TACTIC_NONE ? GUIElement::Unset : DataStorage::dataClub()->get(sTactic).toNumber();
}

GUITacticSelection::GUITacticSelection(Sprite* spParent, const Ref<FormationEditor>& editor)
    : GUIInfoContainer(spParent),
      _editor(editor)
{}

void GUITacticSelection::init()
{
    GUIInfoContainer::init();
    styleGUIContainer()->bHasTitleBar = false;
}

void GUITacticSelection::build()
{
    constexpr double Margin = 8;
    GUIInfoContainer::build();
    _tactics = make<GUITileList>(getContainer());
    _tactics->styleGUITileList()->nSpace = 8;
    _tactics->styleGUITileList()->bIgnoresClosingTap = true;
    _tactics->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - 2 * Margin);
    _tactics->move(Margin, Margin);
    _tactics->setFittingTileHeight(int(UtilsFormation::getTactics().size()));
    addTiles();
    _tactics->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITacticSelection::onChoice});
    _editor->addEventListener(FormationEditor::CHANGED, {this, &GUITacticSelection::onLineUpChanged});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE,
                                                        {this, &GUITacticSelection::onClub});
    onLineUpChanged();
}

// The tile of a tactic that is not trained well enough disables itself.
void GUITacticSelection::addTiles()
{
    for (const QString& sTactic : UtilsFormation::getTactics())
        _tactics->addTile<GUIFormationTacticTile>()->setTacticData(sTactic, UtilsFormation::getOffensiveValue(sTactic),
                                                                   developmentOf(sTactic));
}

// Shows the tactics anew if the club's training has changed one of them.
void GUITacticSelection::onClub()
{
    const auto isOld = [](const Ref<GUITile>& each) {
        const auto& tile = static_cast<const GUIFormationTacticTile&>(*each);
        return !std::isnan(tile.nDevelopment()) && tile.nDevelopment() != developmentOf(tile.sTactic());
    };
    if (std::ranges::none_of(_tactics->vectTiles(), isOld))
        return;
    _tactics->clearAllTiles();
    _tactics->resetIndex();
    addTiles();
    onLineUpChanged();
}

// Gives up the line-up's tactic if the club has not trained it well enough. Such a tactic can come from a preset that
// was saved when it was trained better.
void GUITacticSelection::dropUntrained()
{
    const GUITile* tile = _tactics->getSelectedTile();
    const double nDevelopment = tile ? static_cast<const GUIFormationTacticTile*>(tile)->nDevelopment() : Unset;
    if (!std::isnan(nDevelopment) && nDevelopment < MinDevelopment)
        choose(Rules::TACTIC_NONE);
}

void GUITacticSelection::onLineUpChanged()
{
    const auto nTile = int(UtilsFormation::getTactics().indexOf(_editor->formation().tactic));
    if (_tactics->getSelectedIndex() != nTile)
        _tactics->selectTile(nTile, GUITileList::Silent);
    dropUntrained();
    // While this page is open, the pitch shows the lines of the tactic.
    _editor->changeView([&](FormationEditor::View& view) { view.sDrawing = _editor->formation().tactic; });
}

void GUITacticSelection::onChoice()
{
    const auto* tile = static_cast<const GUIFormationTacticTile*>(_tactics->getSelectedTile());
    if (tile)
        choose(tile->sTactic());
}

void GUITacticSelection::choose(const QString& sTactic)
{
    _editor->change([&](Data_formation_base& formation) { formation.tactic = sTactic; });
}
