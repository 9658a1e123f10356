#pragma once

#include "gamehost/world/Host.h"

class News;

// Keeps what the shop sells for a while only: ends each offer in time, and marks the tabs that have one.
class ShopOffers {
public:
    ShopOffers(const Host& host, const News& news);

    void moveOn() const;

private:
    // Lets the time of the personal offers begin when the player first sees them, and tells how much of it is left.
    void countDown() const;
    // Whether the offer has an end, which stands in that column, and is past it.
    bool isOver(const Value& offer, const QString& endColumn) const;
    // Takes offers that are over out of the shop, and those of the news with them. Returns whether there were any.
    bool clearShop() const;
    // Sells a package of stars on its usual terms again, once its offer is over. Returns whether one was.
    bool endStarsOffer(Value package) const;
    // Has an open shop read its offers anew.
    void tellShop() const;
    // Tells the client which tabs of the shop have something on offer now, and for some of them what it is.
    void markTabs() const;

    Host _host;
    const News& _news;
};
