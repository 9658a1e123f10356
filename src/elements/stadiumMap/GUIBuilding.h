#pragma once

#include "core/message/ScreenBus.h"
#include "core/ui/elements/GUIElement.h"

class Data_arena_building;
class Data_club_building;
class GameNotificationEventClubBuilding;
class GUIImage;
class GUITilePicture;

// A building on the stadium's map, in the looks of an upgrade if the club shows one. When the news bring another record
// of a building of the player's own club, it tells the map by StadiumMessage::BUILDING_CHANGED.
class GUIBuilding : public GUIElement {
public:
    // In this condition or a worse one a building has a pin that asks for a repair.
    static constexpr int LOW_CONDITION = 50;

    // bIsUser says whether the building is the player's own. With bDrawIndicator it has a pin while it is worked on or
    // in poor condition.
    GUIBuilding(Sprite* spParent, bool bIsUser, bool bDrawIndicator);

    void setData(const Ref<Data_arena_building>& dataArenaBuilding, const Ref<Data_club_building>& dataClubBuilding);
    const Ref<Data_arena_building>& dataArenaBuilding() const { return _dataArenaBuilding; }
    const Ref<Data_club_building>& dataClubBuilding() const { return _dataClubBuilding; }

    // Whether the pointer is on a part of the building's picture that is not transparent.
    bool pixelHitTest() const;
    // Whether the pointer is on the building's pin, which may stand in front of another building.
    bool bIsPinUnderPointer() const;

protected:
    void init() override;

private:
    void loadPicture();
    void onPicture();
    void onError();
    void onNotification(const GameNotificationEventClubBuilding& event);

    // Shows the pin that the building needs now, or none.
    void setIndicator();
    // Returns the path of the pin's picture; a null string if the building has no pin now.
    QString pinPicture() const;
    QPointF pinPlace() const;

    const bool _bIsUser;
    const bool _bDrawIndicator;
    const ScreenBus _bus;
    Ref<Data_arena_building> _dataArenaBuilding;
    Ref<Data_club_building> _dataClubBuilding;
    Ref<GUITilePicture> _picture;
    Ref<GUIImage> _pin;
};
