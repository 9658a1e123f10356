#include <QDirIterator>
#include <QFile>

#include <gtest/gtest.h>

#include <random>

// Reads the bytes in all the ways in which the client reads what comes from outside. It stands in Fuzzer.cpp, and has
// this name because the fuzzer calls it, too.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size);

namespace {

// Cuts, changes, repeats or mixes some bytes.
QByteArray mutated(QByteArray bytes, const QByteArray& other, std::mt19937& random)
{
    for (auto changes = random() % 4 + 1; changes > 0 && !bytes.isEmpty(); --changes) {
        const qsizetype place = random() % bytes.size();
        const qsizetype size = random() % 8;
        switch (random() % 5) {
        case 0:
            bytes.truncate(place);
            break;
        case 1:
            bytes[place] = char(random());
            break;
        case 2:
            bytes[place] = char(bytes[place] ^ (1 << random() % 8));
            break;
        case 3:
            bytes.insert(place, bytes.mid(random() % bytes.size(), size));
            break;
        default:
            bytes.replace(place, size, other.mid(random() % (other.size() + 1), size));
        }
    }
    return bytes;
}

} // namespace

// The fuzzer's own runs take hours; this short one, the same every time, keeps old faults from coming back.
TEST(Corpus, IsReadWithoutHarmHoweverItIsChanged)
{
    QList<QByteArray> corpus;
    QDirIterator files(qEnvironmentVariable("KQ_CORPUS"), QDir::Files, QDirIterator::Subdirectories);
    while (files.hasNext()) {
        QFile file(files.next());
        ASSERT_TRUE(file.open(QIODevice::ReadOnly));
        corpus.append(file.readAll());
    }
    ASSERT_FALSE(corpus.isEmpty());
    // Each disk lists the files in an order of its own.
    std::sort(corpus.begin(), corpus.end());

    const auto read = [](const QByteArray& bytes) {
        LLVMFuzzerTestOneInput(reinterpret_cast<const std::uint8_t*>(bytes.constData()), std::size_t(bytes.size()));
    };
    std::mt19937 random;
    for (const QByteArray& bytes : corpus) {
        read(bytes);
        for (int i = 0; i < 400; ++i)
            read(mutated(bytes, corpus[random() % corpus.size()], random));
    }
}
