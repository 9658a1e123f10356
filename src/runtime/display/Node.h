#pragma once

#include "runtime/base/Event.h"
#include "runtime/display/Color.h"
#include "runtime/display/Filter.h"

#include <QPointF>
#include <QRectF>
#include <QTransform>

#include <optional>

class Graphics;
class Painter;
class QPainterPath;
class Sprite;
class Stage;

enum class BlendMode : quint8 { Normal, Overlay, Erase, Multiply, Screen, Add };

// Tells a node what happens to it by its place in the tree.
class DisplayEvent : public Event {
public:
    // Sent inside addChild() and removeChild(), to the whole subtree.
    static constexpr Literal ADDED_TO_STAGE = u"addedToStage";
    static constexpr Literal REMOVED_FROM_STAGE = u"removedFromStage";
    // Sent to every node that listens, on the stage or off it, before each frame is drawn.
    static constexpr Literal ENTER_FRAME = u"enterFrame";
    // Sent to the stage, once it has its new size.
    static constexpr Literal RESIZE = u"resize";

    using Event::Event;
};

// One thing in the display tree, drawn at its place in its parent, scaled and turned. Off the stage it works as on it.
// Keep its members few: there are thousands of nodes at once.
class Node : public EventDispatcher {
public:
    ~Node() override;

    // Returns the node's place in its parent, which is never rounded.
    virtual double x() const { return _x; }
    virtual double y() const { return _y; }
    virtual void x(double x);
    virtual void y(double y);

    // Returns the width of all that the node draws, in its parent's space: strokes, fills of alpha 0, hidden children
    // and masked parts count, filters do not. Elements return their logical size instead.
    virtual double width() const { return drawnSize().width(); }
    virtual double height() const { return drawnSize().height(); }
    // Scale the node, so that what it draws gets that width or height.
    void drawnWidth(double width);
    void drawnHeight(double height);
    QSizeF drawnSize() const;

    double scaleX() const { return _scaleX; }
    double scaleY() const { return _scaleY; }
    void scaleX(double scale);
    void scaleY(double scale);
    // Returns the angle in degrees. rotationY() is the one about the vertical axis in depth, where the right side comes
    // nearer first.
    double rotation() const;
    void rotation(double degrees);
    double rotationY() const;
    void rotationY(double degrees);

    double alpha() const { return _alpha; }
    void alpha(double alpha);
    bool visible() const { return _visible; }
    void visible(bool visible);

    ColorTransform colorTransform() const;
    void colorTransform(const ColorTransform& transform);
    BlendMode blendMode() const;
    void blendMode(BlendMode mode);
    const std::vector<Filter>& filters() const;
    void filters(const std::vector<Filter>& filters);

    // Cuts this node by the area of the mask's fills; the mask's alpha counts only if both are cached as bitmaps. The
    // mask keeps its own place in the tree, is not drawn, and serves one node at a time.
    Node* mask() const;
    void mask(Node* mask);
    // Returns the node that this one cuts as its mask, or nullptr.
    Node* maskOf() const;
    // Clips the node and moves its origin: the rectangle's top-left corner appears at the node's place.
    std::optional<QRectF> scrollRect() const;
    void scrollRect(const std::optional<QRectF>& rect);

    // Keeps the subtree as a picture that renews itself when anything inside changes.
    bool cacheAsBitmap() const { return _cacheAsBitmap; }
    void cacheAsBitmap(bool cache);
    // Lets the first drawings after a change do without that picture, since making it takes longer. They look the same
    // unless something in the node has a blend mode, which then mixes with what lies beneath the node.
    void bitmapMayWait(bool mayWait) { _bitmapMayWait = mayWait; }

    // Whether the node itself takes the pointer. Its children do so by their own switches.
    bool mouseEnabled() const { return _mouseEnabled; }
    void mouseEnabled(bool enabled);
    // Whether two quick clicks on the node, or on anything in it, are also reported as a double click.
    bool doubleClickEnabled() const { return _doubleClickEnabled; }
    void doubleClickEnabled(bool enabled) { _doubleClickEnabled = enabled; }

    // Returns the node's name, which is unique in the run unless it was set. It is made when first asked for.
    QString name() const;
    void name(const QString& name);

    Sprite* parent() const { return _parent; }
    Stage* stage() const;

    // Turns a point from this node's coordinates into those of another one; nullptr stands for the stage.
    QPointF pointTo(const Node* other, const QPointF& point) const;
    QPointF localToGlobal(const QPointF& point) const { return pointTo(nullptr, point); }
    QPointF globalToLocal(const QPointF& point) const;
    QRectF rectTo(const Node* other, const QRectF& rect) const;
    // Returns the box of all that the node draws, in its own coordinates or in those of another node.
    QRectF bounds() const;
    QRectF bounds(const Node* space) const;

    // Whether something is drawn at that place of the stage; by outline, or only by box.
    bool hitTestPoint(const QPointF& stagePoint, bool byOutline = false) const;

    // Returns the pointer's last known place, in this node's coordinates.
    QPointF mousePosition() const;
    double mouseX() const { return mousePosition().x(); }
    double mouseY() const { return mousePosition().y(); }

    // Returns the text that players read in this node itself, without its children; a null text when it shows none.
    virtual QString shownText() const { return {}; }

