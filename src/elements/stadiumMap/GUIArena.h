#pragma once

#include "core/ui/elements/GUIElement.h"

class DataVect;
class GameNotificationEventClubBuilding;
class GameNotificationEventClubBuildingUpgrades;
class GUIArenaStands;
class GUIClickLayer;
class GUIStadiumIndicator;

// A club's arena as its parts are built, with pins that count the parts that are worked on and those in poor condition.
// The arena of the player's own club follows the news. It tells by ElementEvent::COMPLETE_EVENT when it shows all
// parts, also anew.
class GUIArena : public GUIElement {
public:
    // Shows the player's own stadium, which follows the news, or that of a visited club, which stays as it is.
    explicit GUIArena(Sprite* spParent, bool bIsUser = true);

    // Sets lists that take the place of the store's. Their owner keeps them up to date. Comes before the size.
    void setData(const Ref<const DataVect>& buildings, const Ref<const DataVect>& upgrades);
    void bDrawIndicator(bool bDrawIndicator) { _bDrawIndicator = bDrawIndicator; }

    // Whether the arena has the looks of a famous stadium, which is higher.
    bool bUpgradeIsVisible() const;
    // Returns which of the ArenaParts is seen under the pointer; -1 for none.
    int partUnderPointer() const;
    // Returns the layer that takes the taps, which the arena tells by ElementMouseEvent::CLICK_EVENT. Disable it where
    // the arena is only a picture.
    const Ref<GUIClickLayer>& clickLayer() const { return _clickLayer; }

protected:
    void build() override;

private:
    void buildClickLayer();
    void loadArenaParts();
    void onStands();
    void setIndicator();
    void onNotification(const GameNotificationEventClubBuilding& event);
    void onNotificationUpgrade(const GameNotificationEventClubBuildingUpgrades& event);
    void onClub();
    void onClick();

    const bool _bIsUser;
    bool _bDrawIndicator = false;
    Ref<const DataVect> _buildings;
    Ref<const DataVect> _upgrades;
    Ref<GUIArenaStands> _stands;
    // The stands that take the place of the present ones once they are complete.
    Ref<GUIArenaStands> _nextStands;
    Ref<GUIClickLayer> _clickLayer;
    std::vector<Ref<GUIStadiumIndicator>> _indicators;
};
