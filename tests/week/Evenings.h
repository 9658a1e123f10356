#pragma once

#include "gamehost/world/Days.h"
#include "play/Play.h"

// Plays in the evening and puts the phone away.
class Evenings : public Play {
protected:
    static constexpr int Hour = 3600;

    double now() const { return driver->clock.wallTime() / 1000; }
    void sleepUntil(double time)
    {
        Application::getInstance()->state(Qt::ApplicationInactive);
        driver->clock.beBusy((time - now()) * 1000);
        Application::getInstance()->state(Qt::ApplicationActive);
        driver->wait(3);
    }
    void sleepUntilTomorrow(double hour = 20) { sleepUntil(days::startOf(now()) + days::Day + hour * Hour); }
    // Rewards of quests lie over the screen until they are taken.
    GUIScreen* go(const QString& view, const QString& screen)
    {
        openScreen(UtilsViewScreen::getScreenClass(view, screen));
        driver->wait(2);
        while (driver->sees(u"COLLECT"_s))
            tap(u"COLLECT"_s);
        return currentScreen();
    }
};
