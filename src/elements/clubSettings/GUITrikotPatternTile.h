#pragma once

#include "look/controls/GUIImageLabelTile.h"

// One design of a logo or a shirt, as a silhouette. On a locked one a padlock takes the place of its name; it can be
// tapped all the same.
class GUITrikotPatternTile : public GUIImageLabelTile {
public:
    using GUIImageLabelTile::GUIImageLabelTile;

    void setLocked(bool bLock, const QString& sLockText = {}) override;

protected:
    void init() override;
};
