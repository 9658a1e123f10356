#pragma once

#include "gamehost/world/Rewards.h"

#include <QHash>
#include <QSet>

struct Call;

struct NewsKind {
    QString name;
    QString category;
    QString icon;
    // Where its button leads.
    QString place = {};
    QString label = {};
    // 2 stays until the player has answered it.
    int sticky = 0;
};
// The texts of its kind are filled with the values of `locas`.
Value newsOf(const NewsKind& kind, const Value& locas, const Value& more = Value::record());

// Keeps the news of the player's club. One row holds all of them.
class News {
public:
    explicit News(const Ground& ground);

    // Nothing has happened to it yet.
    void beginClub() const;
    // Something that has happened just now.
    void tell(Value event) const;
    // All events of that name are settled, or only one of them.
    void forget(const QString& name) const;
    void settle(const Value& event) const;

private:
    void view(const Call& call, Answer& answer);
    void collect(const Call& call, Answer& answer);
    // What is over can be read in the log.
    void file(const Value& seen, Answer& answer);
    void answerHistory(const Call& call, Answer& answer) const;

    Value event(const Call& call) const;
    // The client knows kinds of events by their ids.
    int kindId(const QString& name) const;
    // Puts the rows of a table into the one row that the client reads.
    Value list(const QString& name, const QString& table) const;

    Ground _ground;
    Rewards _rewards;
    // Of which the player wants to hear no more.
    QSet<QString> _unwanted;
    // The ends of the offers, by their ids.
    QHash<quint32, double> _offerEnds;
};
