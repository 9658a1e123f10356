#pragma once

#include "core/Game.h"
#include "core/remoteservice/PendingRead.h"

class GameErrorPopups;

// Starts the game: finds the gateway, reads its configuration, and lets the game's files load.
class Game_KQ : public Game {
protected:
    void constructed() override;
    void onActivate() override;

private:
    // Asks where the gateway is; onGateway() then asks the gateway for its configuration.
    void getServerInfo();
    void onGateway(const Ref<DataVect>& records);
    void onConfigInfo(const Ref<DataVect>& records);
    void onFailure(const Ref<DataVect>& records);
    void askToTryAgain();

    PendingRead _call;
    Ref<GameErrorPopups> _errorPopups;
};
