#include "core/util/MathUtils.h"
#include "core/util/path/PathSpline.h"
#include "runtime/base/Error.h"

#include <gtest/gtest.h>

namespace {

TEST(MathUtilsTest, DirectionsTurnClockwiseFromTheRight)
{
    // To the right is a full turn, not 0.
    const std::pair<QPointF, double> cases[] = {{{1, 0}, 360},   {{1, 1}, 45},   {{0, 1}, 90},  {{-1, 0}, 180},
                                                {{-1, -1}, 225}, {{0, -1}, 270}, {{1, -1}, 315}};
    for (const auto& [to, degrees] : cases)
        EXPECT_DOUBLE_EQ(MathUtils::getRotationInDeg({}, to), degrees);
    EXPECT_TRUE(std::isnan(MathUtils::getRotationInDeg({2, 2}, {2, 2})));
}

TEST(MathUtilsTest, RoundsHalvesUpwards)
{
    EXPECT_EQ(MathUtils::round(2.5), 3);
    EXPECT_EQ(MathUtils::round(-2.5), -2);
    EXPECT_DOUBLE_EQ(MathUtils::round(2.346, 2), 2.35);
    EXPECT_DOUBLE_EQ(MathUtils::round(1234, -2), 1200);
    EXPECT_EQ(MathUtils::round(812'345, -5), 800'000);
    const std::pair<double, double> tenths[] = {{3.04, 3}, {3.12, 3.1}, {2.25, 2.3}, {3.96, 4}, {-1.23, -1.2}};
    for (const auto& [value, rounded] : tenths)
        EXPECT_DOUBLE_EQ(MathUtils::roundToTenth(value), rounded);
}

TEST(MathUtilsTest, KeepsToItsBounds)
{
    // The bounds are swapped in the first two calls: clamp() returns the last one, preserveRange() the first.
    EXPECT_EQ(MathUtils::clamp(5, 10, 0), 0);
    EXPECT_EQ(MathUtils::preserveRange(5, 10, 0), 10);
    EXPECT_EQ(MathUtils::preserveRange(5, 0, 3), 3);
    constexpr bool WithFractions = true;
    for (int i = 0; i < 100; ++i) {
        const double whole = MathUtils::random(1, 3, !WithFractions);
        EXPECT_TRUE(whole == 1 || whole == 2 || whole == 3);
    }
    EXPECT_THROW(MathUtils::random(3, 1), Error);
    EXPECT_EQ(MathUtils::decToHex(10) + MathUtils::decToHex(255), u"0AFF"_s);
}

TEST(PathSplineTest, SegmentsJoinAndFollowTheirPoints)
{
    const Ref<PathSpline> path = make<PathSpline>();
    for (const QPointF& point : {QPointF(0, 0), QPointF(6, 0), QPointF(6, 6)})
        path->addNewControlPoint(point);
    EXPECT_EQ(path->getNumSegments(), 3);
    for (int i = 0; i < 3; ++i) {
        EXPECT_DOUBLE_EQ(path->getQx(i, 1), path->getQx((i + 1) % 3, 0));
        EXPECT_DOUBLE_EQ(path->getQy(i, 1), path->getQy((i + 1) % 3, 0));
    }
    // A segment begins at the mean of three points, of which the middle one counts four times.
    EXPECT_DOUBLE_EQ(path->getQx(0, 0), 5);
    EXPECT_DOUBLE_EQ(path->getQy(0, 0), 1);

    // An open curve has a segment for each four points in a row.
    path->isClosed(false);
    path->updateAllSegments();
    EXPECT_EQ(path->getNumSegments(), 0);
    path->addNewControlPoint({0, 6});
    EXPECT_EQ(path->getNumSegments(), 1);
    path->removeControlPoint();
    path->updatePoint(0, 1, 1);
    // Three points are too few for a segment.
    EXPECT_EQ(path->getNumControlPoints(), 3);
    EXPECT_THROW(path->getQx(0, 0), Error);
}

} // namespace
