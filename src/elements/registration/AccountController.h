#pragma once

// Checks whether the player's account is complete enough for what he wants, and opens the windows in which he completes
// it.
struct AccountController {
    // Whether the player has accepted the terms. If not, he is asked to register.
    static bool validForAllocation();
    // Whether the player has a password and a name of his own, so that what he pays for stays his.
    static bool validForRealMoneyPurchase();

    static void buildEmailValidationPopup();
    // Opens the registration for a player who would lose his club with the device.
    static void buildMobileAccountRegistrationPopup();
};
