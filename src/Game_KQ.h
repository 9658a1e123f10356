#pragma once

#include "core/Game.h"
#include "core/remoteservice/PendingRead.h"

class GameErrorPopups;

// The game itself, from the first call, which asks where the gateway is, to the start screen.
class Game_KQ : public Game {
protected:
    void constructed() override;
    void onActivate() override;

private:
    void askForGateway();
    void onGateway(const Ref<DataVect>& records);
    void onConfigInfo(const Ref<DataVect>& records);
    void onFailure(const Ref<DataVect>& records);
    void askToTryAgain();

    PendingRead _call;
    Ref<GameErrorPopups> _errorPopups;
};
