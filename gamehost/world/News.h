#pragma once

#include "gamehost/world/Rewards.h"

#include <QHash>
#include <QSet>

struct Call;

struct NewsKind {
    QString name;
    QString category;
    QString icon;
    // The place to which the event's button leads.
    QString place = {};
    QString label = {};
    // How firmly the event stays: with 2 until the player has answered it.
    int sticky = 0;
};
// Returns an event of that kind, whose texts are filled with the values of `locas`.
Value newsOf(const NewsKind& kind, const Value& locas, const Value& more = Value::record());

// Keeps the news of the player's club. One row holds all of them.
class News {
public:
    explicit News(const Ground& ground);

    // Empties the news, since nothing has happened to the club yet.
    void beginClub() const;
    // Tells of something that has happened just now.
    void tell(Value event) const;
    // Removes all events of that name, or only one of them.
    void forget(const QString& name) const;
    void remove(const Value& event) const;

private:
    void view(const Call& call, Answer& answer);
    void collect(const Call& call, Answer& answer);
    // Puts an event that is over into the log.
    void file(const Value& seen, Answer& answer);
    void answerHistory(const Call& call, Answer& answer) const;

    Value event(const Call& call) const;
    // Returns the id by which the client knows that kind of events.
    int kindId(const QString& name) const;
    // Puts the rows of a table into the one row that the client reads.
    Value list(const QString& name, const QString& table) const;

    Ground _ground;
    Rewards _rewards;
    // Kinds of events of which the player wants to hear no more.
    QSet<QString> _unwanted;
    // The ends of the offers, by their ids.
    QHash<quint32, double> _offerEnds;
};
