#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "core/ui/context/GUIContextContainer.h"
#include "game/gateway/FriendsGateway.h"

class Data_buddylist;
class GUIInstantRequester;
class GUI_KQ_Button;

// The bubble with all that the player can do with a manager of his list: visit his clubs, write to him, challenge him,
// accept his request, and end the friendship or the request.
class GUIContextFriendList : public GUIContextContainer {
public:
    // Makes the bubble. The entry is a record with nKind, the list's kind, and dataBuddy.
    GUIContextFriendList(GUIElement* element, KQSprite* layer, const Value& entry);

protected:
    void constructed() override;
    void init() override;
    void build() override;
    void onPressElsewhere(Node* pressed) override;

private:
    double calcHeight() const;
    void addClub(const QString& sName, qint64 nClubId, const QString& sClubDb);
    // Adds a button. With sWhyNot, the key of a text, it is disabled and tells the reason.
    Ref<GUI_KQ_Button> addButton(const QString& sLocaLabel, const Listener& onClick, const QString& sWhyNot = {});
    // Returns why the manager can't be reached, as the key of a text; an empty one if he can.
    QString whyNoContact() const;
    // Adds the last button, which ends the friendship or the request.
    void addEndButton(const QString& sLocaLabel);
    void addLine();

    void onMail();
    void onOneOnOne();
    void onAccept();
    void onEnd();
    // Sends the order. sLoading names the wait, for developers only.
    void write(const Order& order, const QString& sLoading);
    void onWritten();
    void onNotWritten();

    const Contacts _kind;
    const Ref<Data_buddylist> _entry;
    // Whether the player has begun something here. From then on a press elsewhere leaves the bubble open.
    bool _bIsUsed = false;
    // Where the next part begins while build() adds them.
    double _y = 0;
    Ref<GUI_KQ_Button> _btnAccept;
    Ref<GUIInstantRequester> _btnEnd;
    PendingWrite _call;
};
