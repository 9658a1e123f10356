#include "elements/stadium/GUIStadiumIndicator.h"

#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/MathUtils.h"
#include "elements/stadium/PinHop.h"
#include "look/controls/GUITextCounter.h"
#include "runtime/time/Tween.h"

static constexpr Rgb ColorWork = 0x754A9B, ColorCondition = 0xDF2125;

void GUIStadiumIndicator::init() { _width = _height = SIZE; }

void GUIStadiumIndicator::build()
{
    constexpr double NumberWidth = 24, NumberHeight = 22, NumberY = 14;
    _image = make<GUIImage>(getContent());
    StyleGUIImage& style = *_image->styleGUIImage();
    style.bImageCentered = style.bEnableDropShadow = true;
    style.nTimeFadeIn = 0;
    style.dropShadow = {.distance = 6, .angle = 90, .color = 0x000000, .alpha = 0.7, .blurX = 8, .blurY = 8};
    _image->setSize(SIZE, SIZE);
    _image->move(0, -SIZE);

    LabelLook look =
        colorText(ColorWork).size(StyleGUIText::STD_XXL).bold().center().vAlign(GUI_Enum_Alignment::MIDDLE);
    // The text hops with the pin.
    look.bAnimated = true;
    _txtNumber = makeText(getContent(), {(SIZE - NumberWidth) / 2, NumberY - SIZE, NumberWidth, NumberHeight}, look);
}

void GUIStadiumIndicator::setData(const QString& sUrl, int nNum, int nDuration, bool bAllowAnimation)
{
    _image->loadImage(sUrl);
    if (sUrl == POINTER_CONDITION)
        _txtNumber->setColor(ColorCondition);
    _txtNumber->setText(QString::number(nNum));
    if (nDuration > 0 && !_txtCounter) {
        constexpr double CounterWidth = 100;
        _txtCounter = make<GUITextCounter>(getContent());
        _txtCounter->styleGUIText()->sAlign = GUI_Enum_Alignment::CENTER;
        _txtCounter->styleGUITextCounter()->bResizeText = false;
        _txtCounter->styleGUITextCounter()->sDayVisualizationType = StyleGUITextCounter::FULL_TIME;
        _txtCounter->setSize(CounterWidth);
        _txtCounter->move((SIZE - CounterWidth) / 2, 0);
        _txtCounter->alpha(0);
    }
    if (bAllowAnimation)
        hopIfAllowed();
}

void GUIStadiumIndicator::hopIfAllowed()
{
    constexpr double Height = 15;
    if (bAnimateIndicators && Settings::ANIMATIONS_ON())
        hop(this, Height, {this, &GUIStadiumIndicator::rest});
}

void GUIStadiumIndicator::rest()
{
    constexpr double Shortest = 3, Longest = 9;
    delayedCall(MathUtils::random(Shortest, Longest), {this, &GUIStadiumIndicator::hopIfAllowed});
}
