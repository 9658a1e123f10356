#include "core/ui/popup/GUIPopUpMessage.h"

#include "core/drawing/Pen.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"

#include <numbers>

namespace {

constexpr double TextFromTop = 16;

} // namespace

void GUIPopUpMessage::setMessage(const QString& sMessage, const QString& align, double nWidth)
{
    // The height of title bar, margins and button.
    const double nBaseHeight = 134 + Style::BUTTON_HEIGHT();
    const int nMargin = Style::MARGIN_STD();
    if (!bIsBuilt())
        setSize(nWidth > 0 ? nWidth : 2 * Style::BUTTON_WIDTH() + 3 * nMargin, nBaseHeight);
    _txtMessage->styleGUIText()->sAlign = align;
    _txtMessage->setText(sMessage);

    constexpr double StageMargins = 100;
    const double nTextHeight = _txtMessage->textHeight();
    resize(_width, std::min(Style::STAGE_HEIGHT() - StageMargins, nBaseHeight + nTextHeight));
    // Lays a light sheen behind the letters.
    const ColorGradientDescriptor sheen = {{0xFFFFFF, 0xFFFFFF}, {0.2, 0.1}, {0, 255}, std::numbers::pi / 2};
    Pen pen(_txtMessage->spTextContainer());
    pen.clear();
    const double nTextWidth = _txtMessage->textWidth();
    pen.drawRect(GUIText::alignedX(align, _txtMessage->width() - nTextWidth), 0, nTextWidth, nTextHeight, sheen);
    _scrollPane->update();
    // The text always leaves room for a scroll bar. If there is none, the text moves into that room.
    const double nBar = _scrollPane->width() - _scrollPane->getContainerWidth();
    _txtMessage->move(_scrollPane->isVerticalScrollBarVisible() ? 0 : GUIText::alignedX(align, nBar));
}

void GUIPopUpMessage::build()
{
    GUIPopUp::build();
    btnOnly()->setLabel(styleGUIPopUp()->positiveLabel());
    btnYes()->hide();

    const int nMargin = Style::MARGIN_STD();
    const double nInnerWidth = _width - 2 * nMargin;
    _scrollPane = make<GUIBlittedScrollPane>(getContainer());
    _scrollPane->styleGUIBlittedScrollPane()->bDrawBackground = true;
    _scrollPane->setSize(nInnerWidth, scrollPaneHeight());
    _scrollPane->move(nMargin, TextFromTop);

    _txtMessage = makeText<GUITextHtml>(_scrollPane->getContainer(), {.w = _scrollPane->getContainerWidth()},
                                        greyText().wrapped().lineSpacing(4));
}

double GUIPopUpMessage::scrollPaneHeight() const { return btnNo()->y() - 2 * TextFromTop; }

void GUIPopUpMessage::doResize()
{
    GUIPopUp::doResize();
    repositionButtonElements();
    _scrollPane->resize(Unset, scrollPaneHeight());
}

void GUIPopUpMessage::repositionButtonElements()
{
    btnNo()->move((getContainerWidth() - btnNo()->width()) / 2, btnNo()->y() - Style::MARGIN_STD());
}

void GUIPopUpMessage::showHeaderBtnClose(bool state) { btnClose()->bIsVisible(state); }
