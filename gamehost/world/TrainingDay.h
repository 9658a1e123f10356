#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

#include <QHash>
#include <QSet>

class Dice;
class Squads;

// Carries out one day on the training ground. The footballers learn what their plan holds, and the figures of the
// report say what has changed.
class TrainingDay {
public:
    // The column of a planned session that counts the films that the player has watched for it. Its "video_count" also
    // counts a film that he has lost by the toss of a coin.
    static constexpr Literal FILMS = u"host_films";

    TrainingDay(const Host& host, Squads& squads) : _host(host), _squads(squads) {}

    // Trains the squad by the plan of a day, and returns the report's figures.
    Value train(const Value& plan);
    // Returns those figures that follow from the plan alone, with no tactic and nobody hurt.
    Value plannedFigures(const Value& plan) const;

    // Returns the mean of what the footballers have of a condition: "stamina", "form" or "freshness".
    static int meanOf(const QList<Value>& players, const QString& condition);

private:
    // A programme of the day's plan.
    struct Unit {
        Value program;
        // The share of a session that the programme has.
        double share;
        // By which share the session is better than others, since the player has watched films for it.
        double boost;
    };
    QList<Unit> unitsOf(const Value& plan) const;
    // Returns the skill that is trained longest; "none" if the plan has no such programme.
    static QString focusOf(const QList<Unit>& units);
    // Returns the percentage that the client shows for such a plan.
    double efficiencyOf(const QList<Unit>& units) const;
    void trainSkill(const Unit& unit, const QList<Value>& players, Dice& dice);
    // Returns by which factor the club's ground, equipment and coaches change what is learned of a skill.
    double teachingOf(const QString& skill) const;
    // Trains a tactic, by a session or by a card.
    void trainTactic(const QString& name, double points, bool isByCard, Value figures) const;
    void trainTalents(const QList<Value>& players, Dice& dice);
    void playCards(const Value& plan, const QList<Value>& players, Value figures) const;
    void hurtSomebody(const QList<Value>& players, Dice& dice, Value figures) const;
    // Writes into the report which footballers have learnt something. `strengthsBefore` holds what all of them had
    // before the day, by their ids.
    void reportGains(const QList<Value>& squad, const QHash<quint32, double>& strengthsBefore, Value figures) const;

    Host _host;
    Squads& _squads;
    // The skills that have grown, by their footballers' ids.
    QHash<quint32, QList<Value>> _learned;
    // The ids of those whose talent was trained.
    QSet<quint32> _trainedTalents;
};
