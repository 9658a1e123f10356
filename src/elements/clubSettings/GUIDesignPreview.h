#pragma once

#include "look/panels/GUIInfoContainer.h"

// The panel that shows the club's logo or shirt while the player designs it. Behind the design is a bright board. With
// nFooter that height stays free below the board.
class GUIDesignPreview : public GUIInfoContainer {
public:
    explicit GUIDesignPreview(Sprite* spParent, double nFooter = 0) : GUIInfoContainer(spParent), _nFooter(nFooter) {}

    // Returns where the board is in the container.
    QRectF board() const;

protected:
    void build() override;

private:
    const double _nFooter;
};
