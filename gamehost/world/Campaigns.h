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

    // These put on offer what the campaign's news advertise, and fill in what the news have yet to say about it.
    void discountStars(Value locas, double end);
    void discountPremium(const QString& name, const Value& locas, double end);
    void discountUpgrades(Value locas, double end);
    void offerPersonally(const QString& name, Value locas, double end);

    // Sets these columns until the campaign ends.
    void change(Value row, const Value& columns);
    // Adds a row to the table until the campaign ends.
    void add(const QString& table, const Value& columns);

    Ground _ground;
    const News& _news;
    // The examples of offers, one of each kind, as the rows of the news have them.
    Value _examples = Value::record();
    Value _bundle;
    Value _packs;
    double _firstDay;

    // The campaign that runs, the rows that it has changed, each with its former columns, and those that it has added.
    QString _running;
    QList<std::pair<Value, Value>> _changed;
    QList<std::pair<QString, Value>> _added;
};
