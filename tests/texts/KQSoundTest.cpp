#include "core/util/KQSound.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/storage/Settings.h"
#include "runtime/base/Single.h"
#include "runtime/window/Application.h"

#include <QCoreApplication>
#include <QStringList>

#include <gtest/gtest.h>

namespace {

// The client's warnings about sound files that can't be read. The tests ask for files that don't exist, and know by
// these warnings which ones the client has tried to read.
QStringList complaints;

void listen(QtMsgType, const QMessageLogContext&, const QString& message)
{
    if (message.startsWith(u"SoundError"))
        complaints += message;
}

// Plays a sound, and returns how many warnings come of it: 1 if the client has tried to read the file.
qsizetype readsByPlaying(const QString& sSoundId, bool bIsTickerSound = false)
{
    complaints.clear();
    KQSound::getInstance()->play(sSoundId, bIsTickerSound);
    // The warning comes a few turns later.
    for (int turn = 0; turn < 5; ++turn)
        QCoreApplication::processEvents();
    return complaints.size();
}

struct KQSoundTest : testing::Test {
    KQSoundTest()
    {
        previous = qInstallMessageHandler(listen);
        // Without rows from the server all settings have their defaults.
        Settings::getInstance()->setData(make<DataVect>());
    }
    ~KQSoundTest() override
    {
        endSingles();
        qInstallMessageHandler(previous);
    }

    QtMessageHandler previous;
};

TEST_F(KQSoundTest, ReadsOnlyWhatMayBeHeardAndOnlyOnce)
{
    EXPECT_EQ(readsByPlaying(u"sounds/a.mp3"_s), 0) << "the game is still starting";
    KQSound::getInstance()->bPreloadingCompleted(true);
    Settings::SOUND_GENERAL_ON(false);
    EXPECT_EQ(readsByPlaying(u"sounds/a.mp3"_s), 0);
    Settings::SOUND_GENERAL_ON(true);
    EXPECT_EQ(readsByPlaying(u"sounds/a.mp3"_s), 1);
    EXPECT_EQ(readsByPlaying(u"sounds/a.mp3"_s), 0);

    constexpr bool TickerSound = true;
    Settings::SOUND_TICKER_ON(false);
    EXPECT_EQ(readsByPlaying(u"sounds/goal.mp3"_s, TickerSound), 0);
    EXPECT_EQ(readsByPlaying(u"sounds/click.mp3"_s), 1);
    Settings::SOUND_TICKER_ON(true);
    EXPECT_EQ(readsByPlaying(u"sounds/goal.mp3"_s, TickerSound), 1);
    EXPECT_EQ(readsByPlaying(u"sounds/sfx_klik1.mp3"_s), 0) << "the package has this one";

    Application::getInstance()->state(Qt::ApplicationSuspended);
    EXPECT_EQ(readsByPlaying(u"sounds/b.mp3"_s), 0) << "the player has gone home";
    Application::getInstance()->state(Qt::ApplicationActive);
    EXPECT_EQ(readsByPlaying(u"sounds/b.mp3"_s), 1);
}

} // namespace
