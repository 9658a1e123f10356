#include "runtime/input/Fingertip.h"

#include "runtime/base/PerRun.h"
#include "runtime/display/Stage.h"
#include "runtime/input/PointerEvent.h"

#include <numbers>

namespace {

PerRun<Fingertip::Rules> rules = Fingertip::Rules();

bool answersTaps(const Node* node)
{
    return node->hasEventListener(PointerEvent::CLICK) || node->hasEventListener(PointerEvent::MOUSE_UP);
}

// Finds the switched-off targets in an area, which Stage::nodeAt() leaves out. With areChildrenOff a sprite around them
// is switched off, and they with it.
void findSwitchedOff(const Sprite& within, const QRectF& area, bool areChildrenOff, std::vector<const Sprite*>& found)
{
    for (int i = 0; i < within.numChildren(); ++i) {
        const auto* const child = as<const Sprite>(within.childAt(i));
        if (!child || !child->visible() || !child->bounds(nullptr).intersects(area))
            continue;
        const bool answers = answersTaps(child);
        if (answers && (areChildrenOff || !child->mouseEnabled()))
            found.push_back(child);
        // Looks into the sprite, unless it takes the taps of all that is in it.
        else if (!answers || child->mouseChildren())
            findSwitchedOff(*child, area, areChildrenOff || !child->mouseChildren(), found);
    }
}

// Whether the node is drawn above the other one. Of two branches of a sprite the later one is, and a child is drawn
// above its parent.
bool liesAbove(const Node* node, const Node* other)
{
    const Node* branch = node;
    while (branch->parent() && !branch->parent()->contains(other))
        branch = branch->parent();
    const Sprite* const common = branch->parent();
    if (!common)
        return false;
    if (common == other)
        return true;
    while (other->parent() != common)
        other = other->parent();
    return common->childIndex(branch) > common->childIndex(other);
}

// Returns points all around the middle.
std::vector<QPointF> circle(const QPointF& middle, double radius)
{
    constexpr int Points = 24;
    std::vector<QPointF> points;
    for (int i = 0; i < Points; ++i) {
        const double angle = 2 * std::numbers::pi * i / Points;
        points.push_back(middle + radius * QPointF(std::cos(angle), std::sin(angle)));
    }
    return points;
}

} // namespace

void Fingertip::init(const Rules& newRules) { rules = newRules; }

const Sprite* Fingertip::answering(const Node* node)
{
    while (node && !answersTaps(node))
        node = node->parent();
    // Only the stage has no parent. It listens for taps anywhere, and is no target.
    return node && node->parent() ? as<const Sprite>(node) : nullptr;
}

std::optional<QPointF> Fingertip::targetBeside(const Node* pressed, const QPointF& place) const
{
    // Without the game's rules each tap counts for what it hits.
    if (!rules->frameOf)
        return std::nullopt;
    const Stage* const stage = Stage::getInstance();
    const Sprite* const frame = rules->frameOf(pressed);
    constexpr bool ByOutline = true, IsStageOff = false;
    std::vector<const Sprite*> switchedOff;
    findSwitchedOff(*stage, {place.x() - _reach, place.y() - _reach, 2 * _reach, 2 * _reach}, IsStageOff, switchedOff);
    // Returns the switched-off target that lies at the point, above the node that a tap there would hit, or nullptr.
    const auto offAt = [&](const QPointF& point, const Node* hit) {
        const auto found = std::ranges::find_if(switchedOff, [&](const Sprite* sprite) {
            // A sprite may take no taps itself, but answer those on its children.
            const bool answersHere = answering(hit) == sprite;
            return !answersHere && sprite->hitTestPoint(point, ByOutline) && (!hit || liesAbove(sprite, hit));
        });
        return found == switchedOff.end() ? nullptr : *found;
    };
    // A tap on a target that is switched off was meant for that one, and for no other.
    if (offAt(place, pressed))
        return std::nullopt;
    // Looks at rings of points around the place, from the inside out. Some targets take taps beside what is seen of
    // them, and so are met too soon. The search goes on until no other target can look nearer. If the nearest one is
    // switched off or not meant, the tap does nothing.
    constexpr int Rings = 9;
    double nearest = std::numeric_limits<double>::infinity();
    std::optional<QPointF> found;
    for (int ring = 1; ring <= Rings && ring * _reach / Rings < nearest; ++ring) {
        const double share = double(ring) / Rings;
        for (const QPointF& point : circle(place, share * _reach)) {
            const Node* const hit = stage->nodeAt(point);
            const Sprite* const off = offAt(point, hit);
            const Sprite* const target = off ? off : answering(hit);
            const bool isOutside = target && frame && !frame->contains(target);
            // Passes over what lies outside of the tapped window or bubble, and over a target that must be hit itself,
            // so that its neighbour can have the tap.
            if (!target || isOutside || (!off && rules->shareOfReach(target) <= 0))
                continue;
            const double distance = std::max(share * _reach, Stage::distanceTo(target, place));
            if (distance >= nearest)
                continue;
            nearest = distance;
            found = !off && isMeant(target, share) ? std::optional(point) : std::nullopt;
        }
    }
    return found;
}

bool Fingertip::isMeant(const Sprite* target, double share) const
{
    // Leaves out targets that are as large as a fingertip, since a finger hits them.
    const QSizeF size = target->bounds(nullptr).size();
    if (std::min(size.width(), size.height()) > 2 * _reach)
        return false;
    return share <= rules->shareOfReach(target);
}
