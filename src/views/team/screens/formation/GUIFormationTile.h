#pragma once

#include "look/controls/GUIImageLabelTile.h"

class Data_formation_type;
class GUIField;
class GUIPlaystyleLabel;

// A formation to choose: where its players stand, and how it plays. Those above the club's level are locked.
class GUIFormationTile : public GUIImageLabelTile {
public:
    using GUIImageLabelTile::GUIImageLabelTile;

    virtual void setFormationData(Data_formation_type& type);
    // Grey, with its name still to be read.
    void setLocked(bool bLock, const QString& sLockText = {}) override;
    void setState(const QString& sState) override;

protected:
    void build() override;
    virtual void placeField();

    static constexpr double FieldWidth = 66, FieldHeight = 90;
    Ref<GUIField> _field;

private:
    Ref<KQSprite> _spRibbon;
    Ref<GUIPlaystyleLabel> _playstyle;
    bool _bTooHigh = false;
    QString _sLockText;
};

// The same with a description beside it.
class GUIFormationDetailsTile : public GUIFormationTile {
public:
    using GUIFormationTile::GUIFormationTile;

    void setFormationData(Data_formation_type& type) override;

protected:
    void init() override;
    void build() override;
    void placeField() override;

private:
    Ref<GUIText> _txtDescription;
};
