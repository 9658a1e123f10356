#pragma once

#include "core/remoteservice/RPCRequest.h"

// The questions for what the club has earned and spent. Wages, tickets and sponsors are booked while nobody looks, so
// each is asked anew.
namespace FinanceGateway {

// Asks for the newest sheets of days and of weeks, and for entries of the cash book: rows of income_daily, income and
// income_cashbook.
Ref<RPCRequest> days(int nMost);
Ref<RPCRequest> weeks(int nMost);
Ref<RPCRequest> bookings(int nMost);
// Asks for the sheets of all seasons, the oldest first: rows of v_income_season.
Ref<RPCRequest> seasons();

} // namespace FinanceGateway
