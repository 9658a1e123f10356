#include "views/opponent/screens/GUIScreenOpponentArena.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/ui/container/GUIContent.h"
#include "elements/stadiumMap/GUIBuilding.h"
#include "elements/stadiumMap/GUIStadiumPanel.h"
#include "elements/stadiumMap/GUITileMap.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorageOpponent.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"
#include "views/opponent/screens/GUIOpponentBuildingPopup.h"

namespace {

// Where the bubble of a building opens, if there is more room than at the building's corner.
struct Shift {
    // The building's place on the map.
    qint64 nPosition;
    // The way from its corner.
    QPointF way;
    // The side on which the bubble opens; empty for the usual one.
    QString sSide = {};
};

// Returns the way from the building's corner to the place of the bubble. Changes sSide if the building needs another
// one.
QPointF shiftOf(const Data_club_building& building, QString& sSide)
{
    constexpr int Office = 488, HighFromLevel = 5;
    constexpr double LowerForHighOffice = 50;
    static const Shift Shifts[] = {
        {203, {-140, 30}},
        {215, {70, 120}, GUI_Enum_Alignment::BOTTOM},
        {230, {80, 0}},
        {239, {-130, 0}},
        {308, {50, 0}},
        {317, {-150, -20}},
        {332, {-50, 0}},
        {382, {80, -20}},
        {410, {-100, -20}},
        {Office, {-100, 50}},
        {554, {110, -60}},
        {613, {50, -70}},
        {636, {-40, -100}, GUI_Enum_Alignment::TOP},
        {640, {-140, -100}, GUI_Enum_Alignment::TOP},
    };
    const auto* const shift = std::ranges::find(Shifts, building.position, &Shift::nPosition);
    if (shift == std::end(Shifts))
        return {};
    if (!shift->sSide.isEmpty())
        sSide = shift->sSide;
    const bool bIsHighOffice = building.position == Office && building.level >= HighFromLevel;
    return shift->way + QPointF(0, bIsHighOffice ? LowerForHighOffice : 0);
}

} // namespace

void GUIScreenOpponentArena::build()
{
    constexpr double Anchor = 20;
    constexpr bool IsOwnClub = true;
    _panel = make<GUIStadiumPanel>(getContainer(), !IsOwnClub);
    _panel->setSize(getContainerWidth(), getContainerHeight());
    // The map of another club only tells of taps, by this event.
    _panel->tileMap()->addEventListener(ElementEvent::SHOW_EVENT, {this, &GUIScreenOpponentArena::onTap});
    // A new tap begins. This listener is called before the bubble's, which sets the flag if the tap closes it.
    _panel->addEventListener(PointerEvent::MOUSE_DOWN, {this, [this] { _bTapHasClosed = false; }});
    _anchor = make<GUIContent>(getContainer());
    _anchor->setSize(Anchor, Anchor);
}

void GUIScreenOpponentArena::arrive(const Value&)
{
    // The arrow can lead back to this very screen. Then it shows the stadium already.
    const bool bIsShown = _panel->tileMap()->dataClub() != nullptr;
    if (const Ref<Data_club>& club = DataStorageOpponent::dataClub(); club && !bIsShown)
        _panel->setData(DataStorageOpponent::dataVectClubBuilding(),
                        DataStorageOpponent::dataVectClubBuildingUpgrades(), club);
}

void GUIScreenOpponentArena::onTap(const ElementEvent& event)
{
    if (_bTapHasClosed && _explained == event.element())
        return;
    _explained = event.element();
    const auto* const building = as<GUIBuilding>(_explained);
    if (!building) {
        // The arena stands near the middle of the map.
        constexpr double LeftOfMiddle = 50;
        openBubble({_width / 2 - LeftOfMiddle, _height / 2}, GUI_Enum_Alignment::BOTTOM);
        return _bubble->setData(nullptr);
    }
    const QPointF place = QPointF(building->x(), building->y()) * _panel->tileMap()->spMapAnchor()->scaleX();
    QString sSide = place.x() <= _width / 2 ? GUI_Enum_Alignment::RIGHT : GUI_Enum_Alignment::LEFT;
    const QPointF way = shiftOf(*building->dataClubBuilding(), sSide);
    openBubble(place + way, sSide);
    _bubble->setData(building->dataArenaBuilding());
}

void GUIScreenOpponentArena::openBubble(const QPointF& place, const QString& sSide)
{
    if (_bubble)
        _bubble->destroy();
    _anchor->move(place.x(), place.y(), Rounded);
    _bubble = make<GUIOpponentBuildingPopup>(_anchor, getContainer(), sSide);
    _bubble->addEventListener(ElementEvent::ABORT_EVENT, {this, &GUIScreenOpponentArena::onClosed});
    // The second of two quick taps must not close the bubble.
    Pointer::getInstance()->cameUp(_panel);
}

void GUIScreenOpponentArena::onClosed()
{
    _bubble = nullptr;
    _bTapHasClosed = true;
}
