#pragma once

#include "gamehost/world/Rewards.h"

#include <QSet>

struct Call;

// What all events of one kind have in common.
struct NewsKind {
    QString name;
    QString category;
    QString icon;
    // The screen to which the event's button leads, and the button's label.
    QString place = {};
    QString label = {};
    // UntilDone for an event that stays among the news until the player has dealt with it.
    int sticky = 0;
};
inline constexpr int UntilDone = 2;
// Returns an event of that kind. `locas` are the values for the placeholders in its texts, `more` its other columns.
Value newsOf(const NewsKind& kind, const Value& locas, const Value& more = Value::record());

// Keeps the news of the player's club, and the log of those that are over.
class News {
public:
    explicit News(const Host& host);

    // Called when the manager has begun with another club. The rows of the former club's events are gone by then; this
    // takes them off the client's list as well.
    void beginClub() const;
    // Tells of something that has happened just now.
    void tell(Value event) const;
    // Removes all events of that name.
    void forget(const QString& name) const;
    void remove(const Value& event) const;

private:
    // Called when the player is done with an event, or wants to hear no more of its kind.
    void close(const Call& call, Answer& answer);
    void collectReward(const Call& call, Answer& answer);
    // Tells the end of a shop offer, which doesn't depend on when the player hears of it.
    void answerOfferEnd(const Call& call, Answer& answer) const;
    void moveToLog(const Value& event, Answer& answer);
    void answerLog(const Call& call, Answer& answer) const;

    // Returns the id of that kind of events. If there are none of it yet, the id is a new one.
    int kindId(const QString& name) const;
    // Writes all current events into the one row that the client reads, and returns it.
    Value updateList() const;

    Host _host;
    Rewards _rewards;
    // Kinds of events of which the player wants to hear no more.
    QSet<QString> _unwanted;
};
