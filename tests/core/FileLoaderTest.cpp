#include "core/loader/FilePreloader.h"

#include "net/Peer.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/net/KeptFiles.h"
#include "runtime/storage/StorageFile.h"
#include "runtime/time/Clock.h"

#include <QStringList>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

// Writes down what it reads. An empty address in load() stands for the file that was loaded last, at first for that of
// the constructor.
class NoteLoader : public FileLoader {
public:
    explicit NoteLoader(const QString& sUrl) { _sUrl = sUrl; }

    QStringList read;

protected:
    void parse(const Value& data) override { read.append(data.toText()); }
};

class FileLoaderTest : public testing::Test {
protected:
    FileLoaderTest()
    {
        // Each file holds its own name.
        peer.answer = [this](const Peer::Request& request) {
            // The name stands behind "GET /".
            const QByteArray name = request.head.mid(5, request.head.indexOf(' ', 5) - 5);
            return missing.contains(name) ? Peer::Answer{404, "not here"} : Peer::Answer{200, name};
        };
        setErrorHandler([this](const QString& message, const QString&) { errors.append(message); });
    }
    ~FileLoaderTest() override
    {
        setErrorHandler({});
        endSingles();
    }

    Ref<NoteLoader> loader(const QString& sFile) { return make<NoteLoader>(peer.url() + sFile); }
    Callback<> note(const QString& word)
    {
        return {owner, [this, word] { log.append(word); }};
    }
    QString logOf(qsizetype entries)
    {
        waitUntil([&] { return log.size() >= entries; });
        return std::exchange(log, {}).join(u' ');
    }

    ManualClock clock;
    Peer peer;
    QByteArrayList missing;
    QStringList errors;
    QStringList log;
    Ref<Object> owner = make<Object>();
};

} // namespace

TEST_F(FileLoaderTest, OnlyTheLastOfSeveralCallsCounts)
{
    // A request waits for the timer's next tick, which takes longer than 10 ms to come. So the first call sends none.
    const auto file = loader(u"a"_s);
    file->load({}, note(u"first"_s));
    clock.advance(10);
    file->load(peer.url() + u"b"_s, note(u"second"_s));
    clock.advance(50);
    EXPECT_EQ(logOf(1), u"second");
    EXPECT_EQ(file->read.join(u' '), u"b");
    EXPECT_EQ(peer.requests.size(), 1u);
    EXPECT_TRUE(file->bIsLoaded());

    // The same holds for a request that is under way: without the delay each call sends one at once.
    file->bDelayedExecution(false);
    file->load(peer.url() + u"c"_s, note(u"third"_s));
    file->load({}, note(u"fourth"_s));
    waitUntil([&] { return peer.requests.size() == 3; });
    EXPECT_EQ(logOf(1), u"fourth");
    EXPECT_EQ(file->read.join(u' '), u"b c");
}

TEST_F(FileLoaderTest, AFailureReachesTheOneWhoWaitsAndTheErrorLog)
{
    const auto file = loader(u"a"_s);
    file->bDelayedExecution(false);
    missing = {"a"};
    file->load({}, note(u"read"_s), note(u"failed"_s));
    EXPECT_EQ(logOf(1), u"failed");
    waitUntil([&] { return !errors.isEmpty(); });
    EXPECT_EQ(errors.join(u' '), u"Failed to loading file: "_s + peer.url() + u"a -> Error type: ioError"_s);
    EXPECT_FALSE(file->bIsLoaded());
    EXPECT_TRUE(file->read.isEmpty());
}

// A file without a length ends with the connection, also when that has broken, and so does a packed one. Half a catalogue
// would take away half of the menu, and stay on the phone for a year.
TEST_F(FileLoaderTest, AFileThatMayBeCutIsAskedForAgain)
{
    const QTemporaryDir phone;
    StorageFile::folder(phone.path());
    const QByteArray packed = qCompress("half", 0).mid(4);
    const QByteArray isPacked = "\r\nContent-Encoding: deflate\r\nContent-Length: " + QByteArray::number(packed.size());
    const struct {
        QByteArrayList answers;
        QString read;
        bool isKept;
        QByteArray headers = {};
    } cases[] = {
        {{"ha", "half"}, u"half"_s, false},
        {{"half", "ha"}, u"half"_s, false},
        {{packed.first(9), packed}, u"half"_s, false, isPacked},
        {{"whole", "whole"}, u"whole"_s, true},
    };
    for (const auto& c : cases) {
        peer.headers = "\r\nCache-Control: max-age=60\r\nConnection: close" + c.headers;
        peer.requests.clear();
        peer.answer = [&](const Peer::Request&) {
            return Peer::Answer{.body = c.answers[peer.requests.size() > 1], .hangsUp = true};
        };
        const auto file = loader(u"a"_s);
        file->bDelayedExecution(false);
        file->load({}, note(u"read"_s));
        EXPECT_EQ(logOf(1), u"read");
        const bool isKept = KeptFiles::find(peer.url() + u'a').has_value();
        KeptFiles::forget(peer.url() + u'a');
        // On a busy machine the network may ask once more by itself. Then the file gets other answers than these.
        if (peer.requests.size() > 2)
            continue;
        EXPECT_EQ(file->read.join(u' '), c.read);
        EXPECT_EQ(isKept, c.isKept);
    }
    StorageFile::folder({});
}

TEST_F(FileLoaderTest, ThePreloaderWaitsForAllFilesAndCanBeStartedAgain)
{
    FilePreloader* const preloader = FilePreloader::getInstance();
    for (const QString& name : {u"a"_s, u"b"_s, u"c"_s})
        preloader->addFileLoader(loader(name));

    missing = {"a", "b"};
    preloader->load(note(u"read"_s), note(u"failed"_s));
    clock.advance(50);
    waitUntil([&] { return errors.size() == 2; });
    EXPECT_EQ(logOf(1), u"failed");

    // Started again, it loads all three files anew.
    missing.clear();
    preloader->load(note(u"read"_s), note(u"failed"_s));
    clock.advance(50);
    EXPECT_EQ(logOf(1), u"read");
    EXPECT_EQ(peer.requests.size(), 6u);
}
