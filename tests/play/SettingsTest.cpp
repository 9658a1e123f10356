#include "play/Play.h"

#include "core/storage/Settings.h"
#include "datas/DataClub.h"
#include "elements/header/settings/GUISettingsWindow.h"
#include "storage/DataStorage.h"

namespace {

class SettingsTest : public Play {
protected:
    explicit SettingsTest(const QSize& size = {1024, 768}) : Play(size)
    {
        start();
        arrivesAt(u"login"_s);
        logIn();
    }

    // The tab sheet tells of a tap a moment later.
    void open(const QString& sTab, const QString& sPage)
    {
        if (!driver->sees(u"SETTINGS"_s))
            driver->tap(u"settings"_s);
        driver->tap(sTab);
        driver->wait(1);
        driver->tap(sPage);
        driver->wait(1);
    }
    bool sees(const QString& text) const { return driver->sees(text); }
};

class WideSettingsTest : public SettingsTest {
protected:
    WideSettingsTest() : SettingsTest({2400, 1080}) {}
};

constexpr std::pair<Literal, Literal> Pages[] = {
    {u"GAME", u"Sound"},       {u"GAME", u"Language"},  {u"GAME", u"Notifications"},       {u"GAME", u"Other"},
    {u"ACCOUNT", u"Password"}, {u"ACCOUNT", u"E-mail"}, {u"ACCOUNT", u"Ignored managers"}, {u"ACCOUNT", u"Privacy"},
    {u"ACCOUNT", u"Other"},    {u"EXPORT", u"Squad"},
};

} // namespace

TEST_F(SettingsTest, EveryPage)
{
    int n = 0;
    for (const auto& [tab, page] : Pages) {
        open(tab, page);
        shot(u"settings-"_s + QString::number(n++));
    }
}
