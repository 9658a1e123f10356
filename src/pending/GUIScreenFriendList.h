#pragma once

#include "pending/PendingScreen.h"

class GUIScreenFriendList : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
