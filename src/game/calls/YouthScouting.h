#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"
#include "runtime/base/Single.h"

#include <QHash>

class Data_v_config_youth;
class Data_youthplayer;
class DataVect;
class GameNotificationEventYouthConfig;
class GameNotificationEventYouthPlayer;

// Knows the youth team, the footballers whom the scouts suggest for it, and what the scouts know of these. The scouts'
// screen and the mask for their cards both show it. The server's news and the player's orders keep it up to date.
class YouthScouting : public EventDispatcher {
public:
    using Player = Ref<Data_youthplayer>;

    // Tells that everything was read.
    static constexpr Literal LOADED = u"youthScoutingLoaded";
    // Tells that a footballer has come, gone or changed, or that a call has begun or ended.
    static constexpr Literal CHANGED = u"youthScoutingChanged";
    // Tells that an order was refused: what it has changed here already is wrong, and all has to be read anew.
    static constexpr Literal OUTDATED = u"youthScoutingOutdated";

    static YouthScouting* getInstance() { return perLogin<YouthScouting>(); }

    // Takes over the answer to YouthGateway::scouting() or suggested(). Returns false if it lacks the academy's rules:
    // a refusal may also come like that.
    bool take(const DataVect& rows);
    // Whether the screen of the scouts is open. As long as it is, it asks for the data itself, and nobody else needs
    // to.
    bool bIsShown = false;

    // Returns the academy's rules; nullptr before they were read.
    const Ref<Data_v_config_youth>& config() const { return _config; }
    const QList<Player>& squad() const { return _squad; }
    // Returns the footballers suggested for a position.
    QList<Player> suggested(const QString& sPosition) const { return _suggested.value(sPosition); }

    // Whether the scouts know a suggested footballer. One who isn't suggested any more has been decided about.
    bool bIsScouted(qint64 nYouthplayerId) const;

    // Whether an order is on its way. Until its answer comes, nothing else can be ordered.
    bool bIsWriting() const { return _call.isRunning(); }
    // Finds out more about a suggested footballer, without a card.
    void scout(const Data_youthplayer& player);
    // Removes a footballer from those who are suggested.
    void remove(const Player& player);
    // Prepares the trace of an order that is given elsewhere, such as a scout's card. If the answer is lost, the rows
    // that are read for the trace also bring this object up to date.
    static Trace withUpdate(const Trace& trace);
    // Takes a footballer into the squad, in the place of a released one.
    void recruit(const Player& player, const Data_youthplayer& released);

protected:
    void constructed() override;

private:
    void send(const Order& order);
    void sortIn(const Player& player);
    void onDone();
    void onRefused();
    void onPlayer(const GameNotificationEventYouthPlayer& event);
    void onConfig(const GameNotificationEventYouthConfig& event);

    Ref<Data_v_config_youth> _config;
    QList<Player> _squad;
    QHash<QString, QList<Player>> _suggested;
    PendingWrite _call;
};
