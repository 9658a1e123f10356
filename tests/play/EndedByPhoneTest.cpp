#include "core/datas/DataVect.h"
#include "core/storage/Settings.h"
#include "elements/player/GUIPlayerProfile.h"
#include "game/records/DataPlayer.h"
#include "game/rules/LineUp.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "views/games/screens/league/GUIScreenLeague.h"
#include "views/social/screens/mails/GUIScreenMails.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIScreenFormation.h"
#include "views/team/screens/player/GUIScreenPlayer.h"
#include "views/team/screens/player/GUISquadDetails.h"
#include "views/youth/screens/youthFormation/GUIScreenYouthFormation.h"
#include "views/youth/screens/youthFormation/YouthFormationEditor.h"

namespace {

// He looks something up elsewhere, and the phone ends the game without a word.
struct EndedByPhoneTest : Play {
    void lookElsewhere()
    {
        Application::getInstance()->state(Qt::ApplicationInactive);
        Application::getInstance()->state(Qt::ApplicationSuspended);
    }
    void comeBack()
    {
        Application::getInstance()->state(Qt::ApplicationActive);
        driver->wait(1);
    }
    void end()
    {
        // Nothing that a program does at its end is done.
        StorageFile::folder(_nowhere.path());
        UncaughtErrorHandler::deinit();
        driver = nullptr;
        StorageFile::folder(folder.path());
        driver = std::make_unique<Driver>(nullptr, QSize(1280, 720));
    }

private:
    const QTemporaryDir _nowhere;
};

} // namespace

TEST_F(EndedByPhoneTest, WhatHeWasTypingIsThereAgain)
{
    struct Place {
        QString sText;
        std::function<void()> open;
        std::function<void()> begin;
    };
    const Place places[] = {
        {u"Dear friend"_s,
         [&] {
             open<GUIScreenMails>(Value::record({{u"sType"_s, u"mail_write"}}));
         },
         [&] { tap(u"mailBody"_s); }},
        {u"We have won again"_s,
         [&] {
             open<GUIScreenLeague>();
             tap(u"BLOG"_s);
         },
         [&] {
             tap(u"writeRelease"_s);
             tap(u"releaseBody"_s);
         }},
        {u"Sell him soon"_s,
         [&] {
             open<GUIScreenLeague>();
             openScreen(UtilsViewScreen::getScreenClass(u"team"_s, u"player"_s),
                        DataStorage::dataVectPlayer()->getElementAt(0));
             driver->wait(2);
             as<GUIScreenPlayer>(currentScreen())
                 ->squadList()
                 ->playerProfile()
                 ->selectProfileTab(GUIUserPlayerProfile::NOTES);
             driver->wait(1);
         },
         [&] { tap(u"edit"_s); }},
        {u"I have paid twice"_s,
         [&] {
             open<GUIScreenLeague>();
             tap(u"menu_questions_answers"_s);
             tap(u"WRITE TO US"_s);
         },
         [&] { tap(u"supportMessage"_s); }},
    };
    for (const Place& place : places) {
        SCOPED_TRACE(qPrintable(place.sText));
        place.open();
        place.begin();
        driver->type(place.sText);
        lookElsewhere();
        end();
        place.open();
        EXPECT_TRUE(driver->sees(place.sText));
    }
}

// The window in which he types is still open.
TEST_F(EndedByPhoneTest, WhoComesBackGoesOnTyping)
{
    open<GUIScreenMails>(Value::record({{u"sType"_s, u"mail_write"}}));
    tap(u"mailBody"_s);
    driver->type(u"Dear "_s);
    lookElsewhere();
    comeBack();
    driver->type(u"friend"_s);
    tap(QPointF(5, 5));
    EXPECT_TRUE(driver->sees(u"Dear friend"_s));
}

TEST_F(EndedByPhoneTest, HisLineUpIsThereAgainUntilHeHasDecided)
{
    const auto at = [](int nPlace) {
        return LineUp::playerAt(as<GUIScreenFormation>(currentScreen())->editor()->lineUp(), nPlace);
    };
    const auto isUnsaved = [] { return as<GUIScreenFormation>(currentScreen())->editor()->bIsUnsaved(); };
    open<GUIScreenFormation>();
    const qint64 nKeeper = at(1), nSub = at(12);
    ASSERT_NE(nKeeper, nSub);
    driver->drag(u"place1"_s, u"place12"_s);
    // He is still in the air.
    lookElsewhere();
    end();
    open<GUIScreenFormation>();
    EXPECT_EQ(at(1), nSub);
    EXPECT_EQ(at(12), nKeeper);
    EXPECT_TRUE(isUnsaved());
    shot(u"ended-line-up"_s);

    // He does not want it.
    tap(u"Squad"_s);
    tap(u"NO"_s);
    driver->wait(2);
    lookElsewhere();
    end();
    open<GUIScreenFormation>();
    EXPECT_EQ(at(1), nKeeper);
    EXPECT_FALSE(isUnsaved());

    // Or he has saved it, and another one since.
    driver->drag(u"place1"_s, u"place12"_s);
    driver->wait(1);
    lookElsewhere();
    comeBack();
    for (int i = 0; i < 2; ++i)
        tap(u"save"_s);
    ASSERT_FALSE(isUnsaved());
    end();
    open<GUIScreenFormation>();
    EXPECT_EQ(at(1), nSub);
    EXPECT_FALSE(isUnsaved());
}

TEST_F(EndedByPhoneTest, TheYouthsLineUpIsThereAgain)
{
    const auto editor = [] { return as<GUIScreenYouthFormation>(currentScreen())->editor(); };
    open<GUIScreenYouthFormation>();
    driver->wait(1);
    const qint64 nType = editor()->lineUp().get(u"youth_formation_type_id"_s).toUInt();
    const auto other = std::ranges::find_if(editor()->types(), [&](const auto& type) { return type->id() != nType; });
    const qint64 nOther = (*other)->id();
    editor()->choose(**other);
    lookElsewhere();
    end();
    open<GUIScreenYouthFormation>();
    driver->wait(1);
    EXPECT_EQ(editor()->lineUp().get(u"youth_formation_type_id"_s).toUInt(), nOther);
    EXPECT_TRUE(editor()->bIsUnsaved());
}

// It was on its way, and has not arrived.
TEST_F(EndedByPhoneTest, ASettingIsSentAgainUnlessHeHasChangedItElsewhere)
{
    const QString sCall = u"setElement preferences"_s;
    for (const bool bChangedElsewhere : {false, true}) {
        open<GUIScreenMails>();
        host.fail(GameHost::Fault::Silence, sCall);
        const bool bWas = Settings::SOUND_TICKER_ON();
        Settings::SOUND_TICKER_ON(!bWas);
        driver->wait(1);
        lookElsewhere();
        end();
        host.fail(GameHost::Fault::None, sCall);
        const int nBefore = host.count(sCall);
        if (bChangedElsewhere)
            for (Value row : host.rows().table(u"preferences"_s))
                if (row[u"key"_s].toText() == GUI_Enum_Settings::SOUND_TICKER_ON)
                    row.set(u"value"_s, 7);
        open<GUIScreenMails>();
        driver->wait(2);
        if (bChangedElsewhere)
            EXPECT_EQ(Settings::getInstance()->getValue(GUI_Enum_Settings::SOUND_TICKER_ON).toInt(), 7);
        else
            EXPECT_EQ(Settings::SOUND_TICKER_ON(), !bWas);
        EXPECT_EQ(host.count(sCall) > nBefore, !bChangedElsewhere);
        end();
    }
}
