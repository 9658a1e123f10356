#pragma once

#include "core/remoteservice/Order.h"
#include "runtime/base/Literal.h"

class Data_bank;

// The calls of the bank. A deal is an investment of the club or a loan, and has a row of bank.
namespace BankGateway {

// The name by which a NewAnswer hears of the deals.
inline constexpr Literal DEALS = u"bank";

// Asks for the bank's terms for the club: a row of v_config_bank.
Ref<RPCRequest> terms();
Ref<RPCRequest> deals();

// Invests money. The others are the deals of the same kind that the club has already: if the answer is lost, the new
// one is told from them.
Order invest(qint64 nAmount, qint64 nWeeks, const QList<Ref<Data_bank>>& others);
Order borrow(qint64 nAmount, const QList<Ref<Data_bank>>& others);
Order cancelInvestment(const Data_bank& investment);
Order redeemLoan(const Data_bank& loan, qint64 nAmount);

} // namespace BankGateway
