#pragma once

#include "pending/PendingScreen.h"

class GUIScreenEmployees : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
