#include "runtime/media/DeadlyPictures.h"

#include "runtime/base/Literal.h"
#include "runtime/base/Single.h"
#include "runtime/storage/StorageFile.h"

#include <QCryptographicHash>
#include <QDataStream>
#include <QMap>

namespace {

StorageFile markFile() { return StorageFile(u"picture-on-trial"_s); }
StorageFile listFile() { return StorageFile(u"deadly-pictures"_s); }

// Pictures are known by a digest, so that the same one is also found under another address.
QByteArray digest(const QByteArray& file) { return QCryptographicHash::hash(file, QCryptographicHash::Sha256); }

struct Known : Object {
    void constructed() override
    {
        QDataStream in(listFile().read());
        in >> runsEnded;
        endedLastRun = markFile().read();
        if (endedLastRun.isEmpty())
            return;
        ++runsEnded[endedLastRun];
        save();
        markFile().remove();
    }
    void save() const
    {
        QByteArray bytes;
        QDataStream out(&bytes, QDataStream::WriteOnly);
        out << runsEnded;
        listFile().write(bytes);
    }

    // How many runs each picture has ended since it was last read well.
    QMap<QByteArray, int> runsEnded;
    QByteArray endedLastRun;
};

} // namespace

bool DeadlyPictures::has(const QByteArray& file)
{
    const Known& known = *single<Known>();
    if (known.runsEnded.isEmpty())
        return false;
    constexpr int Enough = 2;
    const QByteArray name = digest(file);
    return name == known.endedLastRun || known.runsEnded.value(name) >= Enough;
}

void DeadlyPictures::acquit(const QByteArray& file)
{
    Known& known = *single<Known>();
    if (!known.runsEnded.isEmpty() && known.runsEnded.remove(digest(file)) > 0)
        known.save();
}

DeadlyPictures::Trial::Trial(const QByteArray& file) { markFile().writeQuickly(digest(file)); }
DeadlyPictures::Trial::~Trial() { markFile().remove(); }
