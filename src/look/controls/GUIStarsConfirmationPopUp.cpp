#include "look/controls/GUIStarsConfirmationPopUp.h"

#include "core/drawing/Pen.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/Controller.h"
#include "core/ui/GUIUtils.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/UtilsColor.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUIStarsButton.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/input/Pointer.h"
#include "runtime/time/Tween.h"

constexpr double Margin = 28, Gap = 12;

static Ref<GUIText> addText(KQSprite* spParent, double x, double y, double nWidth)
{
    return makeText(spParent, {x, y, nWidth}, greyText().wrapped());
}

GUIStarsConfirmationPopUp::GUIStarsConfirmationPopUp(const QString& sWhat)
    : GUI_KQ_Window(Controller::spPopup()),
      _sWhat(sWhat)
{}

void GUIStarsConfirmationPopUp::constructed()
{
    GUI_KQ_Window::constructed();
    setSize();
    // The window grows for languages that need more room.
    const double nEnd = _cbDontAskAgain->y() + _cbDontAskAgain->height() + Gap;
    if (nEnd <= getContainerHeight())
        return;
    resize(_width, getTitleBarHeight() + nEnd);
    GUIUtils::centerInStage(this);
}

void GUIStarsConfirmationPopUp::init()
{
    GUI_KQ_Window::init();
    _width = 480;
    _height = 411;
    styleGUIWindow()->bDrawOkButton = false;
    styleGUIWindow()->bIsModal = true;
}

void GUIStarsConfirmationPopUp::build()
{
    constexpr double AboveRequest = 32;
    GUI_KQ_Window::build();
    setLocaTitle(u"label_use_stars_caps"_s);
    const double nWidth = getContainerWidth() - 2 * Margin;
    _txtRequest = addText(getContainer(), Margin, buildExplanation() + AboveRequest, nWidth);
    _txtRequest->setAlign(GUI_Enum_Alignment::CENTER);
    // The request gets its text only with the price. It has room for one line.
    buildAnswers(_txtRequest->y() + StyleGUIText::getTextSize(StyleGUIText::STD));
}

// Builds the explanation, and returns where it ends.
double GUIStarsConfirmationPopUp::buildExplanation()
{
    constexpr double PanelWidth = 250, PanelHeight = 112, BelowCaption = 24, LeastHeight1 = 42, LeastHeight2 = 38;
    constexpr double Faded = 0.6;
    const double nWidth = getContainerWidth() - 2 * Margin;
    double y = Margin;
    for (const auto& [sLocaId, nLeastHeight] :
         {std::pair(u"text_use_stars_1"_s, LeastHeight1), std::pair(u"text_use_stars_2"_s, LeastHeight2)}) {
        const Ref<GUIText> text = addText(getContainer(), Margin, y, nWidth);
        text->setLocaText(sLocaId);
        y += std::max(nLeastHeight, text->textHeight() + Gap);
    }

    const auto contExample = make<GUI_KQ_Content>(getContainer());
    contExample->setSize(PanelWidth, PanelHeight);
    contExample->move((getContainerWidth() - PanelWidth) / 2, y);
    const Ref<GUIText> caption = addText(contExample->getContainer(), Gap, Gap, PanelWidth - 2 * Gap);
    caption->setLocaText(u"label_examples_colon"_s);

    const auto btnExample = make<GUIStarsButton>(contExample->getContainer());
    btnExample->styleGUIButtonBehavior()->bIsClickable = false;
    btnExample->alpha(Faded);
    setUpButton(*btnExample,
                {(PanelWidth - Style::BUTTON_WIDTH()) / 2, caption->y() + caption->height() + BelowCaption,
                 Style::BUTTON_WIDTH(), Style::BUTTON_HEIGHT()},
                u"label_buy_caps"_s);
    return y + PanelHeight;
}

