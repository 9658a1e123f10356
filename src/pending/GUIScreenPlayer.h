/*
 * Brings only a distinct class, from which PendingScreen::build() derives the title.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenPlayer : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
