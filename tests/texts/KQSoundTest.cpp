#include "core/util/KQSound.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/storage/Settings.h"
#include "runtime/base/Single.h"

#include <QCoreApplication>
#include <QStringList>

#include <gtest/gtest.h>

namespace {

// Sounds that do not exist complain when they are read: that is how a test hears them.
QStringList complaints;

void listen(QtMsgType, const QMessageLogContext&, const QString& message)
{
    if (message.startsWith(u"SoundError"))
        complaints += message;
}

qsizetype read(const QString& sSoundId, bool bIsTickerSound = false)
{
    complaints.clear();
    KQSound::getInstance()->play(sSoundId, bIsTickerSound);
    for (int turn = 0; turn < 5; ++turn)
        QCoreApplication::processEvents();
    return complaints.size();
}

struct KQSoundTest : testing::Test {
    KQSoundTest()
    {
        previous = qInstallMessageHandler(listen);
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
    EXPECT_EQ(read(u"sounds/a.mp3"_s), 0) << "the game is still starting";
    KQSound::getInstance()->bPreloadingCompleted(true);
    Settings::SOUND_GENERAL_ON(false);
    EXPECT_EQ(read(u"sounds/a.mp3"_s), 0);
    Settings::SOUND_GENERAL_ON(true);
    EXPECT_EQ(read(u"sounds/a.mp3"_s), 1);
    EXPECT_EQ(read(u"sounds/a.mp3"_s), 0);

    Settings::SOUND_TICKER_ON(false);
    EXPECT_EQ(read(u"sounds/goal.mp3"_s, true), 0);
    EXPECT_EQ(read(u"sounds/click.mp3"_s), 1);
    Settings::SOUND_TICKER_ON(true);
    EXPECT_EQ(read(u"sounds/goal.mp3"_s, true), 1);
    EXPECT_EQ(read(u"sounds/sfx_klik1.mp3"_s), 0) << "the package has this one";
}

} // namespace
