#pragma once

#include "core/ui/elements/GUIElement.h"

class DataVect;
class GameNotificationEventClubBuilding;
class GameNotificationEventClubBuildingUpgrades;
class GUIArenaStands;
class GUIClickLayer;
class GUIStadiumIndicator;

// A club's arena on the stadium's map. Two pins say how many parts are worked on, and how many are in poor condition.
// The arena of the player's own club follows the news. ElementEvent::COMPLETE_EVENT comes each time that all parts are
// on view, at first and after a change.
class GUIArena : public GUIElement {
public:
    // Shows the player's own stadium, which follows the news, or that of a visited club, which stays as it is.
    GUIArena(Sprite* spParent, bool bIsUser);

    // Shows the buildings of these lists and not the store's. Their owner keeps them up to date. Called before
    // setSize().
    void setData(const Ref<const DataVect>& buildings, const Ref<const DataVect>& upgrades);
    // Sets whether the pins are shown.
    void bDrawIndicator(bool bDrawIndicator) { _bDrawIndicator = bDrawIndicator; }

    // Whether the arena looks like a famous stadium, which is higher than the plain one.
    bool bUpgradeIsVisible() const;
    // Returns which of the ArenaParts is seen under the pointer; -1 for none.
    int partUnderPointer() const;
    // Returns the layer that takes the taps. Each one makes the arena send ElementMouseEvent::CLICK_EVENT. Disable the
    // layer where the arena is only a picture.
    const Ref<GUIClickLayer>& clickLayer() const { return _clickLayer; }

protected:
    void build() override;

private:
    void buildClickLayer();
    void loadArenaParts();
    void onStands();
    // Makes the pins anew.
    void setIndicator();
    // Called at news of a building, and of an upgrade.
    void onNotification(const GameNotificationEventClubBuilding& event);
    void onNotificationUpgrade(const GameNotificationEventClubBuildingUpgrades& event);
    void onClub();
    void onClick();

    const bool _bIsUser;
    bool _bDrawIndicator = false;
    Ref<const DataVect> _buildings;
    Ref<const DataVect> _upgrades;
    Ref<GUIArenaStands> _stands;
    // The stands that are still loading. Once complete, they take the place of the present ones.
    Ref<GUIArenaStands> _nextStands;
    Ref<GUIClickLayer> _clickLayer;
    std::vector<Ref<GUIStadiumIndicator>> _indicators;
};
