#pragma once

#include "core/remoteservice/Order.h"

class Data_mdse_job;
class Data_mdse_rack;

// The calls of the factory and the fan shop. Products are named by their mdse_product_type_id.
namespace MerchandisingGateway {

// Questions. Each answer is a single value, which resultOf() takes out of it.

// Asks for the rules, for the factory with its jobs, and for what is in stock. Some gateways tell of the shop as well.
Ref<RPCRequest> everything();
Ref<RPCRequest> shop();
// Asks for the sales of each product, day by day.
Ref<RPCRequest> sales();
// Asks for the figures of the last days, of one product or of all (0).
Ref<RPCRequest> balance(int nDays, qint64 nProduct);
// Forgets the answers that are kept, so that the questions above go to the gateway again.
void forget();

// The factory

// Starts a job in one of the factory's slots. nDuration is in seconds.
Order produce(qint64 nProduct, qint64 nDuration, int nSlot);
Order cancelJob(const Data_mdse_job& job);
Order accelerateJob(const Data_mdse_job& job);
// Brings into the stock what a job has made.
Order finishJob(const Data_mdse_job& job);

// The shop

// Puts a product on sale, on a rack at that position.
Order startSelling(qint64 nProduct, int nPosition, qint64 nPrice);
Order stopSelling(const Data_mdse_rack& rack);
// Brings a product with its rack to another position. If another rack stands there, they change places.
Order move(const Data_mdse_rack& rack, qint64 nProduct, int nFrom, int nTo);
Order refill(const Data_mdse_rack& rack);
Order setPrice(qint64 nProduct, qint64 nPrice);

} // namespace MerchandisingGateway
