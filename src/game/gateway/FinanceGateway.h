#pragma once

#include "core/remoteservice/RPCRequest.h"

// Questions about what the club has earned and spent. Wages, tickets and sponsors are booked while nobody looks, so
// each is asked anew.
namespace FinanceGateway {

// The newest rows of income_daily, of income and of income_cashbook.
Ref<RPCRequest> days(int nMost);
Ref<RPCRequest> weeks(int nMost);
Ref<RPCRequest> bookings(int nMost);
// Rows of v_income_season, the oldest first.
Ref<RPCRequest> seasons();

} // namespace FinanceGateway
