#pragma once

#include "core/remoteservice/Order.h"
#include "core/remoteservice/PendingRead.h"
#include "core/ui/context/GUIContextContainer.h"

class DecisionEvent;
class ElementMouseEvent;
class GUITile;
class GUI_KQ_Button;

// The bubble of a player who has several clubs, or may have. He goes to one of them, founds another one, or logs out.
class GUILogoutContextContainer : public GUIContextContainer {
public:
    // The career level that all clubs of a player must have before he may found another one.
    static constexpr int TOP_MANAGER_LEVEL = 30;

    explicit GUILogoutContextContainer(GUIElement* trigger);

    void open(bool bAnimate = true, GUIElement* contextTrigger = nullptr) override;
    void close(bool bAnimate = true) override;

protected:
    void constructed() override;
    void init() override;
    void build() override;

private:
    // Places the buttons in a line below that many tiles, and makes the bubble as high as that needs.
    void placeButtonsBelow(int nTiles);
    void clear();

    void onClubs(const Ref<DataVect>& records);
    void onClub(const ElementMouseEvent& event);
    void onNewClub();
    void addClub();
    void changeClub(const Order& order);

    void onLogout();
    void onDecided(const DecisionEvent& event);

    Ref<GUI_KQ_Button> _btnLogout;
    // The button that founds a club; nullptr while the player may not have another one.
    Ref<GUI_KQ_Button> _btnNewClub;
    QList<Ref<GUITile>> _tiles;
    // How many clubs the player has. If the answer to onNewClub() is lost, one more tells that the new one is there.
    qsizetype _nClubs = 0;
    PendingRead _clubsCall;
};
