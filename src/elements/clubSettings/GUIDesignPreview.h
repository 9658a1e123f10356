#pragma once

#include "look/panels/GUIInfoContainer.h"

// The panel on which a design is seen while it is chosen: a bright board, which may leave room below it.
class GUIDesignPreview : public GUIInfoContainer {
public:
    explicit GUIDesignPreview(Sprite* spParent, double nFooter = 0) : GUIInfoContainer(spParent), _nFooter(nFooter) {}

    // Returns the box of the board in the container.
    QRectF board() const;

protected:
    void build() override;

private:
    const double _nFooter;
};
