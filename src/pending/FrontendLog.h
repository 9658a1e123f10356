#pragma once

#include "runtime/base/Object.h"

class Error;

// Tells the server of errors in the client.
class FrontendLog : public Object {
public:
    static FrontendLog* getInstance();

    void log(const Error& error, bool bShowInfoPopup = false);
};
