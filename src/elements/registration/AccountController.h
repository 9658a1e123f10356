#pragma once

// Checks whether the player's account is complete enough for what he wants, and opens the windows in which he completes
// it.
struct AccountController {
    // Whether the player may be given his place in a league: he must have accepted the terms. If he hasn't, this opens
    // the registration.
    static bool validForAllocation();
    // Whether the player has a password and a name of his own, so that what he pays for stays his.
    static bool validForRealMoneyPurchase();

    // Reminds the player to confirm his e-mail address.
    static void buildEmailValidationPopup();
    // Opens the registration for a player without a password, who would lose his club with the device.
    static void buildMobileAccountRegistrationPopup();
};
