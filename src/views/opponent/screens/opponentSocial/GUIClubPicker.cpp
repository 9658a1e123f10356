#include "views/opponent/screens/opponentSocial/GUIClubPicker.h"

#include "core/events/ElementEvent.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/util/GLocale.h"
#include "look/controls/MakeButton.h"
#include "runtime/input/PointerEvent.h"
#include "views/opponent/screens/opponentSocial/GUIOpponentClubElement.h"

static constexpr double Gap = 8;

void GUIClubPicker::build()
{
    _button = makeButton(this, {}, _sLocaButton, {this, &GUIClubPicker::onButton});
    _button->move((_width - _button->width()) / 2, _height - _button->height(), Rounded);
    _button->disable(GLocale::getLang(u"text_select_club"_s));
    const auto frame = make<GUI_KQ_Content>(this);
    frame->styleGUIContent()->rounding.setAll(1);
    frame->styleGUI_KQ_Content()->colorGradDescrBG = {{UtilsColor::COLOR_CONTAINER_BG_GRAY_LIGHT}, {1}, {0}};
    frame->setSize(_width, _button->y() - Gap);
    _pane = make<GUIBlittedScrollPane>(frame->getContainer());
    _pane->styleGUIBlittedScrollPane()->nMarginBottom = Gap;
    _pane->setSize(frame->width(), frame->height());
}

GUIElement* GUIClubPicker::list() const { return _pane; }

void GUIClubPicker::setData(const QList<Ref<Data_account_club>>& clubs)
{
    for (const Ref<GUIOpponentClubElement>& element : std::exchange(_elements, {}))
        element->destroy();
    _clubs = clubs;
    choose(nullptr);
    double y = Gap;
    for (const Ref<Data_account_club>& club : clubs) {
        const auto element = make<GUIOpponentClubElement>(_pane->getContainer(), club, bDrawOnlineStatus);
        element->setSize(_pane->getContainerWidth() - 2 * Gap, GUIOpponentClubElement::HEIGHT);
        element->move(Gap, y);
        y += GUIOpponentClubElement::HEIGHT + Gap;
        element->buttonMode(true);
        element->addEventListener(PointerEvent::CLICK, {this, [this, element = element.get()] { choose(element); }});
        _elements.push_back(element);
    }
    _pane->update();
}

void GUIClubPicker::lock(qsizetype nIndex)
{
    constexpr double Dimmed = 0.35;
    GUIOpponentClubElement& element = *_elements.at(nIndex);
    element.alpha(Dimmed);
    element.mouseEnabled(false);
    element.mouseChildren(false);
}

void GUIClubPicker::choose(const Ref<GUIOpponentClubElement>& element)
{
    for (const Ref<GUIOpponentClubElement>& other : _elements)
        other->select(other == element);
    _chosen = element ? element->dataAccountClub() : nullptr;
    enableIf(_button, bool(_chosen), GLocale::getLang(u"text_select_club"_s));
}

void GUIClubPicker::onButton() { dispatchEvent(ElementEvent(ElementEvent::ACTION_EVENT, this)); }
