#pragma once

#include "gamehost/world/Ground.h"

class Answer;
struct Call;

// What players change in the settings of the client, as far as it is more than a row that is written.
class PlayerSettings {
public:
    explicit PlayerSettings(const Ground& ground);

private:
    void changePassword(const Call& call, Answer& answer);
    void requestDeletion(const Call& call, Answer& answer);
    void filterAllPushes(const Call& call, bool isFiltered);

    Ground _ground;
};
