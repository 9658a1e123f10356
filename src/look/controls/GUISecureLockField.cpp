#include "look/controls/GUISecureLockField.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"

void GUISecureLockField::build()
{
    constexpr double TextGap = 8, TextY = 3, TextWidth = 250;
    const StyleSecureLockField& style = *_styleSecureLockField;
    double x = style.imageSpace;
    for (quint32 i = 0; i < style.numberOfLocks; ++i, x += style.lockSizeWidth) {
        const auto image = make<GUIImage>(getContent());
        image->styleGUIImage()->bImageTinted = true;
        image->move(x, 0);
        image->setSize(style.lockSizeWidth, style.lockSizeHeight);
        _imgLocks.push_back(image);
    }
    _txtLevel = makeText(getContent(), {x + TextGap, TextY, TextWidth}, colorText(style.labelFontColor));
}

void GUISecureLockField::setSecureLevel(quint32 securityLevel)
{
    // The texts of the levels from 0 on. The first two share one. There is none for a higher level: then the last text
    // stays.
    static constexpr Literal Labels[] = {u"label_security_no", u"label_security_no", u"label_security_low",
                                         u"label_security_med"};
    if (securityLevel < std::size(Labels))
        _txtLevel->setLocaText(Labels[securityLevel]);
    for (quint32 i = 0; i < _imgLocks.size(); ++i) {
        const bool bLocked = i < securityLevel;
        GUIImage& image = *_imgLocks[i];
        image.styleGUIImage()->nTintColor = bLocked ? UtilsColor::COLOR_KQ_GREEN : UtilsColor::COLOR_GRAY_MIDDLE;
        image.loadImage(bLocked ? _styleSecureLockField->imageLocked : _styleSecureLockField->imageUnlocked);
        image.tintImage();
    }
}
