#pragma once

#include "runtime/display/Graphics.h"
#include "runtime/display/Node.h"

// A node with children, drawn in their order, above a vector drawing of its own.
class Sprite : public Node {
public:
    Sprite();
    ~Sprite() override;

    Graphics& graphics();

    int numChildren() const { return int(_children.size()); }
    // Returns the child at an index; nullptr beyond the ends.
    Node* childAt(int index) const;
    // Returns the child's index; -1 for a node that is no child.
    int childIndex(const Node* child) const;
    // Returns the first child of that name, or nullptr.
    Node* childByName(const QString& name) const;
    // Looks for the name at any depth: a child first, then within each child in turn.
    Node* descendantByName(const QString& name) const;
    // Tells whether the node is somewhere in this one, or is this one itself.
    bool contains(const Node* node) const;

    // Adds a child on top. It leaves its former parent, and keeps its own place and scale.
    void addChild(const Ref<Node>& child);
    void addChildAt(const Ref<Node>& child, int index);
    void removeChild(Node* child);
    void removeChildAt(int index);
    void removeChildren();
    // Puts a child at another index. One beyond the ends changes nothing.
    void childIndex(Node* child, int index);
    void swapChildren(Node* a, Node* b);

    // Whether children take the pointer. If not, all that is drawn in this node hits the node itself.
    bool mouseChildren() const { return _mouseChildren; }
    void mouseChildren(bool enabled) { _mouseChildren = enabled; }
    // Whether the pointer becomes a hand over the node.
    bool buttonMode() const { return _buttonMode; }
    void buttonMode(bool enabled) { _buttonMode = enabled; }
    // Returns the node that takes the hits of this one in place of its own drawing.
    Node* hitArea() const { return _hitArea; }
    void hitArea(Node* area) { _hitArea = area; }

    // Lets the node follow the pointer within a rectangle of its parent's space until stopDrag(). It keeps its offset
    // from the pointer, unless its centre is locked to it. Whoever moves the node meanwhile shifts that offset.
    void startDrag(bool lockCenter = false, const std::optional<QRectF>& within = std::nullopt);
    void stopDrag();

protected:
    void paint(Painter& painter) const override;
    // Draws the vector drawing without the children.
    void paintGraphics(Painter& painter) const;
    QRectF ownBounds() const override;
    QRectF ownPaintedBounds() const override;
    bool ownContains(const QPointF& point) const override;
    QPainterPath fillArea() const override;
    Extent computeExtent() const override;

private:
    const std::vector<Ref<Node>>& children() const override { return _children; }
    const Graphics* drawing() const override { return _graphics.get(); }
    bool isDrawnAt(const QPointF& point) const override;
    bool isChildSeenAt(const QPointF& point) const;

    Hit hitAt(const QPointF& point) override;
    // hitAt() for a sprite whose children take the pointer, and for one that takes it for them, such as a button.
    Hit hitAmongChildren(const QPointF& point);
    Hit hitAsOne(const QPointF& point);
    // Whether the sprite itself takes the pointer there. `isDrawn` tells whether it, or a child, has drawn something at
    // the point.
    bool takesPointer(const QPointF& point, bool isDrawn) const;

    void attach(const Ref<Node>& child, int index);
    void detach(const Ref<Node>& child);
    // Notes in each node of a subtree whether it is on the stage, then tells those that listen.
    static void setOnStage(Node* subtree, bool isOnStage);

    std::vector<Ref<Node>> _children;
    std::unique_ptr<Graphics> _graphics;
    Weak<Node> _hitArea;
    bool _mouseChildren = true;
    bool _buttonMode = false;
};
