/*
 * Gives a tween the means to change a node's position, size, alpha, colours and filters. Each
 * property is packed as an id and a begin function: Tween::begin() calls the latter once to note
 * the start, and moveTo() then calls the returned function with the eased part. Steps are computed
 * from that start, not from the step before, so late or skipped ones leave no error behind. Tweens
 * of one target displace each other by id, so properties that write the same thing must share one.
 */
#include "runtime/display/Node.h"
#include "runtime/time/Tween.h"

namespace {

// Throws std::bad_cast if the target is no Node. Thrown while a tween begins, this leaves the
// tween over.
Node& nodeOf(Object* target) { return dynamic_cast<Node&>(*target); }

ColorTransform between(const ColorTransform& a, const ColorTransform& b, double part)
{
    return {std::lerp(a.redMultiplier, b.redMultiplier, part),   std::lerp(a.greenMultiplier, b.greenMultiplier, part),
            std::lerp(a.blueMultiplier, b.blueMultiplier, part), std::lerp(a.alphaMultiplier, b.alphaMultiplier, part),
            std::lerp(a.redOffset, b.redOffset, part),           std::lerp(a.greenOffset, b.greenOffset, part),
            std::lerp(a.blueOffset, b.blueOffset, part),         std::lerp(a.alphaOffset, b.alphaOffset, part)};
}

// Mixes each channel on its own, since mixing the packed numbers would carry from one colour into
// the next.
Rgb between(Rgb a, Rgb b, double part)
{
    Rgb result = 0;
    for (int shift = 0; shift < 24; shift += 8) {
        const double channel = std::lerp(double(a >> shift & 0xFF), double(b >> shift & 0xFF), part);
        // Ease::BackOut can pass a part above 1: from 0 to 255 at 1.2 gives 306, whose ninth bit
        // would spill into the next channel.
        result |= Rgb(std::clamp(std::round(channel), 0.0, 255.0)) << shift;
    }
    return result;
}

// These return a filter between two others. What has no values in between, such as the quality, is taken from the end.
BlurFilter between(const BlurFilter& a, BlurFilter b, double part)
{
    b.blurX = std::lerp(a.blurX, b.blurX, part);
    b.blurY = std::lerp(a.blurY, b.blurY, part);
    return b;
}

GlowFilter between(const GlowFilter& a, GlowFilter b, double part)
{
    b.color = between(a.color, b.color, part);
    b.alpha = std::lerp(a.alpha, b.alpha, part);
    b.blurX = std::lerp(a.blurX, b.blurX, part);
    b.blurY = std::lerp(a.blurY, b.blurY, part);
    b.strength = std::lerp(a.strength, b.strength, part);
    return b;
}

ColorMatrixFilter between(const ColorMatrixFilter& a, ColorMatrixFilter b, double part)
{
    for (std::size_t i = 0; i < b.matrix.size(); ++i)
        b.matrix[i] = std::lerp(a.matrix[i], b.matrix[i], part);
    return b;
}

bool hasEffect(const BlurFilter& filter) { return filter.blurX > 0 || filter.blurY > 0; }
bool hasEffect(const GlowFilter& filter) { return filter.alpha > 0; }
bool hasEffect(const ColorMatrixFilter& filter) { return filter != ColorMatrixFilter(); }

// Returns the first filter of the kind, or end() if there is none. Further ones of the same kind
// stay as they are.
template <class F>
std::vector<Filter>::iterator find(std::vector<Filter>& filters)
{
    return std::find_if(filters.begin(), filters.end(),
                        [](const Filter& filter) { return std::holds_alternative<F>(filter); });
}

} // namespace

// Here and below the outer function runs when the tween begins, and notes the start. The inner one runs at each step.
TweenTo TweenTo::number(const Id& id, std::function<double(Object*)> get, std::function<void(Object*, double)> set,
                        double end)
{
    return TweenTo(id, [get = std::move(get), set = std::move(set), end](Object* target) -> Move {
        return
            [set, start = get(target), end](Object* target, double part) { set(target, std::lerp(start, end, part)); };
    });
}

// The parameter types of property() pick the overloads: the const one without arguments reads, the
// one that takes a value writes.
TweenTo TweenTo::x(double end) { return property(&Node::x, &Node::x, end); }
TweenTo TweenTo::y(double end) { return property(&Node::y, &Node::y, end); }
TweenTo TweenTo::scaleX(double end) { return property(&Node::scaleX, &Node::scaleX, end); }
TweenTo TweenTo::scaleY(double end) { return property(&Node::scaleY, &Node::scaleY, end); }
TweenTo TweenTo::rotation(double end) { return property(&Node::rotation, &Node::rotation, end); }
TweenTo TweenTo::rotationY(double end) { return property(&Node::rotationY, &Node::rotationY, end); }
TweenTo TweenTo::alpha(double end) { return property(&Node::alpha, &Node::alpha, end); }

