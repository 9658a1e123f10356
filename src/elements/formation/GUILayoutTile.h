#pragma once

#include "look/controls/GUIImageLabelTile.h"

class GUIField;

// A formation to choose: its name, and where its footballers stand.
class GUILayoutTile : public GUIImageLabelTile {
public:
    using GUIImageLabelTile::GUIImageLabelTile;

    void setLayout(const Ref<Data>& layout, const QString& sName);

protected:
    void build() override;
    // The height of the field above the name.
    virtual double fieldHeight() const;
    virtual void placeField();

    Ref<GUIField> _field;
};
