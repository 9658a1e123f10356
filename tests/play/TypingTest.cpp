#include "core/manager/PopupManager.h"
#include "frame/loginReward/GUIWindowDailyLoginReward.h"
#include "play/EndedByPhone.h"

#include <QApplication>

namespace {

struct TypingTest : EndedByPhone {
    // Whether the phone's own field is seen, which lies above all that the game draws.
    static bool bIsFieldShown()
    {
        return std::ranges::any_of(QApplication::allWidgets(), [](const QWidget* widget) {
            return widget->objectName() == u"nativeTextField" && widget->isVisible();
        });
    }
    void closeAndOpenServer()
    {
        host.fail(GameHost::Fault::Maintenance);
        ASSERT_TRUE(driver->waitFor([] { return game().bInMaintenance(); }, 60));
        driver->wait(0.1);
        EXPECT_FALSE(bIsFieldShown());
        host.fail(GameHost::Fault::None);
        ASSERT_TRUE(driver->waitFor([] { return !game().bInMaintenance(); }, 90));
    }
    // Shows a window, and closes it when the player has seen it.
    template <class Window>
    void show(const Ref<Window>& window)
    {
        driver->wait(0.1);
        EXPECT_FALSE(bIsFieldShown());
        window->close();
    }
};

} // namespace

// In these tests the phone's keyboard still holds back the last word.

TEST_F(TypingTest, WhatComesAboveTheTypingEndsItAndNoLetterIsLost)
{
    const std::pair<QString, std::function<void()>> ends[] = {
        {u"question"_s, [this] { show(PopupManager::showDecisionPopup(u"Do you want to go on?"_s)); }},
        {u"reward at midnight"_s, [this] { show(make<GUIWindowDailyLoginReward>()); }},
        {u"maintenance"_s, [this] { closeAndOpenServer(); }},
        {u"screen built anew"_s, [] { game().rebuild(u"screen"_s); }},
        {u"game built anew"_s, [] { game().rebuild(u"all"_s); }},
    };
    const Paper& mail = papers.front();
    mail.open();
    QString sText;
    for (const auto& [sEnd, end] : ends) {
        SCOPED_TRACE(qPrintable(sEnd));
        mail.begin();
        driver->type(u" ok"_s);
        sText = (sText + u" ok"_s).trimmed();
        EXPECT_TRUE(bIsFieldShown());
        end();
        driver->wait(1);
        EXPECT_FALSE(bIsFieldShown());
        EXPECT_TRUE(driver->sees(sText));
    }
}

TEST_F(TypingTest, AnEndedSessionLeavesADraftOfAllThatWasTyped)
{
    for (const Paper& paper : papers) {
        SCOPED_TRACE(qPrintable(paper.sName));
        paper.open();
        paper.begin();
        driver->type(u"Dear "_s + paper.sName);
        game().logout();
        ASSERT_TRUE(logIn());
        paper.open();
        EXPECT_TRUE(driver->sees(u"Dear "_s + paper.sName));
    }
}
