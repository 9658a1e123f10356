#include "views/team/screens/training/GUITrainingSession.h"

#include "core/events/ElementMouseEvent.h"
#include "game/records/DataTraining.h"
#include "runtime/input/Pointer.h"
#include "views/team/screens/training/GUITrainingplanTile.h"
#include "views/team/screens/training/TrainingPlanner.h"

GUITrainingSession::GUITrainingSession(Sprite* spParent, const Ref<TrainingPlanner>& planner)
    : GUIElement(spParent),
      _planner(planner)
{}

// Begins with one slot, since most sessions have no more.
void GUITrainingSession::build() { makeTiles(1); }

void GUITrainingSession::drawSession(const Ref<Data_v_trainingplan_session>& session, bool bHasStarted)
{
    _session = session;
    const int nTiles = session->isSplit && session->slots.size() > 1 ? 2 : 1;
    if (int(_tiles.size()) != nTiles)
        makeTiles(nTiles);
    for (const Ref<GUITrainingplanTile>& tile : _tiles)
        tile->drawSlot(*session, bHasStarted);
    showSelection();
}

void GUITrainingSession::makeTiles(int nTiles)
{
    constexpr double Left = 40, Right = 30, SharedEdge = 1;
    for (const Ref<GUITrainingplanTile>& tile : _tiles)
        tile->destroy();
    _tiles.clear();
    double x = (_width - GUITrainingplanTile::STANDARD_WIDTH) / 2;
    const double y = (_height - GUITrainingplanTile::STANDARD_HEIGHT) / 2;
    for (int nSlot = 1; nSlot <= nTiles; ++nSlot) {
        const double w = nTiles == 1 ? GUITrainingplanTile::STANDARD_WIDTH : nSlot == 1 ? Left : Right;
        const auto tile = make<GUITrainingplanTile>(getContent(), nSlot);
        // Two halves look like one tile.
        Rounding& corners = tile->styleGUITile()->rounding;
        if (nTiles > 1)
            corners = nSlot == 1 ? Rounding(corners.nTL, 0, corners.nBL, 0) : Rounding(0, corners.nTR, 0, corners.nBR);
        tile->setSize(w, GUITrainingplanTile::STANDARD_HEIGHT);
        tile->move(x, y);
        tile->setState(GUITile::SELECTABLE);
        tile->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITrainingSession::onTile});
        _tiles.push_back(tile);
        x += w - SharedEdge;
    }
}

void GUITrainingSession::showSelection()
{
    for (const Ref<GUITrainingplanTile>& tile : _tiles) {
        const bool bIsSelected =
            _planner && _planner->selectedSession() == _session && tile->nSlot() == _planner->selectedPlace().nSlot;
        const QString sState = bIsSelected ? GUITile::SELECTED : GUITile::SELECTABLE;
        if (tile->sState() != sState)
            tile->setState(sState);
        // A selected tile is disabled, but a second tap has to take the selection back.
        tile->enable();
    }
}

void GUITrainingSession::onTile(const ElementEvent& event)
{
    if (_planner)
        _planner->selectSlot(
            {_session->weekday, int(_session->sessionIndex), as<GUITrainingplanTile>(event.element())->nSlot()});
    // The second of two quick taps must not take the selection back.
    Pointer::getInstance()->cameUp(event.element());
}
