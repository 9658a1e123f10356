#pragma once

#include "core/ui/elements/GUIElement.h"

// An element that is scaled and turned about its centre. x(), y() and move() are still about its upper left corner. It
// draws into getContent(), and not into itself.
class GUINestedElement : public GUIElement {
public:
    using GUIElement::GUIElement;

    double x() const override { return _pLocalPosition.x(); }
    double y() const override { return _pLocalPosition.y(); }
    void x(double x) override { move(x, Unset); }
    void y(double y) override { move(Unset, y); }

    KQSprite* getContent() override { return _spContent; }

    // Draws two boxes, of the element and of its content, each with a dot at its origin in place of the diagonal.
    void drawBoundingBox(Rgb nColor = 0xFF0000, double nAlpha = 0.2, double nAlphaLine = 0.5, double nThicknessLine = 2,
                         Rgb nColorLine = 0xFF0000, bool bWithDiagonal = true) override;

protected:
    void createContent() override;
    void doMove() final;
    void centerLoadingCircle(double nCircleSize, double yOffset) override;

private:
    Ref<KQSprite> _spContent;
};
