#pragma once

#include "elements/formation/GUILayoutTile.h"

class Data_formation_type;
class GUIPlaystyleLabel;

// A formation of the first team, with a label that tells whether it attacks or defends. A formation above the club's
// level is locked.
class GUIFormationTile : public GUILayoutTile {
public:
    using GUILayoutTile::GUILayoutTile;

    // Shows the formation. Can be called only once.
    virtual void setFormationData(Data_formation_type& type);
    // Locks the tile or unlocks it. The drawing of a locked tile is grey, its name is not. sLockText says why.
    void setLocked(bool bLock, const QString& sLockText = {}) override;
    void setState(const QString& sState) override;

protected:
    void build() override;

private:
    // The ribbon that marks a special formation.
    Ref<KQSprite> _spRibbon;
    Ref<GUIPlaystyleLabel> _playstyle;
    bool _bIsLocked = false;
    QString _sLockText;
};

// A tile with a description beside the formation.
class GUIFormationDetailsTile : public GUIFormationTile {
public:
    using GUIFormationTile::GUIFormationTile;

    void setFormationData(Data_formation_type& type) override;

protected:
    void init() override;
    void build() override;
    double fieldHeight() const override { return 90; }
    // Puts the name above the pitch, with a dotted line between them.
    void placeField() override;

private:
    Ref<GUIText> _txtDescription;
};
