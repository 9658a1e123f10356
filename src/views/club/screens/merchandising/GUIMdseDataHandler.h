#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"
#include "runtime/base/Single.h"
#include "runtime/time/Clock.h"
#include "runtime/value/Value.h"

#include <QHash>

class Data;
class DataVect;
class Data_mdse_job;
class Data_mdse_product_type;
class Data_mdse_rack;
class Data_mdse_selling_price;
class Data_v_config_mdse;
class Data_v_mdse_club_products;
class GameNotificationEventCacheControlGetDataMdse;

// One of the club's fan articles, from all that the lists tell about it.
struct MdseProduct {
    // The product's row. It is nullptr for a product that the club does not have, of which only the name is known.
    Ref<Data_mdse_product_type> type = nullptr;
    QString sName = {};
    qint64 nId = 0;
    qint64 nBasePrice = 0;
    // The price at which the shop sells it.
    qint64 nPrice = 0;
    qint64 nInStock = 0;
    // How much the fans want it, in percent.
    int nDemand = 0;
    int nDemandTendency = 0;
    // How many pieces the factory makes in an hour, and what one of them costs the club.
    qint64 nPerHour = 0;
    qint64 nCost = 0;
};

// The merchandise as its screen shows it: what the factory makes, what lies in store, and what the shop sells at which
// price. Despite its name it draws nothing: the parts of the screen read it and listen for changes. It lives as long as
// the login, since products change places in several steps, which go on after the player has left the screen.
class GUIMdseDataHandler : public EventDispatcher {
public:
    // Tells that something has changed: once, however many news there were.
    static constexpr Literal CHANGED = u"mdseChanged";
    // Tells that a write has begun or ended.
    static constexpr Literal BUSY = u"mdseBusy";
    // Tells that a read has begun or ended.
    static constexpr Literal READING = u"mdseReading";
    // Tells that all that was read before is out of date.
    static constexpr Literal OUTDATED = u"mdseOutdated";

    static constexpr int MOST_SLOTS = 12;

    static GUIMdseDataHandler* getInstance() { return perLogin<GUIMdseDataHandler>(); }

    // Takes over an answer of the gateway. It may be about the whole merchandise, or about a part of it.
    void setData(const DataVect& records);
    bool bIsLoaded() const { return _config && _overview; }
    bool bHasShop() const { return _bHasShop; }

    // Return the rules of the merchandise, and what the club has of each product. Both are there once bIsLoaded().
    const Data_v_config_mdse& config() const;
    const Data_v_mdse_club_products& overview() const;
    // Returns all products that the game has, the club's own ones first.
    QList<MdseProduct> products() const;
    MdseProduct product(qint64 nId) const;
    // Returns the job in a slot of the factory; nullptr for a free one.
    Ref<Data_mdse_job> jobIn(int nSlot) const;
    // Returns the number of slots: at most MOST_SLOTS, for which there is room.
    int nSlots() const;
    // Returns the number of positions for racks in the shop.
    int nRacks() const;
    // Returns the first free slot; -1 for none.
    int nFreeSlot() const;
    // Returns the rack at a position in the shop; nullptr if nothing is sold there.
    Ref<Data_mdse_rack> rackAt(int nPosition) const;
    // Returns the position of the first rack in which the product is sold; -1 for none.
    int nPositionOf(qint64 nProductId) const;
    // Returns the first position where nothing is sold; -1 for none.
    int nFreePosition() const;

    // Returns the product that the player looks at; 0 for none.
    qint64 nSelected() const { return _nSelected; }
    void select(qint64 nProductId);
    // The price that the player has chosen for the selected product and not saved yet; 0 for none.
    qint64 nChosenPrice = 0;

    // Whether an order is on its way. Until its answer comes, a second one is not made.
    bool bIsBusy() const { return _writing.isRunning() || !_steps.isEmpty(); }
    void produce(qint64 nProductId, qint64 nDuration);
    void cancelJob(const Data_mdse_job& job);
    void accelerateJob(const Data_mdse_job& job);
    // Brings what finished jobs have made into the store, one job at a time. The screen calls this every second.
    void finishJobs();
    // Moves a product from one place to another. A place is the position of a rack, or GUIDragTargetSlotMdse::STORE.
    // What was at the new place goes to the old one.
    void move(qint64 nProductId, int nFrom, int nTo);
    void setPrice(qint64 nProductId, qint64 nPrice);

protected:
    void constructed() override;

private:
    using Step = std::function<void()>;

    // Dispatches CHANGED soon, and only once for all calls until then.
    void tellSoon()
    {
        _telling.start(0, {this, [this] { dispatchEvent(Event(CHANGED)); }});
    }
    void tellBusy() { dispatchEvent(Event(BUSY)); }
    void tellOutdated() { dispatchEvent(Event(OUTDATED)); }
    void onOutdated(const GameNotificationEventCacheControlGetDataMdse& event);
    void takeOver(const Ref<Data>& record);
    void takeOverPrice(const Data_mdse_selling_price& price);

    bool mayChange(const Data_mdse_job& job) const;
    void sendNext();
    void send(const Order& order);
    // Puts a product from the store into a free rack.
    void startSelling(qint64 nProductId, int nPosition);
    // Fills a rack up with the product that it sells.
    void refill(int nPosition);
    // Empties a rack into the store.
    void stopSelling(int nPosition);
    void onDone(const DataVect& records);
    void onRefused();

    Ref<Data_v_config_mdse> _config;
    Ref<Data_v_mdse_club_products> _overview;
    QList<Ref<Data_mdse_job>> _jobs;
    QList<Ref<Data_mdse_rack>> _racks;
    QHash<qint64, qint64> _prices;
    bool _bHasShop = false;
    qint64 _nSelected = 0;

    PendingWrite _writing;
    // The orders by which move() exchanges products, as far as they are not sent yet.
    QList<Step> _steps;
    PendingWrite _finishing;
    // When finishJobs() last asked the server to finish a job, by the job's id.
    QHash<qint64, qint64> _finishAsked;
    Timer _telling;
};
