#pragma once

// Checks whether the player's account is complete enough for what he wants, and opens the windows in which he completes
// it.
struct AccountController {
    // Tell whether the player's account is complete enough. If not, he is asked for what is missing.
    static bool validForAllocation();
    static bool validForRealMoneyPurchase();

    static void buildEmailValidationPopup();
    // Opens the registration for a player who would lose his club with the device.
    static void buildMobileAccountRegistrationPopup();
};
