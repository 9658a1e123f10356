#include "runtime/storage/StorageFile.h"

#include "runtime/base/Literal.h"

#include <QDir>
#include <QFileInfo>
#include <QTemporaryDir>

#include <gtest/gtest.h>
#include <sys/resource.h>
#include <csignal>

TEST(StorageFile, IsReplacedAsAWholeAndBelongsToTheOwner)
{
    const QTemporaryDir place;
    StorageFile::folder(place.filePath(u"new/folder"_s));
    const StorageFile file(u"settings"_s);
    EXPECT_TRUE(file.read().isNull());
    EXPECT_TRUE(file.write("a long first content"));
    EXPECT_TRUE(file.write("second"));
    EXPECT_EQ(file.read(), "second");
    const QFileInfo info(StorageFile::folder() + u"/settings"_s);
    EXPECT_FALSE(info.permissions() & (QFile::ReadGroup | QFile::ReadOther | QFile::WriteGroup | QFile::WriteOther));
    EXPECT_FALSE(QFileInfo(StorageFile::folder()).permissions() & (QFile::ReadGroup | QFile::ReadOther));
    file.remove();
    EXPECT_TRUE(file.read().isNull());

    // Nothing can be written where a folder has the file's name.
    QDir(StorageFile::folder()).mkdir(u"settings"_s);
    EXPECT_FALSE(file.write("third"));
    StorageFile::folder({});
}

// Here the system takes no more than a byte of a file, as on a full disk.
TEST(StorageFile, KeepsTheOldContentWhereThereIsNoRoomForTheNew)
{
    const QTemporaryDir place;
    StorageFile::folder(place.path());
    const StorageFile file(u"settings"_s);
    ASSERT_TRUE(file.write("old"));
    // Else the system would end the test at the first byte too many.
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit usual{};
    getrlimit(RLIMIT_FSIZE, &usual);
    const rlimit full{1, usual.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    const bool isWritten = file.write("new");
    setrlimit(RLIMIT_FSIZE, &usual);
    EXPECT_FALSE(isWritten);
    EXPECT_EQ(file.read(), "old");
    StorageFile::folder({});
}
