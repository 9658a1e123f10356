#include "pending/FrontendLog.h"

#include "runtime/base/Error.h"
#include "runtime/base/Single.h"

FrontendLog* FrontendLog::getInstance() { return single<FrontendLog>(); }

void FrontendLog::log(const Error& error, bool) { reportError(error.message()); }
