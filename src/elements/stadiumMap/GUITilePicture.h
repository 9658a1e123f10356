#pragma once

#include "core/ui/controls/GUIMovie.h"

// A picture that stands on some tiles of the stadium's map. It fills the box around these tiles from the lower right
// corner, so a high picture reaches above the box.
class GUITilePicture : public GUIMovie {
public:
    using GUIMovie::GUIMovie;

    // Sets the size of the box in tiles: the mean of the building's length and depth.
    void nTiles(double nTiles) { _nTiles = nTiles; }
    // Loads a picture, which is not fitted into any size.
    void loadPicture(const QString& sPath);

    // Returns the picture's size on the map.
    QSizeF pictureSize() const { return QSizeF(_width, _height) / SCALE_IMAGES; }

protected:
    void constructed() override;

private:
    // By how much pictures are larger in their files than on the map.
    static constexpr double SCALE_IMAGES = 1.6;

    void standOnGround();

    double _nTiles = 1;
};
