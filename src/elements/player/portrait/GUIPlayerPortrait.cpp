#include "elements/player/portrait/GUIPlayerPortrait.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "elements/player/shirt/GUIShirt.h"
#include "look/panels/GUI_KQ_Content.h"

#include <numbers>

Ref<GUIPlayerPortrait> GUIPlayerPortrait::framed(Sprite* spParent, const QRectF& box, double nRounding)
{
    const double w = box.width(), h = box.height();
    const auto panel = make<GUI_KQ_Content>(spParent);
    panel->styleGUIContent()->rounding.setAll(nRounding);
    panel->styleGUI_KQ_Content()->colorGradDescrBG = {{0xE7E5BB, 0x8CCCC2}, {1, 1}, {55, 255}, -std::numbers::pi / 2};
    panel->setSize(w, h);
    panel->move(box.x(), box.y());
    const auto portrait = make<GUIPlayerPortrait>(panel->getContainer());
    portrait->setSize(w, std::min(w, h));
    // The portrait stands on the lower edge, and leaves the panel's upper outline free.
    constexpr double Outline = 1;
    portrait->move(0, std::max(Outline, h - w));
    const Ref<Shape> mask = ShapePool::getShape(panel);
    Pen(mask).drawRoundRect(0, Outline, w, h - Outline, panel->styleGUIContent()->rounding, 0x000000);
    portrait->mask(mask);
    return portrait;
}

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
    // A close-up shows only the upper middle of the picture, enlarged to the whole size.
    scaleX(Scale);
    scaleY(Scale);
    scrollRect(QRectF((Scale - 1) * _width / (2 * Scale), 0, _width / Scale, _height / Scale));
}

Ref<GUIImage> GUIPlayerPortrait::createFace()
{
    Ref<GUIImage> face = make<GUIImage>(_shirt ? _shirt->spAnchorPortrait() : getContent());
    face->styleGUIImage()->bImageCentered = true;
    face->styleGUIImage()->nTimeFadeIn = 0;
    face->setSize(_width, _height);
    // The server may no longer have the picture of somebody from long ago.
    face->addEventListener(ElementEvent::ERROR_EVENT, {this, [face = face.get()] {
                                                           if (face->sImage() != faceOf({}))
                                                               face->loadImage(faceOf({}));
                                                       }});
    return face;
}

QString GUIPlayerPortrait::faceOf(const QString& sFaceURL)
{
    return sFaceURL.isEmpty() ? u"shirt/players_face.swf"_s : sFaceURL;
}

void GUIPlayerPortrait::setData(const QString& sFaceURL, const KQ_Struct_Jersey& jersey)
{
    setFace(sFaceURL);
    setShirtData(jersey);
}

void GUIPlayerPortrait::setFace(const QString& sFaceURL)
{
    const QString sFace = faceOf(sFaceURL);
    if (sFace == _sFace)
        return;
    // While the new face loads, no face is better than that of another footballer.
    _imgFace->clear();
    _sFace = sFace;
    _imgFace->loadImage(sFace);
}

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
