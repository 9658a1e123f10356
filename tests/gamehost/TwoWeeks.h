#pragma once

#include "gamehost/Caller.h"

#include <functional>
#include <map>

// Robin's club, rich enough for all that is for sale.
struct Club {
    Club();

    Value row() { return host.rows().row(u"club.own"_s); }
    Value resources() { return host.rows().row(u"v_club_resources"_s); }
    QList<Value> rows(const QString& table, const Value& columns = Value::record())
    {
        return host.rows().matching(table, columns);
    }
    QList<Value> squad() { return rows(u"player"_s, Value::record({{u"club_id"_s, row()[u"club_id"_s]}})); }
    // These two send an order. They return whether it was carried out.
    bool set(const QString& table, const Value& id, const QString& action, const Value& more = Value::record());
    bool process(const QString& context, const QString& action, const Value& what);
    void pass(double days);

    // Returns the club's plot for buildings of that category.
    Value plotOf(const QString& category);
    // Has the building built, and finished at once.
    void build(const QString& name);
    void buyUpgrade(const QString& name);
    // Engages the first who does that job, or lets him go.
    void hire(const QString& job);
    void dismiss(const QString& job);

    ManualClock clock;
    GameHost host;
    Ref<Caller> caller = make<Caller>(host);
};

using Choice = std::function<void(Club&)>;

// Returns how the club stands two weeks after that choice: lines of the cashbook, spectators, skills, tactics,
// freshness, days of injury, the youth's strength, and goods. The dice fall alike each time, so that whatever differs
// comes from the choice.
std::map<QString, double> twoWeeks(const Choice& choose);

// A choice of the player's, and the figure that it must move within two weeks.
struct Lever {
    enum Change { Rises, Falls };
    const char* name;
    Choice choose;
    QString figure;
    Change change;
};

// Compares two weeks with each of the choices with two weeks without it. In both the club begins as `given`.
void expectEachMoves(
    const std::vector<Lever>& levers, const Choice& given = [](Club&) {});
