#pragma once

#include "core/message/ScreenBus.h"
#include "core/remoteservice/PendingWrite.h"
#include "core/ui/elements/GUIElement.h"
#include "look/controls/PanelRead.h"

#include <list>

class ComponentMessageEvent;
class Data_friend_invitation;
class GUIDatagridContainer;

// Lists the people whom the player has invited. Above stand those who have joined the game, with the bonuses that they
// have brought him, and below those who have not answered yet.
class GUITellAFriendFriendsTab : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    Ref<GUIDatagridContainer> buildList(double y, double h, const QString& sLocaTitle);
    // Reads both lists. With bAnew the gateway is asked although their answers are kept.
    void load(bool bAnew = false);
    void onNews();
    void onJoined(const Ref<DataVect>& rows);
    void onWaiting(const Ref<DataVect>& rows);
    // Called by a button in the invitation's row.
    void deleteInvitation(const ComponentMessageEvent& message);
    void onDeletionEnd();

    Ref<GUIDatagridContainer> _joined;
    Ref<GUIDatagridContainer> _waiting;
    PanelRead _joinedRead;
    PanelRead _waitingRead;
    std::list<PendingWrite> _deleteCalls;
    ScreenBus _bus;
};
