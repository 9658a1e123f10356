#include "runtime/media/Artwork.h"
#include "runtime/media/Movie.h"
#include "runtime/media/SvgReader.h"

#include <gtest/gtest.h>

#include <ctime>

// Logos and faces come from other players. A few letters must not hold up the client, neither to read them nor to paint
// what they say.
TEST(SvgReader, ReadsAndPaintsInABoundedTime)
{
    const auto inSvg = [](const QByteArray& content) { return "<svg width='100' height='100'>" + content + "</svg>"; };
    // Names the thing that costs much, and uses it often.
    const auto usedOften = [&](const QByteArray& content) {
        return inSvg("<defs>" + content + "</defs>" + QByteArray("<use href='#a'/>").repeated(1500));
    };
    const auto gradient = [&](const QByteArray& attributes, const QByteArray& stops) {
        return inSvg("<linearGradient id='a'" + attributes + ">" + stops + "</linearGradient>" +
                     QByteArray("<rect width='1' height='1' fill='url(#a)'/>").repeated(1500));
    };
    const QByteArray longTransform = "='" + QByteArray("scale(1)").repeated(10'000) + "'";
    const QByteArray longDashes = " stroke='red' stroke-dasharray='" + QByteArray("9999 ").repeated(10'000) + "'";
    const QByteArray clip =
        "<clipPath id='c'><path d='M0 0" + QByteArray("l99 97l-98 1l0-97").repeated(10) + "'/></clipPath>";
    QByteArray attributes;
    for (int i = 0; i < 10'000; ++i)
        attributes += " a" + QByteArray::number(i) + "='1'";

    const struct {
        const char* name;
        QByteArray file;
        bool isShown;
    } cases[] = {
        {"small boxes", inSvg(QByteArray("<rect width='1' height='1'/>").repeated(1500)), true},
        {"a dashed ring", inSvg("<circle cx='50' cy='50' r='40' stroke='red' stroke-width='9' stroke-dasharray='2'/>"),
         true},
        {"a wide line of small dashes",
         inSvg(clip + "<circle clip-path='url(#c)' r='900' stroke='red' stroke-width='9000' stroke-dasharray='1'/>"),
         false},
        {"a line that crosses the picture often",
         inSvg("<path d='M0 0" + QByteArray("l3 99l-2-99").repeated(5000) + "'/>"), false},
        {"ragged shapes with a shading",
         inSvg("<linearGradient id='a'><stop/><stop/></linearGradient>" +
               ("<path fill='url(#a)' d='M0 0" + QByteArray("l3 99l-2-99").repeated(40) + "'/>").repeated(16)),
         true},
        {"a ragged clip path", inSvg(clip + QByteArray("<path clip-path='url(#c)' d='M0 0h1v1z'/>").repeated(1000)),
         false},
        {"letters without an outline",
         usedOften("<text id='a'>" + QByteArray("\xE2\x80\x8B").repeated(1000) + "</text>"), false},
        {"a long transform", usedOften("<rect id='a' width='1' height='1' transform" + longTransform + "/>"), false},
        {"many dashes", usedOften("<path id='a' d='M0 0h9'" + longDashes + "/>"), false},
        {"many dashes for all",
         inSvg("<g" + longDashes + ">" + QByteArray("<path d='M0 0h9'/>").repeated(1500) + "</g>"), false},
        {"a gradient's long transform", gradient(" gradientTransform" + longTransform, "<stop/><stop/>"), false},
        {"a gradient's many attributes", gradient(attributes, "<stop/><stop/>"), false},
        {"a gradient's many colours", gradient({}, QByteArray("<stop/>").repeated(10'000)), false},
    };
    for (const auto& c : cases) {
        // Counts only while this program runs, whatever else the machine has to do.
        const std::clock_t begin = std::clock();
        const auto artwork = readSvg(c.file);
        if (artwork)
            Movie::tryOut(*artwork);
        EXPECT_EQ(bool(artwork), c.isShown) << c.name;
        // Each of them took many seconds.
        EXPECT_LT(std::clock() - begin, 2 * CLOCKS_PER_SEC) << c.name;
    }
}