void GUIStarsConfirmationPopUp::buildAnswers(double y)
{
    constexpr double Wider = 1.2, AboveButtons = 30, BelowButtons = 20, LineMargin = 16, BoxX = 20;
    const double nWidth = getContainerWidth(), nButton = Wider * Style::BUTTON_WIDTH();
    y += AboveButtons;
    const auto btnCancel = makeButton(getContainer(), {nWidth / 2 - nButton - Gap, y, nButton}, u"label_cancel_caps"_s,
                                      {this, &GUIStarsConfirmationPopUp::onCancel});
    btnCancel->bRedColored(true);

    _btnStars = make<GUIOrderButton<GUIStarsButton>>(getContainer());
    _btnStars->styleGUI_Stars_Button()->bShowStarsIcon = true;
    setUpButton(*_btnStars, {btnCancel->x() + nButton + Gap, y, nButton}, u"label_redeem_caps"_s,
                {this, &GUIStarsConfirmationPopUp::onConfirm});

    y += btnCancel->height() + BelowButtons;
    Pen pen(getContainer());
    pen.lineStyle(1, UtilsColor::COLOR_DATAGRID_BG_GRAY_LIGHT);
    pen.drawLine(LineMargin, y, nWidth - LineMargin, y);

    _cbDontAskAgain = make<GUI_KQ_CheckBox>(getContainer());
    _cbDontAskAgain->styleGUICheckBox()->styleGUITextLabel->bBold = false;
    _cbDontAskAgain->setSize();
    _cbDontAskAgain->move(BoxX, y + Gap);
    _cbDontAskAgain->setLocaLabel(u"text_dont_show"_s);
}

void GUIStarsConfirmationPopUp::onButtonGone()
{
    _bHasButton = false;
    // Waits a moment, since a new button may take over the question.
    delayedCall(0, {this, &GUIStarsConfirmationPopUp::endWithoutButton});
}

void GUIStarsConfirmationPopUp::endWithoutButton()
{
    if (!_bHasButton)
        destroy();
}

GUIStarsConfirmationPopUp* GUIStarsConfirmationPopUp::takeOver(const QString& sWhat)
{
    const Sprite* const popups = Controller::spPopup();
    for (int i = 0; i < popups->numChildren(); ++i) {
        auto* const question = as<GUIStarsConfirmationPopUp>(popups->childAt(i));
        if (question && question->_sWhat == sWhat && !question->_bIsAnswered && !question->_bHasButton) {
            question->_bHasButton = true;
            return question;
        }
    }
    return nullptr;
}

void GUIStarsConfirmationPopUp::setCurrStarsValue(qint64 nStars)
{
    // A yes to the price before does not count for this one.
    _bIsAnswered = false;
    if (std::exchange(_nStars, nStars) == nStars)
        return;
    // A tap that has just begun was meant for the old price, and is lost.
    Pointer::getInstance()->cameUp(this);
    _txtRequest->setLocaText(u"text_use_stars_request"_s,
                             Value::record({{u"0"_s, Conversion::number(double(nStars))}}));
    _btnStars->setValue(nStars);
}

// Takes a tap on the window's cross for a no.
void GUIStarsConfirmationPopUp::onClick(const ElementMouseEvent&) { answer(false); }

void GUIStarsConfirmationPopUp::answer(bool bYes)
{
    if (std::exchange(_bIsAnswered, true))
        return;
    // The window is held: whoever hears the answer may destroy it.
    const Ref<GUIStarsConfirmationPopUp> held = this;
    dispatchEvent(DecisionEvent(DecisionEvent::EVENT, nullptr, bYes));
    // If the price has changed meanwhile, the listener has called setCurrStarsValue(). Then the question stays open.
    if (!_bIsAnswered || bIsDestroyed())
        return;
    // The tick counts only with a yes: whoever says no must not pay with his next tap, unasked.
    if (bYes && _cbDontAskAgain->bIsSelected())
        Settings::STARS_CONFIRMATION(false);
    close();
}
