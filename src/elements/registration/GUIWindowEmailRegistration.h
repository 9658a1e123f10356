#pragma once

#include "elements/registration/GUIWindowRegistration.h"

// Asks only for what brings a player back to his account: an e-mail address and, unless he has one, a password.
class GUIWindowEmailRegistration : public GUIWindowRegistration {
public:
    // Has the window ask for the address in its narrow form.
    GUIWindowEmailRegistration() { bForceEmailRegistration = true; }

protected:
    // Leaves out the names of manager and club.
    void buildManagerContent() override {}
    void buildAccountContent() override;
    // Fills in what the account has already. An existing password can't be changed here.
    void disableElements() override;

    void onRegistrationButtonClicked() override;
    void onRegistered() override;
    void onRegistrationFailed(const Ref<DataVect>& records) override;
};
