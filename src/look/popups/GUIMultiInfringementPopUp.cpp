#include "look/popups/GUIMultiInfringementPopUp.h"

#include "core/datas/Data.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/GUIFormField.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/calls/InfringementController.h"
#include "game/rules/Mapping.h"
#include "game/rules/Rules.h"
#include "look/controls/DraftOf.h"
#include "look/controls/GUIStatusBar.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/panels/GUIInfoContainer.h"

namespace {

// What can be reported. The language file calls that "asperse".
constexpr Literal Types[] = {Rules::ASPERSE_CLUB_NAME, Rules::ASPERSE_CLUB_EMBLEM, Rules::ASPERSE_CLUB_ARENA,
                             Rules::ASPERSE_MANAGER, Rules::ASPERSE_PRIVATE_MESSAGE};
constexpr double PanelWidth = 321, PanelHeight = 238, PanelMargin = 18, Gap = 32;

} // namespace

void GUIMultiInfringementPopUp::constructed()
{
    GUIPopUp::constructed();
    setSize();
}

void GUIMultiInfringementPopUp::setData(const Ref<Data>& data)
{
    _data = data;
    keepDraftOf(_ffInput, sDraft());
    _ffInput->setFocus();
}

QString GUIMultiInfringementPopUp::sDraft() const { return u"report "_s + QString::number(_data->id()); }

void GUIMultiInfringementPopUp::init()
{
    GUIPopUp::init();
    _width = 778;
    _height = 353;
}

void GUIMultiInfringementPopUp::build()
{
    constexpr double Margin = 12;
    GUIPopUp::build();
    setTitle(GLocale::getLang(u"label_infringement_caps"_s));

    _txtSuccess = makeText(getContainer(), {Margin, Margin, getContainerWidth() - 2 * Margin},
                           greyText().wrapped().center(), u"text_infringement_reported"_s);
    _txtSuccess->hide();

    buildReasons();
    buildInput();

    btnNo()->setLocaLabel(u"label_cancel_caps"_s);
    btnNo()->bRedColored(true);
    btnNo()->redraw();
    btnNo()->move(_ffInput->getPosition().x() + Gap);
    btnYes()->setLocaLabel(u"label_doasperse_caps"_s);
    btnYes()->move(btnNo()->getPosition().x() + btnNo()->width() + 2 * Margin);
    updateSendButton();
}

void GUIMultiInfringementPopUp::buildReasons()
{
    constexpr double CaptionX = 12, CaptionY = 16, BoxX = 24, ToFirstBox = 12, BoxGap = 8;
    constexpr double BarWidth = 317, BarHeight = 41, BelowBar = 2;
    _contCheckBoxes = make<GUIInfoContainer>(getContainer());
    _contCheckBoxes->styleGUIContainer()->bHasTitleBar = false;
    _contCheckBoxes->move(PanelMargin, PanelMargin);
    _contCheckBoxes->setSize(PanelWidth, PanelHeight);

    const auto txtType = makeText(_contCheckBoxes->getContainer(), {CaptionX, CaptionY, PanelWidth - 2 * CaptionX},
                                  greyText().wrapped(), u"text_reason"_s);

    double y = txtType->y() + txtType->height() + ToFirstBox;
    for (const Literal& type : Types) {
        const Ref<GUICheckBox> box = make<GUI_KQ_CheckBox>(_contCheckBoxes->getContainer());
        box->styleGUICheckBox()->styleGUITextLabel->nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
        box->styleGUICheckBox()->styleGUITextLabel->bBold = false;
        box->setSize();
        box->move(BoxX, y);
        box->setLabel(Mapping::mapAsperseTypeToLocaString(type));
        box->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIMultiInfringementPopUp::onCheckBox});
        y += box->height() + BoxGap;
        _vectCheckboxes.push_back(box);
    }

    _infoBar = make<GUIStatusBar>(_contCheckBoxes->getContainer());
    _infoBar->styleGUIStatusBar()->nColorIcon = UtilsColor::COLOR_WHITE;
    _infoBar->styleGUIStatusBar()->styleGUITextLabel->bIsMultiline = true;
    _infoBar->styleGUIContent()->rounding = Rounding(0, 0);
    _infoBar->move((PanelWidth - BarWidth) / 2, PanelHeight - BarHeight - BelowBar);
    _infoBar->setSize(BarWidth, BarHeight);
    _infoBar->setBar(GUIStatusBar::COLOR_STATUS_BAR_BLUE, u"icons/info.swf"_s, GLocale::getLang(u"text_aspersehint"_s));
}

