#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIImage;
class GUIShirt;
struct KQ_Struct_Jersey;

// A footballer's face above his club's shirt.
class GUIPlayerPortrait : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Makes a portrait in a panel of its own, with the colours of a sky behind it.
    static Ref<GUIPlayerPortrait> framed(Sprite* spParent, const QRectF& box, double nRounding = 0);

    // Returns the address of a face: that of a plain one for a footballer without a picture.
    static QString faceOf(const QString& sFaceURL);

    void setData(const QString& sFaceURL, const KQ_Struct_Jersey& jersey);
    // Shows the face at this address, or a plain one for a footballer without a picture.
    void setFace(const QString& sFaceURL);
    void setShirtData(const KQ_Struct_Jersey& jersey);

    // Sets whether the portrait takes taps, as a whole.
    void bIsClickable(bool bIsClickable);

    // Whether the portrait is larger and shows only the upper part. To be set before setSize().
    bool bIsCloseUp = true;
    // Whether the picture of the face has a shirt already, so that none is drawn.
    bool bIsLicensedPlayer = false;

    const Ref<GUIShirt>& shirt() const { return _shirt; }
    const Ref<GUIImage>& imgFace() const { return _imgFace; }

protected:
    void build() override;
    // Makes an image in the place of the face.
    Ref<GUIImage> createFace();

private:
    Ref<GUIShirt> _shirt;
    Ref<GUIImage> _imgFace;
    // The face that is wanted. If it can't be loaded, _imgFace shows the plain one.
    QString _sFace;
};
