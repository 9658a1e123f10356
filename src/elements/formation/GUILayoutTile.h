#pragma once

#include "look/controls/GUIImageLabelTile.h"

class GUIField;

// A formation to choose: a small pitch with its places, and below it its name.
class GUILayoutTile : public GUIImageLabelTile {
public:
    using GUIImageLabelTile::GUIImageLabelTile;

    // Shows a formation. Can be called only once, since the pitch takes no other one.
    void setLayout(const Ref<Data>& layout, const QString& sName);

protected:
    void build() override;
    // The height of the pitch.
    virtual double fieldHeight() const;
    virtual void placeField();

    Ref<GUIField> _field;
};
