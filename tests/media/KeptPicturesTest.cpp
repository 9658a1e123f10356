#include "runtime/media/DeadlyPictures.h"
#include "runtime/media/PictureLoader.h"

#include "net/Peer.h"
#include "runtime/base/Single.h"
#include "runtime/net/KeptFiles.h"
#include "runtime/storage/StorageFile.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

// A phone that keeps what it loads, and a server that allows it.
class KeptPicturesTest : public testing::Test {
protected:
    KeptPicturesTest()
    {
        StorageFile::folder(phone.path());
        peer.headers = "\r\nCache-Control: max-age=60";
        peer.answer = [this](const Peer::Request&) { return Peer::Answer{.body = file}; };
    }
    ~KeptPicturesTest() override
    {
        endSingles();
        StorageFile::folder({});
    }

    // Returns whether the picture is shown.
    bool isLoaded()
    {
        std::optional<bool> isShown;
        const auto owner = make<Object>();
        const auto loader = make<PictureLoader>();
        loader->load(peer.url(), {owner.get(), [&](Node*) { isShown = true; }},
                     {owner.get(), [&](const QString&) { isShown = false; }});
        waitUntil([&] { return isShown.has_value(); });
        return isShown.value();
    }
    // Ends the client while it decodes the file, so that the trial never ends.
    void crash()
    {
        EXPECT_FALSE(DeadlyPictures::has(file));
        alignas(DeadlyPictures::Trial) char place[sizeof(DeadlyPictures::Trial)];
        new (place) DeadlyPictures::Trial(file);
        endSingles();
    }

    const QTemporaryDir phone;
    Peer peer;
    QByteArray file;
};

} // namespace

TEST_F(KeptPicturesTest, AreThoseThatCanBeShown)
{
    for (const auto& [content, isPicture] :
         {std::pair(QByteArray("<html/>"), false), {"<svg width='7' height='5'/>", true}}) {
        file = content;
        EXPECT_EQ(isLoaded(), isPicture);
        EXPECT_EQ(KeptFiles::find(peer.url()).has_value(), isPicture);
    }
}

// Many servers pack drawings.
TEST_F(KeptPicturesTest, MayComePacked)
{
    peer.headers += "\r\nContent-Encoding: deflate";
    file = qCompress("<svg width='7' height='5'/>").mid(4);
    EXPECT_TRUE(isLoaded());
    EXPECT_TRUE(KeptFiles::find(peer.url()));
}

// A picture on the phone must not end one start after the other.
TEST_F(KeptPicturesTest, AreLeftOutAfterTheyHaveEndedTheClient)
{
    file = "<svg width='70' height='5'/>";
    EXPECT_TRUE(isLoaded());
    crash();
    EXPECT_FALSE(isLoaded());
    EXPECT_FALSE(KeptFiles::find(peer.url()));
    // The phone may have ended the client just then, so the next start tries the picture again.
    endSingles();
    EXPECT_TRUE(isLoaded());
    // Two ends without a good one between them are the picture's fault.
    crash();
    EXPECT_FALSE(isLoaded());
    endSingles();
    crash();
    for (int run = 0; run < 3; ++run) {
        EXPECT_FALSE(isLoaded());
        endSingles();
    }
}
