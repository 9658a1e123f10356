/*
 * PendingScreen does the work here and finds the title by class.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenTombola : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
