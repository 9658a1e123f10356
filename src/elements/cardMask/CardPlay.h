#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "runtime/value/Value.h"

class ComponentMessenger;
class GUICardMaskRegisterCard;

// A card that is being played. It ends with the server's answer, also when its mask has been closed meanwhile. oPlay
// names the call and its target:
//
//     index        of the tab
//     cardId       0 takes the card back that was played
//     category     "action", "player", "youthplayer", "training" or "coupon"
//     requestData  what else is sent, such as the nickname or the match
//     playerId, youthplayerId, or trainingPlanCardSlotId and weekday
//
// The bus of the mask tells others of the end by CardMaskMessage.
class CardPlay : public Object {
public:
    // Plays a card from that tab. nBefore is the card that counted on the target so far, or 0.
    CardPlay(const Value& oPlay, qint64 nBefore, GUICardMaskRegisterCard* tab, ComponentMessenger* mask);

    void start();
    const Value& oPlay() const { return _oPlay; }
    qint64 nCardId() const { return _oPlay[u"cardId"_s].toInt(); }

    // Whether a card is being played, in whatever mask. Until its answer no other can be: a player who leaves a slow
    // mask and comes back would pay twice.
    static bool isAnyUnderWay();
    // Returns the dispatcher that tells by ENDED of the end of every play.
    static EventDispatcher* all();
    static constexpr Literal ENDED = u"cardPlayEnded";
    // Forgets all plays, so that their answers reach no tab. Called when the game layer ends.
    static void dropAll();

private:
    std::optional<Order> order() const;
    std::optional<Order> couponOrder() const;
    void onResult(const Ref<DataVect>& records);
    void onFailure(const Ref<DataVect>& reason);
    void tellTutorial();

    const Value _oPlay;
    const qint64 _nBefore;
    Weak<GUICardMaskRegisterCard> _tab;
    // The bus of the mask, on which the end is told also when the mask is closed.
    const Ref<ComponentMessenger> _mask;
    PendingWrite _call;
};
