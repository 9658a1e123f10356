#include "pending/GUIEmployeePortrait.h"

#include "core/ui/controls/GUIImage.h"

void GUIEmployeePortrait::build()
{
    styleGUI_KQ_Content()->bDrawOutline = _styleEmployeePortrait->bHasOutline;
    styleGUI_KQ_Content()->bDrawBackground = _styleEmployeePortrait->bHasBackground;
    GUI_KQ_Content::build();
    _imgFace = make<GUIImage>(getContainer());
    _imgFace->styleGUIImage()->bImageCentered = true;
    _imgFace->setSize(_width, _height);
}

void GUIEmployeePortrait::loadImageByURL(const QString& sUrl) { _imgFace->loadImage(sUrl); }
