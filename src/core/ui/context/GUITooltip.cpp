#include "core/ui/context/GUITooltip.h"

#include "core/events/ElementToolTipEvent.h"
#include "core/ui/Controller.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"

namespace {

// The margin around the text in the light panel.
constexpr double Margin = 10;

} // namespace

GUITooltip::GUITooltip(GUIElement* alignElement, const QString& sAlign, bool bBuild)
    : GUIContextContainer(alignElement, Controller::spTooltips(), bBuild),
      _sAlign(sAlign)
{}

void GUITooltip::init()
{
    GUIContextContainer::init();
    StyleGUISimpleContextContainer& bubble = *styleGUISimpleContextContainer();
    bubble.nContextType = GUI_Enum_ContextContainerType::TOOLTIP;
    bubble.sAlign = _sAlign;
    bubble.bOpeningOnBuild = bubble.bDestroyOnClose = false;
    bubble.colorGradDescrBG.aAlpha = {0.9};
    bubble.lineStyleDescrOutline = {1, 0x3C3C3C, 0.9};
    StyleGUIContextContainer& context = *styleGUIContextContainer();
    context.bTitleBar = context.bDrawSeperator = context.bEnableCloseButton = false;
    context.bDrawLightBG = context.bOnlyTells = true;
    _width = MAX_WIDTH;
    _height = context.nHeightTitleBar + 4;
}

void GUITooltip::build()
{
    GUIContextContainer::build();
    _nTextWidth = std::max(0.0, _width - 2 * (INLAY_POS_X + Margin));
    LabelLook look = colorText(UtilsColor::COLOR_TEXT_LIGHTGREY).wrapped().lineSpacing(4).center();
    // The text grows with the tooltip when that opens.
    look.bAnimated = true;
    _txtComment = makeText(inlayContainer(), {Margin, Margin}, look);
}

void GUITooltip::setLocaText(const QString& sTextKey, const Value& oReplace)
{
    setText(GLocale::getLang(sTextKey, oReplace));
}

void GUITooltip::setText(const QString& sText)
{
    _txtComment->setText(sText);
    fitToTexts();
}

void GUITooltip::fitToTexts()
{
    // Lets the text wrap at the full width first, to see how much room it needs.
    _txtComment->setSize(_nTextWidth);
    const QPointF size = _txtComment->spriteSize();
    // Without a text the tooltip keeps its size.
    if (size.y() <= 0)
        return moveToPosition();
    constexpr double Air = 10;
    // Makes the tooltip wider for a title that is longer than the text.
    const double nWidth = std::max<double>(size.x() + Air, txtTitle() ? txtTitle()->textWidth() : 0);
    _txtComment->setSize(nWidth);
    resize(std::round(nWidth + 2 * (INLAY_POS_X + Margin)),
           std::round(size.y() + Air + inlayContainer()->y() + INLAY_POS_Y + 2 * Margin));
}

void GUITooltip::open(bool bAnimate, GUIElement* contextTrigger)
{
    // Since the last time the element may have moved, or the title have changed.
    if (!bOpen())
        fitToTexts();
    GUIContextContainer::open(bAnimate, contextTrigger);
}

void GUITooltip::playOpenSound() { playSound(u"sounds/sfx_tooltip.mp3"_s); }

void GUIClickTooltip::init()
{
    GUITooltip::init();
    hideAutomatically(true);
}

void GUIClickTooltip::build()
{
    GUITooltip::build();
    alignElement()->addEventListener(ElementToolTipEvent::TOOLTIP_SHOW_EVENT, {this, &GUIClickTooltip::onShow});
}

void GUIClickTooltip::hideAutomatically(bool bAuto, int nDisplayDuration)
{
    styleGUIContextContainer()->nMillisecondsToClose = bAuto ? nDisplayDuration : 0;
}

void GUIClickTooltip::onShow() { open(Animated, alignElement()); }
