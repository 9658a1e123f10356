#pragma once

#include "core/remoteservice/Order.h"
#include "core/remoteservice/PendingRead.h"
#include "core/ui/context/GUIContextContainer.h"

class DecisionEvent;
class ElementMouseEvent;
class GUITile;
class GUI_KQ_Button;

// The bubble with the clubs of a manager who has, or may have, several: he goes to another one, founds one, or logs
// out.
class GUILogoutContextContainer : public GUIContextContainer {
public:
    // The career level of a club from which on its manager may have another one.
    static constexpr int TOP_MANAGER_LEVEL = 30;

    explicit GUILogoutContextContainer(GUIElement* trigger);

    void open(bool bAnimate = true, GUIElement* contextTrigger = nullptr) override;
    void close(bool bAnimate = true) override;

protected:
    void constructed() override;
    void init() override;
    void build() override;

private:
    // Places the buttons in a line below that many tiles.
    void arrange(int nTiles);
    void clear();

    void onClubs(const Ref<DataVect>& records);
    void onClub(const ElementMouseEvent& event);
    void onNewClub();
    void addClub();
    void changeClub(const Order& order);

    void onLogout();
    void onDecided(const DecisionEvent& event);

    Ref<GUI_KQ_Button> _btnLogout;
    // The button that founds a club; nullptr while the manager may not have another one.
    Ref<GUI_KQ_Button> _btnNewClub;
    QList<Ref<GUITile>> _tiles;
    qsizetype _nClubs = 0;
    PendingRead _clubsCall;
};
