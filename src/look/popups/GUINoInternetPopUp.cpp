#include "look/popups/GUINoInternetPopUp.h"

#include "core/ui/controls/GUIButton.h"
#include "game/loading/TextAssets.h"

namespace {

// Returns the text as the client brings it along: the language file may not be there, and the gateway's may have no such
// text.
QString text(const QString& sKey) { return TextAssets::getLang(TextAssets::firstLang(), sKey); }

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
