#pragma once

#include "elements/matchSelector/GUIMatch.h"

// Invites the player to a match of one against one: his club against anybody. It reports by ElementEvent::CHANGE_EVENT
// that he has seen it, by a tap, a swipe, or its button, which then takes him there.
class GUIMatch1on1Feature : public GUIMatch {
public:
    using GUIMatch::GUIMatch;

    // Ignores the match, since an invitation has none of its own.
    void setData(const Ref<Data_match>& dataMatch = nullptr) override;

protected:
    void init() override;
    void build() override;

private:
    void onSeen();
    void onStart();
};
