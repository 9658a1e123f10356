#pragma once

#include "look/controls/GUIImageLabelTile.h"

class GUIField;

// A formation to choose: its name, and where its players stand.
class GUILayoutTile : public GUIImageLabelTile {
public:
    using GUIImageLabelTile::GUIImageLabelTile;

    void setLayout(const Ref<Data>& layout, const QString& sName);

protected:
    void build() override;
    virtual void placeField();

    static constexpr double FieldWidth = 66, FieldHeight = 90;
    Ref<GUIField> _field;
};
