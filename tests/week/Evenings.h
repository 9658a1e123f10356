#pragma once

#include "gamehost/world/Days.h"
#include "play/Play.h"

// Plays the game in the evenings, and lets the phone sleep in between.
class Evenings : public Play {
protected:
    static constexpr int Hour = 3600;

    double now() const { return driver->clock.wallTime() / 1000; }
    void sleepUntil(double time)
    {
        Application::getInstance()->state(Qt::ApplicationInactive);
        driver->clock.sleep((time - now()) * 1000);
        Application::getInstance()->state(Qt::ApplicationActive);
        driver->wait(3);
    }
    void sleepUntilTomorrow(double hour = 20) { sleepUntil(days::startOf(now()) + days::Day + hour * Hour); }
    // Opens a screen, and takes the rewards of quests, which lie over it until then.
    GUIScreen* go(const QString& view, const QString& screen)
    {
        openScreen(UtilsViewScreen::getScreenClass(view, screen));
        driver->wait(2);
        while (driver->sees(u"COLLECT"_s))
            tap(u"COLLECT"_s);
        return currentScreen();
    }
};
