#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "elements/player/slides/GUIPlayerSlideBase.h"
#include "runtime/value/Value.h"

#include <map>

class Data_player;

// The base of slides on which the manager decides something about a footballer. It is drawn anew when he has decided,
// and when the gateway has answered.
class GUIPlayerDecisionSlide : public GUIPlayerSlideBase {
public:
    using GUIPlayerSlideBase::GUIPlayerSlideBase;

protected:
    void build() override;
    // A decision of the player's about a footballer. The order is made when it leaves: the squad may change during the
    // question.
    using Decision = std::function<Order(const Data_player& player)>;
    // Sends a decision about the footballer who is shown.
    void decide(const Decision& decision);
    // Asks the question, and calls the function once the manager has said yes. The placeholder "playername" in the
    // question is filled.
    void ask(const QString& sQuestionId, Value oReplace, const Decision& decision);
    // Whether an answer about the footballer is still to come. Until then nothing else can be decided about him.
    bool bIsDeciding() const;

    const Data_player& player() const;

private:
    void send(const Data_player& player, const Decision& decision);
    void onResult();
    void onFailure();
    void onSquad();

    // The decisions that are on their way, by the id of the footballer.
    std::map<qint64, PendingWrite> _calls;
    PendingRead _newsCall;
};
