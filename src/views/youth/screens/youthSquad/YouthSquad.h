#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"

#include <QList>

class DataVect;
class Data_v_config_youth;
class Data_youthplayer;
class GameNotificationEventYouthConfig;
class GameNotificationEventYouthPlayer;

// The youth squad as its screen shows it: who there is, who of them is observed, and who is selected. The parts of the
// screen read it here and listen for changes; the server's news come in here as well.
class YouthSquad : public EventDispatcher {
public:
    using Player = Ref<Data_youthplayer>;

    // Tells that the squad was read, or that its rules have changed.
    static constexpr Literal LOADED = u"youthSquadLoaded";
    // Tells that a youth player has come, gone or changed, or that an order has begun or ended.
    static constexpr Literal CHANGED = u"youthSquadChanged";
    static constexpr Literal SELECTED = u"youthSquadSelected";
    // Tells that an order was refused. The squad shows it as done already, and has to be read anew.
    static constexpr Literal REFUSED = u"youthSquadRefused";

    YouthSquad();

    // Takes the gateway's answer with the squad and its rules. Returns false if it lacks the rules: a refusal may also
    // come like that.
    bool take(const DataVect& rows);

    // Returns the rules; nullptr before they were read.
    const Data_v_config_youth* config() const { return _config; }
    const QList<Player>& players() const { return _players; }

    // Selects a youth player, also before he is known.
    void select(qint64 nYouthplayerId);
    Player selected() const;
    void setNote(qint64 nYouthplayerId, const QString& sNote);
    // Whether all is known of a youth player, so that an observation would find out nothing more.
    bool bIsKnown(const Data_youthplayer& player) const;
    // Whether a youth player will have left the youth team before all is known of him.
    bool bLeavesEarly(const Data_youthplayer& player) const;

    // Returns the number of slots for observation, which count from 0. The last one belongs to premium members.
    int nSlots() const;
    bool bIsPremiumSlot(int nSlot) const { return nSlot == nSlots() - 1; }
    bool bIsUsable(int nSlot) const;
    Player inSlot(int nSlot) const;
    bool bHasFreeSlot() const { return nFreeSlot() >= 0; }
    // Returns the observed footballers in the order in which others could best replace them: the weakest first.
    QList<Player> observed() const;

    // Whether an order is on its way. Until its answer comes, no other can be given.
    bool bIsWriting() const { return _order.isRunning(); }
    void observe(const Player& player);
    void stopObserving(const Player& player);
    void observeInstead(const Player& player, const Player& observed);
    // Takes the youth player into the first team. He leaves the squad once the gateway has agreed.
    void promote(const Player& player);

private:
    Player find(qint64 nYouthplayerId) const;
    int nFreeSlot() const;
    void send(const Order& order);
    void onDone();
    void onPromoted(qint64 nYouthplayerId);
    void onRefused();
    void onNews(const GameNotificationEventYouthPlayer& event);
    void onRules(const GameNotificationEventYouthConfig& event);

    Ref<Data_v_config_youth> _config;
    QList<Player> _players;
    qint64 _nSelected = 0;
    PendingWrite _order;
};
