/*
 * Without code of its own; PendingScreen::build() gives it panel and title.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenSchedule : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
