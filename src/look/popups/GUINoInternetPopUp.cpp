#include "look/popups/GUINoInternetPopUp.h"

#include "core/storage/Settings.h"
#include "core/ui/controls/GUIButton.h"
#include "game/loading/TextAssets.h"

namespace {

// Returns the text in the language in which the client ran last: the connection may be lost before this run's language
// file is there.
QString text(const QString& sKey)
{
    const QString sLocale = Settings::CCODE();
    return TextAssets::getLang(sLocale.isEmpty() ? TextAssets::DEFAULT_LANG.text() : sLocale, sKey);
}

} // namespace

void GUINoInternetPopUp::constructed()
{
    constexpr double Width = 300;
    GUIPopUpMessage::constructed();
    setMessage(text(u"text_no_connection"_s), GUI_Enum_Alignment::CENTER, Width);
}

void GUINoInternetPopUp::init()
{
    GUIPopUpMessage::init();
    styleGUIPopUp()->styleGUIWindow->bDrawCloseButton = false;
}

void GUINoInternetPopUp::build()
{
    GUIPopUpMessage::build();
    setTitle(text(u"label_error_caps"_s));
    btnOnly()->setLabel(text(u"label_again_caps"_s));
}
