#include "runtime/display/Drawing.h"

#include <QCache>

namespace {

// A drawing and how it looks, with its picture.
struct Known {
    std::vector<DrawingGroup> groups;
    Look look;
    std::optional<DropShadowFilter> shadow;
    std::vector<Filter> filters;
    std::shared_ptr<KeptPicture> picture = std::make_shared<KeptPicture>();
};

size_t hashOf(const QPainterPath& path)
{
    size_t hash = size_t(path.elementCount());
    for (int i = 0; i < path.elementCount(); ++i)
        hash = qHashMulti(hash, path.elementAt(i).x, path.elementAt(i).y);
    return hash;
}

size_t hashOf(const QBrush& brush)
{
    size_t hash = qHashMulti(0, int(brush.style()), brush.color().rgba());
    if (const QGradient* const gradient = brush.gradient()) {
        for (const QGradientStop& stop : gradient->stops())
            hash = qHashMulti(hash, stop.first, stop.second.rgba());
    }
    return hash;
}

// Need not tell all drawings apart, since sharedPicture() compares them.
size_t hashOf(const std::vector<DrawingGroup>& groups, const Look& look)
{
    // A drawing that lies whole pixels further has the same picture, so only the part of a pixel counts, in 256 steps.
    constexpr double Steps = 256;
    const QTransform& t = look.transform;
    const auto partOfPixel = [](double place) { return int((place - std::floor(place)) * Steps); };
    size_t hash = qHashMulti(0, t.m11(), t.m12(), t.m21(), t.m22(), partOfPixel(t.dx()), partOfPixel(t.dy()),
                             look.smooth, look.colors.redOffset, look.colors.redMultiplier);
    for (const DrawingGroup& group : groups) {
        hash = qHashMulti(hash, hashOf(group.fillPath), group.fill ? hashOf(*group.fill) : 0);
        for (const Stroke& stroke : group.strokes)
            hash = qHashMulti(hash, hashOf(stroke.path), hashOf(stroke.pen.brush()), stroke.pen.widthF());
    }
    return hash;
}

} // namespace

std::shared_ptr<KeptPicture> sharedPicture(const std::vector<DrawingGroup>& groups, const Look& look,
                                           const std::optional<DropShadowFilter>& shadow,
                                           const std::vector<Filter>& filters)
{
    constexpr int Most = 5000;
    // Never destroyed: nodes may outlive everything static.
    static auto& all = *new QCache<size_t, Known>(Most);
    const size_t hash = qHashMulti(hashOf(groups, look), shadow.has_value(), filters.size());
    Known* known = all.object(hash);
    if (!known || known->groups != groups || !known->look.differsOnlyInPlace(look) || known->shadow != shadow ||
        known->filters != filters) {
        known = new Known{groups, look, shadow, filters};
        all.insert(hash, known);
    }
    return known->picture;
}
