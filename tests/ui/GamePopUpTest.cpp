#include "core/config/Config.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/Controller.h"
#include "core/ui/GUIUtils.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/GUICheckBox.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/util/GLocale.h"
#include "elements/registration/GUIPopUpRename.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "game/calls/InfringementController.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataNews.h"
#include "game/stores/DataStorage.h"
#include "gamehost/GameHost.h"
#include "look/controls/GameLook.h"
#include "look/popups/GUIMultiInfringementPopUp.h"
#include "look/popups/GameErrorPopups.h"
#include "runtime/storage/SecretStore.h"
#include "runtime/storage/StorageFile.h"
#include "runtime/value/Json.h"
#include "ui/Gallery.h"

#include <QCoreApplication>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onClosed() { ++nClosed; }
    void onClick(const ElementMouseEvent& event)
    {
        ++nClicks;
        element = event.element();
        sName = popup->inputManagerName()->getInput();
    }

    int nClosed = 0;
    int nClicks = 0;
    Ref<GUIElement> element;
    Ref<GUIPopUpRename> popup;
    QString sName;
};

class GamePopUpTest : public testing::Test {
protected:
    GamePopUpTest()
    {
        StorageFile::folder(folder.path());
        initGameLook();
        const QString sTexts = qEnvironmentVariable("KQ_BIN", QCoreApplication::applicationDirPath());
        for (const QString& file : {u"popups"_s, u"start"_s, u"rules"_s}) {
            const Value texts = readJsonFile(sTexts + u"/gamehost.files/texts/"_s + file + u".json"_s);
            for (const QString& sKey : texts.keys())
                GLocale::setLangString(sKey, texts[sKey].toText());
        }
    }
    ~GamePopUpTest() override { StorageFile::folder({}); }

    const QTemporaryDir folder;
    MemorySecretStore secrets;
    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(GamePopUpTest, ALostConnectionIsTriedAgain)
{
    const auto popups = make<GameErrorPopups>();
    const Callback<> closed(owner.get(), &Owner::onClosed);
    popups->showNoInternet(closed);
    // The popup, its window and the veil behind them.
    ASSERT_EQ(Controller::spPopup()->numChildren(), 3);
    gallery.driver.wait(0.5);
    gallery.driver.shot(u"no-internet"_s);
    gallery.driver.tap(u"AGAIN"_s);
    EXPECT_EQ(Controller::spPopup()->numChildren(), 0);
    // The next try waits a moment, or else the player would not see that anything was tried.
    gallery.driver.wait(1);
    EXPECT_EQ(owner->nClosed, 1);

    // The popup speaks the language that the player has chosen, though no language file is there.
    Settings::CCODE(u"de_DE"_s);
    popups->showNoInternet(closed);
    EXPECT_FALSE(gallery.driver.sees(u"AGAIN"_s));
    gallery.driver.shot(u"no-internet-german"_s);
}

TEST_F(GamePopUpTest, TheOwnerReadsTheNewNameBeforeThePopupEnds)
{
    const auto account = make<Data_account>();
    account->alias = u"Robin"_s;
    DataStorage::getInstance()->setAccount(account);
    DataStorage::getInstance()->setConfigGeneral(make<Data_v_config_general>());
    const auto popup = make<GUIPopUpRename>();
    popup->styleGUIWindow()->bDrawCloseButton = false;
    popup->styleGUIWindow()->bIsModal = true;
    popup->setSize(440, 330);
    popup->setLocaTitle(u"label_illegal_caps"_s);
    popup->addEventListener(ElementMouseEvent::CLICK_EVENT, {owner.get(), &Owner::onClick});
    owner->popup = popup;
    popup->inputManagerName()->setInput(u"Robin Hood"_s);
    gallery.driver.wait(0.5);
    gallery.driver.shot(u"rename"_s);

    const Ref<GUIElement> button = popup->btnOk();
    gallery.driver.tap(button);
    EXPECT_EQ(owner->nClicks, 1);
    EXPECT_EQ(owner->element, button);
    EXPECT_EQ(owner->sName, u"Robin Hood"_s);
    EXPECT_TRUE(popup->bIsDestroyed());
}

TEST_F(GamePopUpTest, AReportIsSentOnceAndMayFail)
{
    const auto popups = make<GameErrorPopups>();
    GameHost host;
    host.gateway().openToGuests(u"processData asperse"_s);
    Config::init(host.address(), u"hash"_s);
    DataStorage::getInstance()->setAccount(make<Data_account>());
    const auto mail = make<Data_private_message>();
    mail->id(12);
    const auto popup = make<GUIMultiInfringementPopUp>();
    popup->setData(mail);
    gallery.driver.shot(u"report-typing"_s);
    gallery.driver.type(u"He insults me."_s);
    // A tap beside the large input field closes it.
    gallery.driver.tap(QPointF(1000, 700));
    EXPECT_FALSE(popup->btnYes()->bEnabled()) << "no reason is ticked yet";
    gallery.driver.tap(u"Manager name"_s);
    gallery.driver.tap(u"Club name"_s);
    // The second tap takes the tick back.
    gallery.driver.tap(u"Logo"_s);
    gallery.driver.tap(u"Logo"_s);
    gallery.driver.wait(0.5);
    gallery.driver.shot(u"report"_s);

    host.fail(GameHost::Fault::Refusal, u"processData asperse"_s);
    Ref<Node> box = gallery.driver.find(u"Message"_s);
    while (!as<GUICheckBox>(box))
        box = box->parent();
    // The click is dispatched here and not tapped, so that the answer can't come before the next lines.
    const Ref<GUIButton> btnReport = popup->btnYes();
    btnReport->dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, btnReport));
    EXPECT_FALSE(popup->btnNo()->bEnabled());
    EXPECT_FALSE(popup->btnClose()->bEnabled());
    // While the report is on its way, one more reason does not bring the button back.
    constexpr bool Dispatch = true;
    as<GUICheckBox>(box)->select(true, Dispatch);
    EXPECT_FALSE(btnReport->bEnabled());
    EXPECT_TRUE(gallery.driver.waitFor([&] { return popup->btnNo()->bEnabled(); }));
    EXPECT_TRUE(btnReport->bEnabled());

    // The player reads why the report was refused, and can send it again.
    gallery.driver.tap(u"OK"_s);
    host.fail(GameHost::Fault::None, u"processData asperse"_s);
    // Takes back the tick at the message.
    gallery.driver.tap(u"Message"_s);
    gallery.driver.tap(btnReport);
    EXPECT_TRUE(gallery.driver.sees(u"Thank you!"_s));
    EXPECT_EQ(host.count(u"processData asperse"_s), 2);
    const Value report = host.requests().last().arguments.last();
    EXPECT_EQ(report[u"type"_s].toText(), u"private_message"_s);
    EXPECT_EQ(report[u"id"_s].toInt(), 12);
    EXPECT_EQ(report[u"text"_s].toText(), u"He insults me."_s);
    // Only the two names are left: the ticks at the logo and the message were taken back.
    EXPECT_EQ(report[u"reasons"_s].values().size(), 2);
    EXPECT_EQ(report[u"reasons"_s].values().value(0).toText(), u"manager"_s);
    gallery.driver.wait(0.5);
    gallery.driver.shot(u"reported"_s);
    gallery.driver.tap(popup->btnYes());
    EXPECT_TRUE(popup->bIsDestroyed());
    EXPECT_EQ(host.count(u"processData asperse"_s), 2);
}