    // Returns the transform from this node's space to its parent's.
    QTransform transform() const;

    void addEventListener(const QString& type, const Listener& listener, int priority = 0) override;

protected:
    Node();

    EventDispatcher* eventParent() const override;

    // Draws the node itself, without its children, which come on top. Nodes that draw something of their own override
    // this, and the functions that tell where it lies and whether a point hits it.
    virtual void paint(Painter& painter) const;
    virtual QRectF ownBounds() const { return {}; }
    // Returns the area in which paint() leaves colour, if that reaches beyond the bounds.
    virtual QRectF ownPaintedBounds() const { return ownBounds(); }
    virtual bool ownContains(const QPointF& point) const;
    // Returns the area that the node lets through as a mask.
    virtual QPainterPath fillArea() const;

    // The boxes of what the node and all in it draw, in its own coordinates: one of everything, and one of only what is
    // visible, filters included.
    struct Extent {
        QRectF drawn;
        QRectF painted;
    };
    virtual Extent computeExtent() const;

    // Says, before a change, that what the node draws will be different. The next frame repaints where it was and where
    // it is.
    void invalidate() const;

private:
    friend class Bitmap;
    friend class Graphics;
    friend class Painter;
    friend class Sprite;
    friend class Stage;

    // The properties that few nodes have.
    struct Extras;
    Extras& extras() const;

    // Sets a property of the node's place or look, and marks the node for the next frame.
    void change(double& property, double value);

    const Extent& extent() const;
    // Forgets the extents and the kept pictures of this node and of all that it lies in.
    void forgetExtents() const;

    virtual const std::vector<Ref<Node>>& children() const;
    // Returns the vector drawing below the children; nullptr if there is none.
    virtual const Graphics* drawing() const { return nullptr; }
    // Calls for this node and for all in it.
    template <class F>
    void visit(const F& function)
    {
        function(this);
        for (const Ref<Node>& child : children())
            child->visit(function);
    }

    bool isWithin(const Node* other) const;
    // Turns the transform of the parent's space into that of this node's.
    void placeWithin(QTransform& parent) const;
    QTransform transformToRoot() const;
    QRectF mappedToParent(const QRectF& rect) const;
    // Returns std::nullopt for a node that is scaled or turned to nothing.
    std::optional<QPointF> mappedFromParent(const QPointF& point) const;

    bool isMask() const;
    QPainterPath maskArea() const;
    // Returns an area that is at least as large as what the node lets through as a mask.
    QRectF maskBounds() const { return extent().drawn | extent().painted; }
    // Returns the painted extent in the parent's coordinates.
    QRectF paintedInParent() const;
    QRectF paintedOnStage() const;

    // Like invalidate(), the functions below are called before a change, and mark what the next frame repaints.

    // Says that the node will be drawn elsewhere or in another way, but not what it draws: kept pictures of it are
    // still good.
    void invalidatePlace() const;
    // Does so without marking the nodes that are masked by this one.
    void invalidatePlaceOfThis() const;
    // Marks all nodes whose masks change with this node: a mask may be the node itself, lie in it or hold it.
    void invalidateMasked() const;
    // Marks those masked by this node or by one in it. Leaves out nodes in `moved`, which move along with their
    // masks.
    void invalidateMaskedFromWithin(const Node* moved) const;
    // Marks those masked by this node or by one that holds it.
    void invalidateMaskedFromAbove() const;
    // Sets _holdsMask in all nodes that hold this one, if it is a mask or holds one.
    void noteMasksAbove() const;
    static constexpr bool WasPainted = true;
    // Has the next frame repaint the node where it will be then and, if it was painted until now, where it is now.
    void markChanged(bool wasPainted = WasPainted) const;

    // Whether the node has drawn something at this point of its own coordinates that nothing hides or cuts away.
    bool isSeenAt(const QPointF& point) const;
    // Whether the node has drawn something there, even if the node itself is hidden or cut.
    virtual bool isDrawnAt(const QPointF& point) const { return ownContains(point); }
    bool isCutAwayAt(const QPointF& point) const;

    // What the pointer hits at a point.
    struct Hit {
        // The innermost node that takes the pointer; nullptr if none does.
        Node* node = nullptr;
        // Whether something is drawn there without taking the pointer, so that the parent may take it.
        bool drawn = false;
        // Whether what is drawn there counts as the parent's own drawing, as shapes do, and hides what lies beneath.
        bool covers = false;
        // Whether the node is hit only by its rim: the invisible area with which a control takes more taps than is seen
        // of it.
        bool byRim = false;
    };
    virtual Hit hitAt(const QPointF& point);

    Sprite* _parent = nullptr;
    mutable std::unique_ptr<Extras> _extras;
    double _x = 0;
    double _y = 0;
    double _scaleX = 1;
    double _scaleY = 1;
    double _alpha = 1;
    bool _visible = true;
    bool _mouseEnabled = true;
    bool _doubleClickEnabled = false;
    bool _cacheAsBitmap = false;
    bool _bitmapMayWait = false;
    bool _onStage = false;
    // Whether the node, or something in it, is to be drawn in the next frame.
    mutable bool _changed = false;
    mutable bool _childChanged = false;
    mutable bool _extentKnown = false;
    // Whether masks lie in the node, or lay there once.
    mutable bool _holdsMask = false;
    mutable Extent _extent;
};
