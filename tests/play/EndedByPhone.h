#pragma once

#include "core/datas/DataVect.h"
#include "elements/player/GUIPlayerProfile.h"
#include "game/stores/DataStorage.h"
#include "play/Play.h"
#include "views/games/screens/league/GUIScreenLeague.h"
#include "views/social/screens/mails/GUIScreenMails.h"
#include "views/team/screens/player/GUIScreenPlayer.h"
#include "views/team/screens/player/GUISquadDetails.h"
#include "views/team/screens/training/GUIScreenTraining.h"

// A phone that ends the game while the player looks elsewhere, without a word.
struct EndedByPhone : Play {
    // A place where the player writes something that he sends later.
    struct Paper {
        QString sName;
        // Leads to the place.
        std::function<void()> open;
        // Taps into its text, so that the player can type.
        std::function<void()> begin;
    };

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
    // Ends the game as the phone does. It starts anew with the next screen that is opened.
    void end()
    {
        // The phone gives a program no time to store anything at its end. What this one still does goes nowhere.
        StorageFile::folder(_nowhere.path());
        // The handler belongs to the client that ends here.
        UncaughtErrorHandler::deinit();
        driver = nullptr;
        StorageFile::folder(folder.path());
        driver = std::make_unique<Driver>(nullptr, QSize(1280, 720));
    }

    const std::vector<Paper> papers = {
        {u"mail"_s, [this] { openMail(); }, [this] { tap(u"mailBody"_s); }},
        {u"press release"_s, [this] { openReleases(); }, [this] { beginRelease(); }},
        {u"note"_s, [this] { openNotes(); }, [this] { tap(u"edit"_s); }},
        {u"letter to the support"_s, [this] { openSupport(); }, [this] { tap(u"supportMessage"_s); }},
    };

private:
    void openMail() { open<GUIScreenMails>(Value::record({{u"sType"_s, u"mail_write"}})); }
    void openReleases()
    {
        open<GUIScreenLeague>();
        tap(u"BLOG"_s);
    }
    void beginRelease()
    {
        tap(u"writeRelease"_s);
        tap(u"releaseBody"_s);
    }
    // Opens the notes about the first footballer.
    void openNotes()
    {
        // Starts the game first: before that the client knows no footballers.
        open<GUIScreenLeague>();
        openScreen(UtilsViewScreen::getScreenClass(u"team"_s, u"player"_s),
                   DataStorage::dataVectPlayer()->getElementAt(0));
        driver->wait(2);
        GUISquadDetails* const squad = as<GUIScreenPlayer>(currentScreen())->squadList();
        squad->playerProfile()->selectProfileTab(GUIUserPlayerProfile::NOTES);
        driver->wait(1);
    }
    void openSupport()
    {
        // A screen on which the player writes nothing: it stays in view behind the window.
        open<GUIScreenTraining>();
        tap(u"menu_questions_answers"_s);
        tap(u"WRITE TO US"_s);
    }

    const QTemporaryDir _nowhere;
};
