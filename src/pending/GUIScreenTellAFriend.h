/*
 * Adds a class and nothing else, so PendingScreen::build() can title it.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenTellAFriend : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
