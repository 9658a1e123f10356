#pragma once

#include "runtime/base/Object.h"

class Data_exception;

// Reacts to the errors and refusals ("exceptions") that answers carry, before anybody else hears of the answer.
class KQExceptionHandler : public Object {
public:
    static KQExceptionHandler* getInstance();

    // Shows the exception in a popup, if somebody is to read it there. If the gateway wants a newer client, asks the
    // player to update it.
    void handle(Data_exception* dataException);

private:
    // Returns whether a popup has opened.
    bool showPopup(const Data_exception* dataException);
    void onPopupClosed();
};
