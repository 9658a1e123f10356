#include "views/opponent/screens/opponentSocial/GUIClubPicker.h"

#include "core/events/ElementEvent.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/util/GLocale.h"
#include "look/controls/MakeButton.h"
#include "runtime/input/PointerEvent.h"
#include "views/opponent/screens/opponentSocial/GUIOpponentClubElement.h"

static constexpr double Gap = 8, Step = GUIOpponentClubElement::HEIGHT + Gap;

void GUIClubPicker::build()
{
    const double nButton = nButtonPart > 0 ? std::round(_width * nButtonPart) : Style::BUTTON_WIDTH();
    _button = makeButton(this, {0, 0, nButton}, _sLocaButton, {this, &GUIClubPicker::onButton});
    _button->move((_width - _button->width()) / 2, _height - _button->height(), Rounded);
    _button->disable(GLocale::getLang(u"text_select_club"_s));
    const auto frame = make<GUI_KQ_Content>(this);
    frame->styleGUIContent()->rounding.setAll(1);
    frame->styleGUI_KQ_Content()->colorGradDescrBG = {{UtilsColor::COLOR_CONTAINER_BG_GRAY_LIGHT}, {1}, {0}};
    frame->setSize(_width, _button->y() - Gap);
    _pane = make<GUIBlittedScrollPane>(frame->getContainer());
    _pane->styleGUIBlittedScrollPane()->nMarginBottom = Gap;
    _pane->setSize(frame->width(), frame->height());
    addEventListener(DisplayEvent::ENTER_FRAME, {this, &GUIClubPicker::makeSeen});
}

GUIElement* GUIClubPicker::list() const { return _pane; }

void GUIClubPicker::setData(const QList<Ref<Data_account_club>>& clubs)
{
    for (const Ref<GUIOpponentClubElement>& element : std::exchange(_elements, {}))
        if (element)
            element->destroy();
    _clubs = clubs;
    _elements.resize(std::size_t(clubs.size()));
    choose(nullptr);
    _pane->setContentSize(Unset, double(clubs.size()) * Step);
    makeSeen();
}

const Ref<GUIOpponentClubElement>& GUIClubPicker::elementOf(qsizetype nIndex)
{
    Ref<GUIOpponentClubElement>& element = _elements.at(std::size_t(nIndex));
    if (element)
        return element;
    element = make<GUIOpponentClubElement>(_pane->getContainer(), _clubs[nIndex], bDrawOnlineStatus);
    element->setSize(_pane->getContainerWidth() - 2 * Gap, GUIOpponentClubElement::HEIGHT);
    element->move(Gap, Gap + double(nIndex) * Step);
    element->buttonMode(true);
    element->addEventListener(PointerEvent::CLICK, {this, [this, element = element.get()] { choose(element); }});
    return element;
}

// Makes the clubs that have come into view. Called before each frame.
void GUIClubPicker::makeSeen()
{
    const double nTop = -_pane->getScrollContentY(), nBottom = nTop + _pane->getVisibleHeight();
    const auto nFirst = std::max<qsizetype>(0, qsizetype(nTop / Step) - 1);
    for (qsizetype i = nFirst; i < _clubs.size() && double(i) * Step < nBottom; ++i)
        elementOf(i);
}

void GUIClubPicker::lock(qsizetype nIndex)
{
    constexpr double Dimmed = 0.35;
    GUIOpponentClubElement& element = *elementOf(nIndex);
    element.alpha(Dimmed);
    element.mouseEnabled(false);
    element.mouseChildren(false);
}

void GUIClubPicker::choose(const Ref<GUIOpponentClubElement>& element)
{
    for (const Ref<GUIOpponentClubElement>& other : _elements)
        if (other)
            other->select(other == element);
    _chosen = element ? element->dataAccountClub() : nullptr;
    enableIf(_button, bool(_chosen), GLocale::getLang(u"text_select_club"_s));
}

void GUIClubPicker::onButton() { dispatchEvent(ElementEvent(ElementEvent::ACTION_EVENT, this)); }
