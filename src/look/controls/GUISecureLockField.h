#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"

class GUIImage;
class GUIText;

class StyleSecureLockField : public Object {
public:
    QString imageLocked = u"icons/lock_closed.swf"_s;
    QString imageUnlocked = u"icons/lock_open.swf"_s;
    quint32 numberOfLocks = 3;
    double lockSizeWidth = 15;
    double lockSizeHeight = 17;
    // The gap before the first lock.
    double imageSpace = 3;
    Rgb labelFontColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
};

// Shows how strong a password is, by a row of locks and in words. The stronger it is, the more locks are closed. The
// field is empty until setSecureLevel() is called.
class GUISecureLockField : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the strength as the gateway measures it, from 0 to 3.
    void setSecureLevel(quint32 securityLevel);

    const Ref<StyleSecureLockField>& styleSecureLockField() const { return _styleSecureLockField; }

protected:
    void build() override;

private:
    Ref<StyleSecureLockField> _styleSecureLockField = make<StyleSecureLockField>();
    std::vector<Ref<GUIImage>> _imgLocks;
    Ref<GUIText> _txtLevel;
};
