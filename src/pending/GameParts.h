#pragma once

#include <QString>

// What takes part in the beginning and the end of a session.

struct AdjustTracking {
    static void init() {}
};

struct FyberController {
    static void changeUser() {}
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
