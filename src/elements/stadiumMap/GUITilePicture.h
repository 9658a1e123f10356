#pragma once

#include "core/ui/controls/GUIMovie.h"

// A picture that stands on the ground of the stadium's map: its lower right corner is that of the tiles' box, and
// whatever is high rises out of it.
class GUITilePicture : public GUIMovie {
public:
    using GUIMovie::GUIMovie;

    // Sets the picture's size in tiles, as the mean of its length and depth.
    void nTiles(double nTiles) { _nTiles = nTiles; }
    // Loads a picture, which is shown in its own size.
    void loadPicture(const QString& sPath);

    // Returns the picture's size on the map.
    QSizeF pictureSize() const { return QSizeF(_width, _height) / SCALE_IMAGES; }

protected:
    void constructed() override;

private:
    // The factor by which pictures are drawn larger than they are shown.
    static constexpr double SCALE_IMAGES = 1.6;

    void standOnGround();

    double _nTiles = 1;
};
