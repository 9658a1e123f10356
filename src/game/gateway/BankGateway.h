#pragma once

#include "core/remoteservice/Order.h"
#include "runtime/base/Literal.h"

class Data_bank;

// The calls of the bank. A deal is an investment of the club or a loan, and has a row of bank.
namespace BankGateway {

// Hand it to NewAnswer::listen() to be called when the deals have changed.
inline constexpr Literal DEALS = u"bank";

// Asks for the bank's terms for the club: a row of v_config_bank.
Ref<RPCRequest> terms();
Ref<RPCRequest> deals();

// Invest and borrow money. others are the deals of the same kind that the club has already. If the answer is lost, the
// client tells the new deal from them.
Order invest(qint64 nAmount, qint64 nWeeks, const QList<Ref<Data_bank>>& others);
Order borrow(qint64 nAmount, const QList<Ref<Data_bank>>& others);
Order cancelInvestment(const Data_bank& investment);
// Pays back a loan, or a part of it.
Order redeemLoan(const Data_bank& loan, qint64 nAmount);

} // namespace BankGateway
