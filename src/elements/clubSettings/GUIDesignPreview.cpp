#include "elements/clubSettings/GUIDesignPreview.h"

#include "look/controls/GUITile.h"

QRectF GUIDesignPreview::board() const
{
    constexpr double Margin = 8;
    return {Margin, Margin, getContainerWidth() - 2 * Margin, getContainerHeight() - 2 * Margin - _nFooter};
}

void GUIDesignPreview::build()
{
    GUIInfoContainer::build();
    const QRectF box = board();
    const auto tile = make<GUITile>(getContainer());
    tile->setSize(box.width(), box.height());
    tile->move(box.x(), box.y());
    // Only with a state does a tile draw its ground. With this one it takes no taps.
    tile->setState(GUITile::NORMAL);
}
