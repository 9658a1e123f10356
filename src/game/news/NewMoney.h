#pragma once

#include "game/news/NewValue.h"

// Calls back when the club has another amount of money, for what changes with it, such as the bookings. The screen has
// it as a member:
//
//     _newMoney.listen({this, &GUIFinancesCashbook::load});
class NewMoney : public NewValue {
public:
    NewMoney();
};
