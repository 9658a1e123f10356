#pragma once

#include "gamehost/world/Ground.h"
#include "gamehost/world/Purse.h"

struct Call;

// The club's own articles: its factory makes them, its shop sells them every hour.
//
//     getData "mdse" { action: "getInitial", "getShopData", "getChartData" or "getBalanceData" }
//
// Everything that belongs to one product stands under "type_" and the product's id: its figures day by day, for
// example, of as many days as "depth" tells. A supervisor keeps the factory going, a sales manager fills the racks.
class Merchandise {
public:
    explicit Merchandise(const Ground& ground);

    // Lets the factory go on, and the shop sell every hour.
    void moveOn();

private:
    double today() const;
    Value figuresOf(const Value& product, double day) const;
    static void book(const Value& figures, int sold, double price, const Value& product);
    Value sum(const Value& product, const QString& interval, int days) const;
    Value history(const Value& id, int days) const;
    bool employs(const QString& type) const;
    // Tells the client that what it knows of the shop is outdated.
    void tellChange(const QString& what) const;
    void keepProducing();

    void answer(const Call& call, Answer& answer);
    void startJob(const Call& call, Answer& answer);
    void cancelJob(const Call& call, Answer& answer);
    void finishJob(const Call& call, Answer& answer);
    void accelerateJob(const Call& call, Answer& answer);
    void startSelling(const Call& call, Answer& answer);
    void refill(const Call& call, Answer& answer);
    void stopSelling(const Call& call, Answer& answer);
    void moveRack(const Call& call, Answer& answer);
    void setPrice(const Call& call, Answer& answer);

    // Returns the product to which a row or a call belongs.
    Value product(const Value& row) const;
    double priceOf(const Value& product) const;
    // Returns the row that the call names.
    Value wished(const QString& table, const Call& call) const;
    // Takes as much from the stock as the rack still holds.
    void fill(Value rack);
    void store(const Value& product, int amount);
    void keepPrice(const Value& product, const Value& price, Answer& answer) const;
    Value overview() const;
    Value config() const;
    void tell(Answer& answer) const;

    Ground _ground;
    Purse _purse;
};
