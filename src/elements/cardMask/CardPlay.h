#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "runtime/value/Value.h"

class ComponentMessenger;
class Data_youthplayer;
class GUICardMaskRegisterCard;

// Plays a card. That takes from start() to the server's answer, even if the player closes the card mask meanwhile. Then
// a CardMaskMessage on the mask's bus tells how it went. oPlay says which card is played, and on what:
//
//     cardId       the card; 0 takes back the one that was played before
//     category     what it is played on: "action" (a match), "player", "youthplayer", "training" or "coupon" (the club)
//     playerId, youthplayerId, or trainingPlanCardSlotId and weekday
//     requestData  what else is sent: {matchId} or {nickname}
//     index        the tab from which it is played; in the training also the place that it gets on that day
class CardPlay : public Object {
public:
    // nBefore is the card that was played on the same target before, and is replaced now; 0 for none.
    CardPlay(const Value& oPlay, qint64 nBefore, GUICardMaskRegisterCard* tab, ComponentMessenger* mask);

    void start();
    const Value& oPlay() const { return _oPlay; }
    qint64 nCardId() const { return _oPlay[u"cardId"_s].toUInt(); }

    // Whether a card is being played, from whatever mask. No other one can be played meanwhile. Otherwise a player who
    // leaves a slow mask and comes back would pay twice.
    static bool isAnyUnderWay();
    // Whether a card is being played on this youth player.
    static bool isUnderWayOn(const Data_youthplayer& player);
    // Returns what is being played on such a thing, as oPlay() does; none if there is nothing.
    static Value onItsWay(const QString& sCategory);
    // Returns a dispatcher that sends BEGUN for each play, and ENDED when it has ended, well or not.
    static EventDispatcher* all();
    static constexpr Literal BEGUN = u"cardPlayBegun";
    static constexpr Literal ENDED = u"cardPlayEnded";
    // Forgets all plays, so that their answers reach no tab. Called when the player logs out or goes to another club of
    // his.
    static void dropAll();

private:
    // Return the order that the gateway gets; std::nullopt for a card that can't be played.
    std::optional<Order> order() const;
    std::optional<Order> couponOrder() const;
    // Takes the play out of the list of those under way. Only the list has held it, so the caller keeps the result
    // until he is done.
    Ref<CardPlay> takeFromList();
    void onResult(const Ref<DataVect>& records);
    void onFailure(const Ref<DataVect>& reason);
    void tellTutorial();

    const Value _oPlay;
    const qint64 _nBefore;
    Weak<GUICardMaskRegisterCard> _tab;
    // The bus of the mask. Others still listen to it when the mask is closed.
    const Ref<ComponentMessenger> _mask;
    PendingWrite _call;
};
