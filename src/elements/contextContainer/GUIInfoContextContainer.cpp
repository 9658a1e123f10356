#include "elements/contextContainer/GUIInfoContextContainer.h"

#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUITextHtml.h"
#include "look/panels/GUIInfoContainer.h"

namespace {

// The margins of the panel in the balloon, and of what is in the panel.
constexpr double PanelMargin = 8, Margin = 12;

} // namespace

void GUIInfoContextContainer::init()
{
    GUISimpleContextContainer::init();
    StyleGUISimpleContextContainer& style = *styleGUISimpleContextContainer();
    style.bFilter = false;
    style.bOpeningOnBuild = true;
    style.bDestroyOnClose = true;
    style.sAlign = GUI_Enum_Alignment::RIGHT;
}

void GUIInfoContextContainer::build()
{
    // The base would open the bubble before its parts are there. Those who listen to the opening must find them.
    bool& bOpeningOnBuild = styleGUISimpleContextContainer()->bOpeningOnBuild;
    const bool bOpens = std::exchange(bOpeningOnBuild, false);
    GUISimpleContextContainer::build();
    bOpeningOnBuild = bOpens;
    buildElements();
    if (_styleGUIInfoContextContainer->bDrawDropShadow && Settings::FILTER_ON())
        filters({DropShadowFilter{
            .distance = 3, .angle = 90, .color = 0x000000, .alpha = 0.3, .blurX = 9, .blurY = 9, .quality = 2}});
    if (bOpens)
        open(!Animated);
}

void GUIInfoContextContainer::buildElements()
{
    _container = make<GUIInfoContainer>(getContainer());
    _container->styleGUIContainer()->bHasTitleBar = false;
    _container->styleGUIInfoContainer()->bDropShadow = false;
    _container->move(PanelMargin, PanelMargin);
    _container->setSize(_width - 2 * PanelMargin, _height - 2 * PanelMargin);
    if (_styleGUIInfoContextContainer->bShowIcon)
        buildIcon();

    _txt = _styleGUIInfoContextContainer->bUseHtmlText ? make<GUITextHtml>(_container->getContainer())
                                                       : make<GUIText>(_container->getContainer());
    _txt->styleGUIText()->bIsMultiline = true;
    _txt->styleGUIText()->nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    _txt->styleGUIText()->nLineSpacing = 3;
    _txt->move(xText(), Margin, Rounded);
    _txt->setSize(nTextWidth());
}

void GUIInfoContextContainer::buildIcon()
{
    const double nSide = _container->height() - 2 * Margin;
    _imgIcon = make<GUIImage>(_container->getContainer());
    StyleGUIImage& style = *_imgIcon->styleGUIImage();
    style.bImageCentered = true;
    style.tint(Settings::ALPHA_ON() ? UtilsColor::COLOR_GRAY_MIDDLE : UtilsColor::COLOR_GRAY_LIGHT);
    _imgIcon->alpha(Settings::ALPHA_ON() ? 0.7 : 1);
    _imgIcon->move(Margin, Margin);
    _imgIcon->setSize(nSide, nSide);
}

double GUIInfoContextContainer::xText() const { return Margin + (_imgIcon ? _imgIcon->x() + _imgIcon->width() : 0); }

double GUIInfoContextContainer::nTextWidth() const { return _container->width() - xText() - Margin; }

void GUIInfoContextContainer::setData(const Content& content)
{
    if (_imgIcon)
        _imgIcon->loadImage(content.sIcon);
    _txt->setLocaText(content.sLocaId, content.oReplace);
    _txt->move(GUIElement::Unset, std::floor((_container->height() - _txt->height()) / 2) - 1);
}

void GUIInfoContextContainer::doResize()
{
    GUISimpleContextContainer::doResize();
    _container->resize(_width - 2 * PanelMargin, _height - 2 * PanelMargin);
    _txt->move(xText(), Margin, Rounded);
    _txt->resize(nTextWidth());
}
