/*
 * Only names a class, which PendingScreen::build() turns into a menu title.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenTraining : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
