#include "views/login/GUIFirstLogin.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"

constexpr double ButtonWidth = 272, ButtonHeight = 54, Distance = 102;

// Makes the button quieter than the green ones beside it.
static void makeLight(GUI_KQ_Button& button)
{
    button.styleGUI_KQ_Button()->colorGradDescrBG.aColor = {UtilsColor::COLOR_CONTAINER_LINE,
                                                            UtilsColor::COLOR_CONTAINER_LINE};
    button.styleGUI_KQ_Button()->lineStyleDescrOutline.nColor = UtilsColor::COLOR_GRAY_DARK;
    button.styleGUIButton()->styleGUITextLabel->nColor = UtilsColor::COLOR_QUEUE_BACKGROUND;
    button.redraw();
}

void GUIFirstLogin::constructed()
{
    constexpr double Width = 400, HeightForTwoButtons = 238;
    GUIElement::constructed();
    setSize(Width, HeightForTwoButtons + (_bHasClub ? Distance : 0));
}

void GUIFirstLogin::build()
{
    constexpr double Opacity = 0.8;
    const auto panel = make<GUI_KQ_Content>(this);
    panel->styleGUIContent()->rounding.setAll(0);
    panel->styleGUI_KQ_Content()->colorGradDescrBG = {{UtilsColor::COLOR_QUEUE_BACKGROUND}, {Opacity}, {0}};
    panel->styleGUI_KQ_Content()->lineStyleDescrOutline.nColor = UtilsColor::COLOR_GRAY_MIDDLE;
    panel->setSize(_width, _height);

    if (_bHasClub)
        buildChoice(u"label_my_club_caps"_s, u"text_saved_login_app"_s, RETURN_EVENT);
    makeLight(*buildChoice(u"label_login_caps"_s, _bHasClub ? u"text_otherlogin_app"_s : u"text_logininfo_app"_s,
                           ElementEvent::LOGIN_EVENT));
    buildChoice(u"label_new_club_caps"_s, u"text_play_app"_s, ElementEvent::OPEN_EVENT);
}

Ref<GUI_KQ_Button> GUIFirstLogin::buildChoice(const QString& sLabel, const QString& sText, const QString& sEvent)
{
    constexpr double Gap = 8;
    const double y = std::exchange(_nextY, _nextY + Distance);
    const auto button = make<GUI_KQ_Button>(this);
    button->styleGUIButton()->styleGUITextLabel->nIdFormat = StyleGUIText::STD_XL;
    setUpButton(*button, {(_width - ButtonWidth) / 2, y, ButtonWidth, ButtonHeight}, sLabel,
                {this, [this, sEvent] { dispatchEvent(ElementEvent(sEvent, this)); }});
    makeText(this, {0, y + ButtonHeight + Gap, _width}, whiteText().center(), sText);
    return button;
}