void GUIMultiInfringementPopUp::buildInput()
{
    constexpr double InputWidth = 375;
    _ffInput = make<GUIFormField>(getContainer());
    _ffInput->styleGUIFormField()->nRatioWidth = 1;
    StyleGUIText& style = *_ffInput->styleGUIFormField()->styleGUIInputField->styleGUITextInput->styleGUIText;
    style.bIsMultiline = true;
    style.nLineSpacing = 4;
    _ffInput->move(PanelMargin + _contCheckBoxes->getContainerWidth() + Gap, PanelMargin);
    _ffInput->setSize(InputWidth, PanelHeight);
    _ffInput->setHint(GLocale::getLang(u"label_reason"_s));
    _ffInput->setTitle(GLocale::getLang(u"label_reason"_s));
    _ffInput->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIMultiInfringementPopUp::updateSendButton});
}

void GUIMultiInfringementPopUp::updateSendButton()
{
    // Once the report is sent, a tick in the list must not enable the button again.
    if (_state != State::Editing)
        return;
    if (_ffInput->sText().isEmpty() || _vectSelectedTypes.isEmpty())
        btnYes()->disable();
    else
        btnYes()->enable();
}

void GUIMultiInfringementPopUp::onCheckBox(const ElementMouseEvent& event)
{
    const auto found = std::ranges::find(_vectCheckboxes, event.element());
    const QString sType = Types[found - _vectCheckboxes.begin()];
    if ((*found)->bIsSelected())
        _vectSelectedTypes.append(sType);
    else
        _vectSelectedTypes.removeOne(sType);
    updateSendButton();
}

void GUIMultiInfringementPopUp::enableClosing(bool bEnable)
{
    for (GUIButton* button : {btnNo().get(), static_cast<GUIButton*>(btnClose().get())})
        enableIf(button, bEnable);
}

// Runs at a tap on btnYes(). The button sends the report. Once that is done, it says OK and closes the popup.
void GUIMultiInfringementPopUp::onClick()
{
    if (_state == State::Reported)
        return close();
    _state = State::Sending;
    enableClosing(false);
    btnYes()->disable();
    InfringementController::getInstance()->sendReport(_data, _ffInput->sText(), _vectSelectedTypes,
                                                      {this, &GUIMultiInfringementPopUp::onReported},
                                                      {this, &GUIMultiInfringementPopUp::onFailed});
}

void GUIMultiInfringementPopUp::onFailed()
{
    _state = State::Editing;
    enableClosing(true);
    updateSendButton();
}

void GUIMultiInfringementPopUp::onReported()
{
    constexpr double Margin = 16;
    _state = State::Reported;
    Drafts::write(sDraft(), {});
    enableClosing(true);
    _contCheckBoxes->hide();
    _ffInput->hide();
    btnNo()->hide();
    _txtSuccess->show();

    const double nTextEnd = _txtSuccess->y() + _txtSuccess->height();
    btnYes()->setLocaLabel(u"label_ok_caps"_s);
    btnYes()->enable();
    btnYes()->move((getContainerWidth() - btnYes()->width()) / 2, nTextEnd + Margin, Rounded);
    // The button's place contains nTextEnd already. Counting it twice leaves room for the title bar.
    resize(_width, nTextEnd + btnYes()->getPosition().y() + btnYes()->height() + Margin);
}
