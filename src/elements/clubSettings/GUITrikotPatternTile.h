#pragma once

#include "look/controls/GUIImageLabelTile.h"

// The tile of a design for a logo or a shirt, whose picture is a silhouette. A locked design has a padlock in the place
// of its name, but can be tapped all the same.
class GUITrikotPatternTile : public GUIImageLabelTile {
public:
    using GUIImageLabelTile::GUIImageLabelTile;

    void setLocked(bool bLock, const QString& sLockText = {}) override;

protected:
    void init() override;
};
