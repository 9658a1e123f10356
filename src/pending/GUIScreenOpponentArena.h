/*
 * Has no content of its own: PendingScreen::build() makes panel and title.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenOpponentArena : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
