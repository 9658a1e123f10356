#include "elements/player/portrait/GUIPlayerPortrait.h"

#include "core/ui/controls/GUIImage.h"
#include "elements/player/shirt/GUIShirt.h"

void GUIPlayerPortrait::build()
{
    constexpr double Scale = 1.25, ShirtUp = 0.12;
    bIsClickable(false);
    if (!bIsLicensedPlayer) {
        _shirt = make<GUIShirt>(getContent());
        _shirt->setSize(_width, _height);
        if (bIsCloseUp)
            _shirt->move(0, -ShirtUp * _height);
    }
    _imgFace = createFace();
    if (!bIsCloseUp)
        return;
    scaleX(Scale);
    scaleY(Scale);
    scrollRect(QRectF((Scale - 1) * _width / (2 * Scale), 0, _width / Scale, _height / Scale));
}

Ref<GUIImage> GUIPlayerPortrait::createFace() const
{
    auto* self = const_cast<GUIPlayerPortrait*>(this);
    Ref<GUIImage> face = make<GUIImage>(_shirt ? _shirt->spAnchorPortrait() : self->getContent());
    face->styleGUIImage()->bImageCentered = true;
    face->styleGUIImage()->nTimeFadeIn = 0;
    face->setSize(_width, _height);
    return face;
}

void GUIPlayerPortrait::setData(const QString& sFaceURL, const KQ_Struct_Jersey& jersey)
{
    setFace(sFaceURL);
    setShirtData(jersey);
}

void GUIPlayerPortrait::setFace(const QString& sFaceURL)
{
    if (sFaceURL == _imgFace->sImage())
        return;
    // Until his own one is there, he has no face rather than that of the one before.
    hideFace();
    _imgFace->loadImage(sFaceURL);
}

void GUIPlayerPortrait::hideFace() { _imgFace->clear(); }

void GUIPlayerPortrait::setShirtData(const KQ_Struct_Jersey& jersey)
{
    if (_shirt)
        _shirt->setData(jersey);
}

void GUIPlayerPortrait::bIsClickable(bool bIsClickable)
{
    mouseEnabled(bIsClickable);
    mouseChildren(false);
}
