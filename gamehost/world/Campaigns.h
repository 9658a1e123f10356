#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class News;

// Puts something on offer every third day, and tells the manager of it. An offer that is over goes from the shop and
// from the news. In between come other notices of the game's makers.
//
// In the news, `locas` are the values that fill their texts.
class Campaigns {
public:
    Campaigns(const Host& host, const News& news);

    // Ends offers whose time is over.
    void moveOn();
    // Called at midnight.
    void beginDay();

private:
    // Whether the offer has an end, which stands in that column, and is past it.
    bool isOver(const Value& offer, const QString& endColumn) const;
    // Takes offers that are over out of the shop. Returns whether there were any.
    bool clearShop() const;
    // Sells a package of stars on its usual terms again, once its offer is over. Returns whether one was.
    bool endStarsOffer(Value package) const;
    void tellShop() const;
    // Begins a campaign, whose offer stands in that tab of the shop.
    void begin(const QString& name, const QString& tab);
    // Ends the campaign that runs.
    void end();
    // Tells the news of that name, with a button that leads to the shop's tab. Notices have no tab.
    void tell(const QString& name, const Value& locas, const QString& tab) const;

    // Change the shop as the campaign's news promise it. Most write into `locas` what the texts say about the offer.
    void discountStars(Value locas, double end);
    void discountPremium(const QString& name, const Value& locas, double end);
    void discountUpgrades(Value locas, double end);
    void offerPersonally(const QString& name, Value locas, double end);
    // Names the footballer whom the club can hire as its top player, unless there is one already.
    void presentTopPlayer() const;

    // Sets these columns until the campaign ends.
    void setForNow(Value row, const Value& columns);
    // Adds a row to the table until the campaign ends.
    void addForNow(const QString& table, const Value& columns);

    Host _host;
    const News& _news;
    // The row files' news, one of each name. Campaigns and notices are told like them.
    Value _examples = Value::record();
    // The offers of the row files that two campaigns bring back.
    Value _bundle;
    Value _packs;
    // The midnight before the host's start.
    double _firstDay;

    // The rows that the present campaign has changed, each with its former columns.
    QList<std::pair<Value, Value>> _changed;
    // The rows that it has added, each with its table.
    QList<std::pair<QString, Value>> _added;
};