// Width and height take the ids of the scales that they change, so that a tween of one ends that of the other.
TweenTo TweenTo::width(double end)
{
    // The 1 has no effect, since only the id is taken from that TweenTo.
    return number(
        scaleX(1)._id, [](Object* target) { return nodeOf(target).drawnSize().width(); },
        [](Object* target, double value) { nodeOf(target).drawnWidth(value); }, end);
}

TweenTo TweenTo::height(double end)
{
    return number(
        scaleY(1)._id, [](Object* target) { return nodeOf(target).drawnSize().height(); },
        [](Object* target, double value) { nodeOf(target).drawnHeight(value); }, end);
}

TweenTo TweenTo::autoAlpha(double end)
{
    return TweenTo(alpha(end)._id, [end](Object* target) -> Move {
        Node& node = nodeOf(target);
        // A hidden node counts as 0, whatever alpha it still has.
        const double start = node.visible() ? node.alpha() : 0;
        const auto move = [start, end](Object* target, double part) {
            Node& node = nodeOf(target);
            node.alpha(std::lerp(start, end, part));
            // With an end above 0 the node shows even while its alpha is 0. With an end of 0 it
            // stays visible at 0.5 and is hidden on reaching 0.
            node.visible(end > 0 || node.alpha() > 0);
        };
        // Shows a hidden node now, from where it fades in.
        move(target, 0);
        return move;
    });
}

TweenTo TweenTo::colors(std::function<ColorTransform(const ColorTransform& start)> endFor)
{
    // The cast picks the setter among its overloads, which idOf() can't do, as it accepts any
    // type.
    const auto set = static_cast<void (Node::*)(const ColorTransform&)>(&Node::colorTransform);
    return TweenTo(idOf(set), [endFor = std::move(endFor)](Object* target) -> Move {
        const ColorTransform start = nodeOf(target).colorTransform();
        return [start, end = endFor(start)](Object* target, double part) {
            nodeOf(target).colorTransform(between(start, end, part));
        };
    });
}

TweenTo TweenTo::colorTransform(const ColorTransform& end)
{
    // Ignores the start, so the alpha moves too, unlike with a tint.
    return colors([end](const ColorTransform&) { return end; });
}

TweenTo TweenTo::tint(Rgb color, double amount)
{
    return colors([color, amount](const ColorTransform& start) {
        // Changes all but the alpha.
        ColorTransform end = start;
        // Mixes the drawn colour with the tint: 0xFF8000 with an amount of 0.25 gives multipliers
        // of 0.75 and offsets of 63.75, 32 and 0. Earlier multipliers and offsets of these
        // channels are replaced, so an amount of 0 ends at 1 and 0.
        end.redMultiplier = end.greenMultiplier = end.blueMultiplier = 1 - amount;
        end.redOffset = amount * (color >> 16 & 0xFF);
        end.greenOffset = amount * (color >> 8 & 0xFF);
        end.blueOffset = amount * (color & 0xFF);
        return end;
    });
}

// 1.5 becomes half a tint of white, 0.25 three quarters of a tint of black, and 1 a tint of amount
// 0.
TweenTo TweenTo::brightness(double end) { return end > 1 ? tint(0xFFFFFF, end - 1) : tint(0, 1 - end); }

template <class F>
TweenTo TweenTo::filter(const F& end, const F& none)
{
    // Each kind of filter is a property of its own. There is no setter to tell it by, so its id is the kind's number
    // beside an address that no function has.
    return TweenTo({Filter(end).index(), ~quintptr(0)}, [end, none](Object* target) -> Move {
        std::vector<Filter> filters = nodeOf(target).filters();
        const auto found = find<F>(filters);
        const F start = found == filters.end() ? none : std::get<F>(*found);
        return [start, end](Object* target, double part) {
            // Reads the filters anew, since the others may have changed meanwhile.
            std::vector<Filter> filters = nodeOf(target).filters();
            auto found = find<F>(filters);
            if (found == filters.end())
                found = filters.insert(found, end);
            *found = between(start, end, part);
            // Tween::end() passes exactly 1. A blur going from 4 to 0 is 2 halfway and leaves the
            // list at the end.
            if (part == 1 && !hasEffect(end))
                filters.erase(found);
            // The list is a copy, so the node learns of the change only here.
            nodeOf(target).filters(filters);
        };
    });
}

TweenTo TweenTo::colorMatrix(const ColorMatrixFilter& end) { return filter(end, ColorMatrixFilter()); }

TweenTo TweenTo::blur(double endX, double endY)
{
    return filter(BlurFilter{.blurX = endX, .blurY = endY}, BlurFilter{.blurX = 0, .blurY = 0});
}

TweenTo TweenTo::glow(const GlowFilter& end)
{
    // Keeps the colour and strength of the end, so that a new glow grows only in alpha and blur:
    // towards 0.8 and 10 it has 0.4 and 5 halfway.
    GlowFilter none = end;
    none.alpha = none.blurX = none.blurY = 0;
    return filter(end, none);
}
