#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class Dice;
class Squads;

// Carries out one day on the training ground. The footballers learn what their plan holds, and the figures of the
// report say what has changed.
class TrainingDay {
public:
    TrainingDay(const Ground& ground, Squads& squads) : _ground(ground), _squads(squads) {}

    // Trains the squad by the plan of a day, and returns the report's figures.
    Value train(const Value& plan);

private:
    // A programme of the plan, and the share of a session that it has.
    using Unit = std::pair<Value, double>;
    QList<Unit> unitsOf(const Value& plan) const;
    // Returns the percentage that the client has promised for this plan.
    double efficiencyOf(const QList<Unit>& units) const;
    void trainSkill(const Unit& unit, const QList<Value>& players, Dice& dice);
    void trainTactic(const QString& name, double points, bool isCard, Value figures) const;
    void trainTalents(const QList<Value>& players, Dice& dice, Value figures) const;
    void playCards(const Value& plan, const QList<Value>& players, Value figures) const;
    void hurtSomebody(const QList<Value>& players, Dice& dice, Value figures) const;

    Ground _ground;
    Squads& _squads;
    // The skills that have grown, each with its footballer.
    QList<std::pair<Value, QString>> _learned;
};
