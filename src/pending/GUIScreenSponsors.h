/*
 * Relies on PendingScreen for its panel; the class decides the title.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenSponsors : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
