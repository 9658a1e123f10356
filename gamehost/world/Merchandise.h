#pragma once

#include "gamehost/world/Host.h"
#include "gamehost/world/Purse.h"

struct Call;

// The club's own articles. The factory makes them, the stock keeps them, and the shop sells them every hour from its
// racks. A supervisor keeps the factory going, a sales manager fills the racks.
//
//     getData "mdse" { action: "getInitial", "getShopData", "getChartData" or "getBalanceData" }
//
// What the answers tell of a single product stands there under "type_" and the product's id.
class Merchandise {
public:
    explicit Merchandise(const Host& host);

    // Lets the factory and the shop do what has become due since the last call. The world calls at least once an hour:
    // of a longer time the shop would sell one hour only.
    void moveOn();

private:
    // Returns the midnight that began this day.
    double today() const;
    // Returns the row with the product's figures of the day that began then. Adds it, if there is none yet.
    Value ensureFigures(const Value& product, double day) const;
    static void countSale(const Value& figures, int sold, double price, const Value& product);
    // Adds up the product's figures of so many days up to today. Only the interval "yesterday" ends a day earlier.
    Value sumFigures(const Value& product, const QString& interval, int days) const;
    // Returns the figures of each day, of one product or, without an id, of all.
    Value dailyFigures(const Value& productId, int days) const;
    bool employs(const QString& type) const;
    // Returns how many pieces a machine of the club's factory makes in an hour.
    double madeAnHour(const Value& product) const;
    // Tells the client to read factory and shop anew. The event is "mdse_sales_updated" or "mdse_production_updated".
    void outdate(const QString& event) const;
    // Puts finished products into the stock, and starts making the same ones again.
    void keepProducing();
    // Sells from each rack what is bought there in an hour.
    void sellForAnHour();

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

    // Returns the product that a row or the parameters of a call name.
    Value productOf(const Value& row) const;
    double priceOf(const Value& product) const;
    // Returns the row of the table that the call names by its id.
    Value rowOf(const Call& call, const QString& table) const;
    // Fills the rack up from the stock, as far as that goes.
    void fillRack(Value rack);
    void addToStock(const Value& job);
    void savePrice(const Value& product, const Value& price, Answer& answer) const;
    // Returns stock, demand and figures of all products.
    Value overview() const;
    // Returns the rules of factory and shop, with how much lies in the stock and in the racks now.
    Value updatedConfig() const;
    void answerOverview(Answer& answer) const;

    Host _host;
    Purse _purse;
};
