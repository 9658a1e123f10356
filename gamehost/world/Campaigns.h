#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class News;

// Puts something on offer every third day, and tells the manager of it. In between come other notices of the game's
// makers. What is over is gone from the shop and from the news.
class Campaigns {
public:
    Campaigns(const Ground& ground, const News& news);

    void beginDay();

private:
    void clearShop() const;
    void begin(const QString& name, const QString& tab);
    void end();
    void tell(const QString& name, const Value& locas, const QString& tab) const;

    // Each puts on offer what the news speak of, and completes what they say.
    void discountStars(Value locas, double end);
    void discountPremium(const QString& name, const Value& locas, double end);
    void discountUpgrades(Value locas, double end);
    void offerForOneself(const QString& name, Value locas, double end);

    // Sets these columns until the campaign ends.
    void change(Value row, const Value& columns);
    // Puts a row there until the campaign ends.
    void add(const QString& table, const Value& columns);

    Ground _ground;
    const News& _news;
    // One of each kind, as the rows of the news have it.
    Value _examples = Value::record();
    Value _bundle;
    Value _packs;
    double _firstDay;

    // The campaign that runs, and how things stood before.
    QString _running;
    QList<std::pair<Value, Value>> _changed;
    QList<std::pair<QString, Value>> _added;
};
