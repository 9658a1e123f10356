#pragma once

#include "elements/matchSelector/GUIMatch.h"

// Invites the player to a one-on-one: his club against anybody. A tap or a swipe sends the invitation away, which
// ElementEvent::CHANGE_EVENT tells. Its button does so too, and leads him to the one-on-ones.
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
