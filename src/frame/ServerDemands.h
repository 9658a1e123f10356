#pragma once

#include "runtime/base/Callback.h"

class DecisionEvent;
class GUIAppUpdatePopUp;
class GUIPopUpDecision;

// Asks the player for what the server wants before he goes on: a newer client, or his consent to new terms.
class ServerDemands : public Object {
public:
    explicit ServerDemands(const Callback<>& logout) : _logout(logout) {}

    void askForUpdate();
    void askForTerms();
    // Closes the open questions. Called at logout.
    void withdraw();

private:
    void onUpdateDecided();
    void onTermsDecided(const DecisionEvent& event);
    void onWhetherToSeeTermsAgain(const DecisionEvent& event);

    Callback<> _logout;
    Ref<GUIAppUpdatePopUp> _updatePopup;
    // The terms, or the question that follows when the player declines them.
    Ref<GUIPopUpDecision> _termsPopup;
};
