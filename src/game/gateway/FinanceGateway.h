#pragma once

#include "core/remoteservice/RPCRequest.h"

// The questions for what the club has earned and spent. An answer that was kept counts only until the club's money or
// the day changes, since wages, tickets and sponsors are booked without any other news of it.
namespace FinanceGateway {

// Asks for the balances of the last days: rows of income_daily, the newest first.
Ref<RPCRequest> days(int nMost);
// Asks for the balances of the last weeks: rows of income, the newest first.
Ref<RPCRequest> weeks(int nMost);
// Asks for the last entries of the cash book: rows of income_cashbook, the newest first.
Ref<RPCRequest> bookings(int nMost);
// Asks for the balances of all seasons, the oldest first: rows of v_income_season.
Ref<RPCRequest> seasons();

} // namespace FinanceGateway
