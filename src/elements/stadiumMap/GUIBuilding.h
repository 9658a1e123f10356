#pragma once

#include "core/message/ScreenBus.h"
#include "core/ui/elements/GUIElement.h"

class Data_arena_building;
class Data_club_building;
class GameNotificationEventClubBuilding;
class GUIImage;
class GUITilePicture;

// A building on the stadium's map, at its place there, in the looks of an upgrade if the club shows one. A building of
// the player's own club tells the map when the news have another record of it: StadiumMessage::BUILDING_CHANGED.
class GUIBuilding : public GUIElement {
public:
    // In this condition or a worse one a building needs a repair, as its pin tells.
    static constexpr int LOW_CONDITION = 50;

    // Makes a building, with or without pins for what needs care or is worked on.
    GUIBuilding(Sprite* spParent, bool bIsUser, bool bDrawIndicator);

    void setData(const Ref<Data_arena_building>& dataArenaBuilding, const Ref<Data_club_building>& dataClubBuilding);
    const Ref<Data_arena_building>& dataArenaBuilding() const { return _dataArenaBuilding; }
    const Ref<Data_club_building>& dataClubBuilding() const { return _dataClubBuilding; }

    // Whether something of the building is seen under the pointer.
    bool pixelHitTest() const;
    // Whether the building's pin is under the pointer. A pin belongs to its building also where it rises above it, or
    // stands before another one.
    bool bIsPinUnderPointer() const;

protected:
    void init() override;

private:
    void loadPicture();
    void onPicture();
    void onError();
    void onNotification(const GameNotificationEventClubBuilding& event);

    void setIndicator();
    QString pinOf() const;
    QPointF placeOfPin() const;

    const bool _bIsUser;
    const bool _bDrawIndicator;
    const ScreenBus _bus;
    Ref<Data_arena_building> _dataArenaBuilding;
    Ref<Data_club_building> _dataClubBuilding;
    Ref<GUITilePicture> _picture;
    Ref<GUIImage> _pin;
};
