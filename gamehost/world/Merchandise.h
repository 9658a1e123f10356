#pragma once

#include "gamehost/world/Ground.h"
#include "gamehost/world/Purse.h"

struct Call;

// The club's own articles: its factory makes them, its shop sells them every hour.
//
//     getData "mdse" { action: "getInitial", "getShopData", "getChartData" or "getBalanceData" }
//
// Everything that belongs to one product stands under "type_" and the product's id.
class Merchandise {
public:
    explicit Merchandise(const Ground& ground);

    // The shop sells.
    void moveOn();

private:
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

    Value product(const Call& call) const;
    // The row that the call names.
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
