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
    // None outside.
    Node* childAt(int index) const;
    // -1 when it is no child.
    int childIndex(const Node* child) const;
    // The first of that name, or none.
    Node* childByName(const QString& name) const;
    // Also true for the node itself.
    bool contains(const Node* node) const;

    // A child that has another parent leaves it; it keeps its own place and scale.
    void addChild(const Ref<Node>& child);
    void addChildAt(const Ref<Node>& child, int index);
    void removeChild(Node* child);
    void removeChildAt(int index);
    void removeChildren();
    void childIndex(Node* child, int index);
    void swapChildren(Node* a, Node* b);

    // Off: all that is drawn in this node hits the node itself.
    bool mouseChildren() const { return _mouseChildren; }
    void mouseChildren(bool enabled) { _mouseChildren = enabled; }
    // Shows the hand while the pointer is over it.
    bool buttonMode() const { return _buttonMode; }
    void buttonMode(bool enabled) { _buttonMode = enabled; }
    // Takes the hits of this node in place of its own drawing.
    Node* hitArea() const { return _hitArea; }
    void hitArea(Node* area) { _hitArea = area; }

    // Lets the node follow the pointer within a rectangle of its parent's space until stopDrag().
    void startDrag(bool lockCenter = false, const QRectF& within = {});
    void stopDrag();

protected:
    void paint(Painter& painter) const override;
    QRectF ownBounds() const override;
    bool ownContains(const QPointF& point) const override;

private:
    friend class Node;
    friend class Painter;
    friend class Stage;

    Extent computeExtent() const override;
    bool isDrawnAt(const QPointF& point) const override;
    void announce(const QString& displayEvent) override;
    // The innermost node that takes the pointer at a point of its own coordinates.
    Node* nodeAt(const QPointF& point);
    void attach(const Ref<Node>& child, int index);
    void detach(int index);

    std::vector<Ref<Node>> _children;
    std::unique_ptr<Graphics> _graphics;
    Weak<Node> _hitArea;
    bool _mouseChildren = true;
    bool _buttonMode = false;
};
