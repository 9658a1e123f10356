#pragma once

#include "core/ui/text/StyleGUIText.h"

// How a text that the player types looks, and what he may type.
class StyleGUITextInput : public Object {
public:
    // Whether the text is a password, which is shown as stars and which the keyboard does not remember.
    bool bIsPassword = false;
    // Whether the player has asked to read the password.
    bool bIsReadable = false;

    // Limits for what may be typed; 0 is no limit. nMaxLines counts only if styleGUIText->bIsMultiline.
    int nMaxChars = 0;
    int nMaxLines = 15;
    // A pattern such as "A-Za-z0-9", see AllowedCharacters; a null text allows everything.
    QString sRestrict;
    void bNumbersOnly(bool bNumbersOnly) { sRestrict = bNumbersOnly ? u"0-9"_s : QString(); }
    // The restriction for names: no signs but the full stop. Once it is enabled, it counts besides sRestrict.
    static constexpr Literal SPECIAL_CHARS = u"^!\"\\^°§$%&/()=?`²³{[]}\\\\´+*~'#\\-_,;:<>|@µ€";
    bool bEnableSpecialCharRestriction = false;
    QString sSpecialCharRestriction = SPECIAL_CHARS;

    // The title of the window in which the player types.
    QString sMobileWindowTitle;

    Ref<StyleGUIText> styleGUIText = make<StyleGUIText>();
};
