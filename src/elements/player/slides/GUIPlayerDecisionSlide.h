#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "elements/player/slides/GUIPlayerSlideBase.h"
#include "runtime/value/Value.h"

#include <map>

class Data_player;

// The base of slides on which the player decides something about a footballer. A slide is drawn anew, by update(), when
// the order leaves, and when the gateway has answered.
class GUIPlayerDecisionSlide : public GUIPlayerSlideBase {
public:
    using GUIPlayerSlideBase::GUIPlayerSlideBase;

protected:
    void build() override;
    // Makes the order for a footballer. It is called only when the order leaves, since the squad may change while the
    // player is being asked.
    using MakeOrder = std::function<Order(const Data_player& player)>;
    // Sends an order for the footballer who is shown.
    void sendOrder(const MakeOrder& makeOrder);
    // Asks the player whether he is sure, and calls the function for the footballer once he has said yes. The
    // question's placeholder "playername" is filled in here.
    void ask(const QString& sQuestionId, Value oReplace, const std::function<void(const Data_player& player)>& onYes);
    // Asks the player as ask() does, and sends the order once he has said yes.
    void askFirst(const QString& sQuestionId, const Value& oReplace, const MakeOrder& makeOrder);
    // Whether the answer to an order for this footballer is still to come. Until then no other one is sent for him.
    bool bAwaitsAnswer() const;

    const Data_player& player() const;
    // Draws the footballer anew, if there is one.
    void refresh();

private:
    void sendOrderFor(const Data_player& player, const MakeOrder& makeOrder);
    void onResult();
    void onFailure();

    // The orders that were sent, by the id of the footballer.
    std::map<qint64, PendingWrite> _orders;
    PendingRead _readAllAnew;
};
