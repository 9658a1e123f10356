#pragma once

#include "game/news/NewValue.h"

// Calls back when a new day has begun, for what is read for a day, such as offers or balance sheets. The screen has it
// as a member:
//
//     _newDay.listen({this, &BankController::load});
class NewDay : public NewValue {
public:
    NewDay();
};
