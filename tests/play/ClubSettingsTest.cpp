#include "controls/GUIColorPicker.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/GUISpinner.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/text/GUIText.h"
#include "datas/DataClub.h"
#include "elements/clubSettings/GUIClubName.h"
#include "elements/clubSettings/GUIDesignList.h"
#include "elements/clubSettings/GUIShirtDesigner.h"
#include "elements/clubSettings/GUIWindowClubSettings.h"
#include "elements/clubSettings/GUIWindowShirt.h"
#include "play/Play.h"
#include "runtime/window/Device.h"
#include "storage/DataStorage.h"

#include <QApplication>
#include <QFileDialog>

namespace {

class ClubSettingsTest : public Play {
protected:
    explicit ClubSettingsTest(const QSize& size = {1024, 768}) : Play(size)
    {
        start();
        arrivesAt(u"login"_s);
        logIn();
        driver->wait(1);
    }
    void openClub(const QString& sTab = {})
    {
        make<GUIWindowClubSettings>();
        driver->wait(1);
        if (!sTab.isEmpty())
            tap(sTab);
    }
    void openShirts()
    {
        make<GUIWindowShirt>();
        driver->wait(1);
    }
    template <class Window>
    bool isOpen() const
    {
        return !parts<Window>().empty();
    }
    void tap(const Driver::Spot& spot)
    {
        driver->tap(spot);
        driver->wait(1);
    }
    static const Data_club& club() { return *DataStorage::dataClub(); }
    // What the last call of that name has sent.
    Value sent(const QString& sCall) const
    {
        for (auto request = host.requests().rbegin(); request != host.requests().rend(); ++request) {
            if (request->name == sCall)
                return request->arguments.last();
        }
        return {};
    }
};

class LargeClubSettingsTest : public ClubSettingsTest {
protected:
    LargeClubSettingsTest() : ClubSettingsTest({2400, 1080}) {}
};

void lookAtAll(const std::function<void(const QString&)>& shot, const std::function<void(const QString&)>& tap,
               const std::function<void(const QString&)>& open)
{
    open(u"club"_s);
    shot(u"club-settings-name"_s);
    tap(u"LOGO"_s);
    shot(u"club-settings-logo"_s);
    tap(u"Your picture"_s);
    shot(u"club-settings-upload"_s);
    tap(u"COLOURS"_s);
    shot(u"club-settings-colours"_s);
    tap(u"CLOSE"_s);
    open(u"shirts"_s);
    shot(u"shirts-design"_s);
    tap(u"COLOUR 2"_s);
    shot(u"shirts-colour"_s);
}

TEST_F(LargeClubSettingsTest, Looks)
{
    lookAtAll([this](const QString& s) { shot(s + u"-2400"_s); }, [this](const QString& s) { tap(s); },
              [this](const QString& s) { s == u"club" ? openClub() : openShirts(); });
}

TEST_F(ClubSettingsTest, Looks)
{
    lookAtAll([this](const QString& s) { shot(s); }, [this](const QString& s) { tap(s); },
              [this](const QString& s) { s == u"club" ? openClub() : openShirts(); });
}

} // namespace
