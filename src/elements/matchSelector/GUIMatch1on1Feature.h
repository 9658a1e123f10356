#pragma once

#include "elements/matchSelector/GUIMatch.h"

// Invites the player to a one-on-one: his club against anybody. ElementEvent::CHANGE_EVENT tells that he has answered
// by a tap or a swipe, and that the invitation can go. A tap on its button also leads him to the one-on-ones.
class GUIMatch1on1Feature : public GUIMatch {
public:
    using GUIMatch::GUIMatch;

    // Ignores the match, since an invitation has none of its own.
    void setData(const Ref<Data_match>& dataMatch = nullptr) override;

protected:
    void init() override;
    void build() override;

private:
    void showClub();
    void onSeen();
    void onStart();
};
