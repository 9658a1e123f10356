#include "look/panels/GUISimpleWindow.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/text/MakeText.h"
#include "look/panels/GUIInfoContainer.h"

void GUISimpleWindow::init()
{
    _width = 824;
    _height = 452;
    // The window takes all touches, so that none reaches what lies below.
    getContent()->mouseEnabled(true);
}

void GUISimpleWindow::build()
{
    constexpr double TitleX = 16, TitleMargins = 48, Margin = 10, BelowHeader = 12;
    const StyleGUISimpleWindow& style = *_styleGUISimpleWindow;
    _spBackground = SpritePool::getSprite(getContent());
    drawBackground();

    _txtTitle = makeText(getContent(), {.w = _width - TitleMargins}, whiteText().bold());
    _txtTitle->move(TitleX, (HEADER_HEIGHT - _txtTitle->height()) / 2, Rounded);

    if (style.bCloseButton) {
        constexpr double Size = 24;
        _btnClose = make<GUIWindowCloseButton>(getContent(), BuildLater);
        _btnClose->styleGUIButton()->colorDescrBG = {0x878787, 1};
        _btnClose->setSize(Size, Size);
        _btnClose->move(_width - Size - Margin, (HEADER_HEIGHT - Size) / 2);
        _btnClose->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUISimpleWindow::onClickClose});
    }
    if (style.bDrawInnerContainer) {
        _containerInside = make<GUIInfoContainer>(getContent());
        _containerInside->styleGUIContainer()->bHasTitleBar = false;
        _containerInside->move(Margin, HEADER_HEIGHT);
        _containerInside->setSize(_width - 2 * Margin, _height - HEADER_HEIGHT - BelowHeader);
    }
    if (style.glowWindow && Settings::FILTER_ON())
        getContent()->filters({*style.glowWindow});
}

void GUISimpleWindow::drawBackground()
{
    const StyleGUISimpleWindow& style = *_styleGUISimpleWindow;
    Pen(_spBackground).drawRoundRect(0, 0, _width, _height, Rounding(), {style.nColorContent, style.nAlphaContent});
}

void GUISimpleWindow::setLocaTitle(const QString& sLocaId, const Value& oReplace)
{
    _txtTitle->setLocaText(sLocaId, oReplace);
}

void GUISimpleWindow::setTitle(const QString& sTitle)
{
    _txtTitle->setText(sTitle);
    _txtTitle->fitIntoLine();
}

void GUISimpleWindow::containerInside(const Ref<GUIInfoContainer>& container) { _containerInside = container; }

void GUISimpleWindow::onClickClose(const ElementMouseEvent& event)
{
    if (event.element() == _btnClose)
        close();
}

void GUISimpleWindow::close() { dispatchEvent(ElementEvent(ElementEvent::CLOSE_EVENT, this)); }
