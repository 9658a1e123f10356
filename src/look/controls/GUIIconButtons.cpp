#include "look/controls/GUIIconButtons.h"

#include "core/drawing/Pen.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/pools/ShapePool.h"
#include "core/util/UtilsColor.h"

static constexpr Rgb SignColor = 0x666666;

// Adds a tick or a cross, but smaller than other icons: it would fill the whole button.
static void addSmallIcon(GUIButton* button, const QString& sIcon)
{
    constexpr double Share = 0.75, Lower = 1;
    button->addIcon(sIcon, GUI_Enum_Alignment::CENTER);
    const double nSize = Share * button->imgIcon()->width();
    button->imgIcon()->resize(nSize, nSize);
    button->imgIcon()->move((button->width() - nSize) / 2, (button->height() - nSize) / 2 + Lower);
}

void GUILoadSaveButton::init()
{
    constexpr double Size = 36;
    GUI_KQ_Button::init();
    _width = _height = Size;
    styleGUIButton()->rounding = Rounding(2, 2, 2, 2);
    styleGUI_KQ_Button()->lineStyleDescrOutline = {1, 0xFFFFFF};
    styleGUI_KQ_Button()->lineStyleDescrEdge = {0, 0, 0};
    // The animated icon needs a picture of its own, whose parts can move.
    styleGUIButton()->styleGUIImage->bUseSimpleLoader = true;
    color(_type == TYPE_SAVE ? 0xFFB600 : 0x00B2DC);
}

void GUILoadSaveButton::build()
{
    constexpr double IconAlpha = 0.85;
    GUI_KQ_Button::build();
    addIcon(sIcon(), GUI_Enum_Alignment::CENTER);
    imgIcon()->alpha(IconAlpha);
}

QString GUILoadSaveButton::sIcon() const
{
    return (_type == TYPE_SAVE ? u"icons/preset_save"_s : u"icons/preset_load"_s) +
           (_bFlash ? u"_animated.swf"_s : u".swf"_s);
}

void GUILoadSaveButton::color(Rgb nColor) { styleGUI_KQ_Button()->colorGradDescrBG = {{nColor}, {1}, {0}}; }

void GUILoadSaveButton::setSaveStatus(bool bUnsaved)
{
    if (_type != TYPE_SAVE)
        return;
    color(bUnsaved ? 0xDD2222 : 0xFFB600);
    redraw();
}

void GUILoadSaveButton::setFlash(bool bFlash)
{
    if (std::exchange(_bFlash, bFlash) != bFlash)
        imgIcon()->loadImage(sIcon());
}

void GUIFacebookButton::init()
{
    GUI_KQ_Button::init();
    styleGUI_KQ_Button()->colorGradDescrBG = {{0x5672AE}, {1}, {0}};
    styleGUI_KQ_Button()->lineStyleDescrOutline.nColor = 0x3B5998;
    styleGUIButton()->nIconMargin = 0;
}

void GUIFacebookButton::build()
{
    GUI_KQ_Button::build();
    addIcon(u"icons/facebook.swf"_s, GUI_Enum_Alignment::LEFT);
    setLocaLabel(u"label_register_caps"_s);

    // The logo is cut at the button's round corners.
    const double nIcon = imgIcon()->width();
    const Rounding& corners = styleGUIButton()->rounding;
    const Ref<Shape> shMask = ShapePool::getShape(getContent());
    Pen(shMask).drawRoundRect(1, 2, nIcon - 2, nIcon - 3, Rounding(corners.nTL, 0, corners.nBL, 0), 0x000000);
    imgIcon()->mask(shMask);
    Pen line(ShapePool::getShape(getContent()));
    line.lineStyle(1, styleGUI_KQ_Button()->lineStyleDescrOutline.nColor);
    line.drawLine(nIcon, 1, nIcon, _height - 2);
}

void GUIContextButton::init()
{
    GUI_KQ_Button::init();
    styleGUIButton()->bDrawBG = false;
    styleGUIButton()->styleGUIImage->tint(SignColor);
}

void GUIContextButton::build()
{
    GUI_KQ_Button::build();
    addIcon(u"icons/view_list.swf"_s, GUI_Enum_Alignment::CENTER);
}

void GUIButtonExpand::init()
{
    GUI_KQ_Button::init();
    styleGUIButton()->bDrawBG = false;
    styleGUIButton()->styleGUITextLabel->nColor = SignColor;
}

void GUIButtonExpand::build()
{
    GUI_KQ_Button::build();
    Pen pen(getContent());
    pen.lineStyle(2, SignColor);
    // The fill is invisible, but lets the whole circle take taps.
    pen.drawCircle(_width / 2, _width / 2, _width / 2, {0xFFFFFF, 0});
    setLabel(sSign());
    setLabelPosition(0, Unset, GUI_Enum_Alignment::CENTER, _width);
}

void GUICheckButton::build()
{
    GUI_KQ_Button::build();
    addSmallIcon(this, u"icons/checkmark_on.swf"_s);
}

void GUIXButton::init()
{
    GUI_KQ_Button::init();
    bRedColored(true);
}

void GUIXButton::build()
{
    GUI_KQ_Button::build();
    addSmallIcon(this, u"icons/checkmark_off.swf"_s);
}

void GUIPlayCardButton::init()
{
    GUI_KQ_Button::init();
    _width = _height = 32;
    styleGUIButton()->nIconMargin = 10;
    styleGUIButton()->styleGUIImage->tint(UtilsColor::COLOR_WHITE);
}

void GUIPlayCardButton::build()
{
    GUI_KQ_Button::build();
    if (bLabel)
        setLocaLabel(u"label_card_caps"_s);
    // CENTER puts the icon and the label side by side in the middle. Without a label the icon of a wide button is at
    // its left end.
    const bool bIsWide = _width > _height;
    addIcon(u"icons/cardslot.swf"_s, bIsWide && !bLabel ? GUI_Enum_Alignment::LEFT : GUI_Enum_Alignment::CENTER);
    bIsVisible(ViewOwner::current().bUserMenu());
}
