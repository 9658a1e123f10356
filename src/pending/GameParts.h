#pragma once

#include <QString>

// What takes part in the beginning and the end of a session.

struct AdjustTracking {
    static void init() {}
};

struct CardDeckBoosterController {
    static void destroy() {}
};

struct FyberController {
    static void changeUser() {}
};

class ComponentMessenger;

struct GUICardMaskManager {
    // Opens the mask in which a card is played on something.
    static void triggerMask(const QString& /*sContext*/, const Value& /*oTarget*/ = {}) {}
    // Of the mask that is open, or none.
    static ComponentMessenger* currentComponentMessenger() { return nullptr; }
    static void closeCurrent() {}
    static void destroy() {}
};

struct GUIDragManagerCard {
    static void freeInstance() {}
};

struct InAppBillingManager {
    static void init() {}
    static void deinit() {}
};

struct MobileAppTracking {
    static void trackSessionStart() {}
};

struct PushNotificationController {
    static void registerDevice() {}
    static void deregisterDevice() {}
    static void deinit() {}
};

struct SWFLibrary {
    static void LibraryInit() {}
};
