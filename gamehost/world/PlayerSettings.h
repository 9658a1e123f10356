#pragma once

#include "gamehost/world/Host.h"

class Answer;
struct Call;

// Changes those settings of the player that need more than writing a row.
class PlayerSettings {
public:
    explicit PlayerSettings(const Host& host);

private:
    void changePassword(const Call& call, Answer& answer);
    void requestDeletion(const Call& call, Answer& answer);
    // Holds back all push notifications, or none.
    void filterAllPushes(const Call& call, bool isFiltered);

    // The host's rows, gateway and clock.
    Host _host;
};
