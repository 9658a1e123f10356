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

// Whom the scouts suggest for the youth team, and what they have found out. The screen of the scouts and the mask for
// their cards show the same; the server's news come in here.
class YouthScouting : public EventDispatcher {
public:
    using Player = Ref<Data_youthplayer>;

    // Tells that everything was read.
    static constexpr Literal LOADED = u"youthScoutingLoaded";
    // Somebody has come, gone or changed, or a call has begun or ended.
    static constexpr Literal CHANGED = u"youthScoutingChanged";
    // The data on view may be wrong, and have to be read anew.
    static constexpr Literal OUTDATED = u"youthScoutingOutdated";

    static YouthScouting* getInstance() { return perLogin<YouthScouting>(); }

    void take(const DataVect& rows);
    // The screen keeps it up to date as long as it is shown.
    bool bIsShown = false;

    // nullptr before it was read.
    const Ref<Data_v_config_youth>& config() const { return _config; }
    const QList<Player>& squad() const { return _squad; }
    // Returns the footballers suggested for a position.
    QList<Player> suggested(const QString& sPosition) const { return _suggested.value(sPosition); }

    // While a call is on its way, nothing else can be done.
    bool bIsWriting() const { return _call.isRunning(); }
    // Scouts the youth player without a card.
    void scout(const Data_youthplayer& player);
    void remove(const Player& player);
    // For an order that is given elsewhere, such as a scout's card: what is read for its trace is shown here.
    static Trace shown(const Trace& trace);
    // Takes a footballer into the squad, in the place of a released one.
    void recruit(const Player& player, const Data_youthplayer& released);

protected:
    void constructed() override;

private:
    void send(const Order& order);
    void take(const Player& player);
    void onDone();
    void onRefused();
    void onPlayer(const GameNotificationEventYouthPlayer& event);
    void onConfig(const GameNotificationEventYouthConfig& event);

    Ref<Data_v_config_youth> _config;
    QList<Player> _squad;
    QHash<QString, QList<Player>> _suggested;
    PendingWrite _call;
};
