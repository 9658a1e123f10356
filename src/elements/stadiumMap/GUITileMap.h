#pragma once

#include "core/message/ScreenBus.h"
#include "core/ui/elements/GUINestedElement.h"

class ArenaAnswerEvent;
class ComponentMessageEvent;
class Data_club;
class DataVect;
class ElementEvent;
class GameNotificationEventClubBuilding;
class GUIArena;
class GUIArenaClickLayer;
class GUIArenaPartSelection;
class GUIBuilding;
class GUIBuildingControlBar;
class GUIImage;
class GUIStadiumEnvironmentMask;

// A club's stadium with all its grounds, in the landscape that it has chosen. Keep it hidden until it tells, by
// ElementEvent::COMPLETE_EVENT, that the landscape is there, or can't be had:
//
//     _tileMap = make<GUITileMap>(_container->getContainer());
//     _tileMap->bIsUser(true);
//     _tileMap->setSize(_width, _height);
//     _tileMap->setData(DataStorage::dataVectClubBuilding(), DataStorage::dataVectClubBuildingUpgrades());
//     _tileMap->setTheme(DataStorage::dataClub());
//
// In the player's own stadium a tap on a building, or on a part of the arena, opens a bar with what can be done there.
// In another club's stadium a tap only sends ElementEvent::SHOW_EVENT. Its element is the GUIBuilding, or nullptr for
// the arena.
class GUITileMap : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    // Sets whether this is the player's own stadium. Must be called before setSize().
    void bIsUser(bool bIsUser) { _bIsUser = bIsUser; }
    // Sets whether pins show what is worked on or in poor condition. Must be called before setData().
    void bDrawIndicator(bool bDrawIndicator) { _bDrawIndicator = bDrawIndicator; }

    // Shows the buildings and upgrades. The lists are those of a store, which keeps them up to date.
    void setData(const Ref<const DataVect>& buildings, const Ref<const DataVect>& upgrades);
    // Loads the landscape that the club has chosen.
    void setTheme(const Ref<Data_club>& club);
    void showThemeByName(const QString& sName);
    // Returns the key of the landscape of the player's own stadium. Each landscape has several pictures, told apart by
    // their endings.
    static QString getArenaTheme();

    // Darkens the map while something lies over it. Nothing on the map can be tapped then. A tap on the dark map sends
    // ElementEvent::CLOSE_EVENT, so that the owner closes what lies there.
    void disableClickListener() { bOpenContext(true); }
    // Makes the map bright again.
    void enableClickListener() { bOpenContext(false); }
    // Whether the map is dark.
    bool bOpenContext() const { return _bOpenContext; }

    // Returns the buildings; nullptr before there are any data.
    const Ref<const DataVect>& dataVectClubBuilding() const { return _buildings; }
    const Ref<Data_club>& dataClub() const { return _dataClub; }
    const std::vector<Ref<GUIBuilding>>& vectBuildings() const { return _vectBuildings; }
    const Ref<GUIArena>& arena() const { return _arena; }
    // Returns the node of the map, without what opens above it.
    KQSprite* spMapAnchor() const { return _spMapAnchor; }
    KQSprite* spMapContent() const { return _spMapContent; }

protected:
    void build() override;
    // Returns the picture of the landscape.
    const Ref<GUIImage>& imgBG() const { return _imgBG; }

private:
    void bOpenContext(bool bIsOpen);
    void onOverlay();

    void placeBuildings();
    void buildArena(const QPointF& place);
    // Called when the news bring another record for one of the _vectBuildings.
    void onBuildingChanged(const ComponentMessageEvent& event);
    // Called at the news of any building. Keeps the bar up to date if it stands at a part of the arena.
    void onNotification(const GameNotificationEventClubBuilding& event);

    void onThemes(const ArenaAnswerEvent& event);
    void onClub();
    void onBackground();
    void onNoBackground(const ElementEvent& event);

    void onPress();
    // Called for each tap on the map. Of one on the arena's ground onArena() hears first.
    void onTap();
    void onArena();
    bool bIsPinUnderPointer() const;
    // Returns the building whose pin or picture is under the pointer, or nullptr.
    Ref<GUIBuilding> buildingUnderPointer() const;
    // Returns the part of the arena whose stand is under the pointer, unless this building stands in front of it; -1
    // for none.
    int standUnderPointer(const Ref<GUIBuilding>& building) const;
    // Does what a tap on the arena is for.
    void tapArena();
    void select(Ref<GUIBuilding> building);
    void selectArenaPart(int nPart);
    void deselect();
    void onArenaPart();
    void showPartSelection();
    void hidePartSelection();
    void placeControlBar(const QPointF& place);

    const ScreenBus _bus;
    bool _bIsUser = false;
    bool _bDrawIndicator = false;
    bool _bOpenContext = false;
    // Whether onArena() has dealt with the tap of which onTap() hears next.
    bool _bIsArenaTapped = false;

    Ref<const DataVect> _buildings;
    Ref<const DataVect> _upgrades;
    Ref<Data_club> _dataClub;

    Ref<KQSprite> _spMapAnchor;
    Ref<KQSprite> _spMapContent;
    Ref<GUIImage> _imgBG;
    std::vector<Ref<GUIBuilding>> _vectBuildings;
    Ref<GUIArena> _arena;
    Ref<GUIArenaClickLayer> _arenaClickLayer;
    // Darkens the map.
    Ref<GUIStadiumEnvironmentMask> _overlay;

    // Takes the place of the arena while the player chooses one of its parts.
    Ref<GUIArenaPartSelection> _partSelection;
    Ref<GUIBuildingControlBar> _controlBar;
    Ref<GUIBuilding> _selected;
};
