#include "elements/formation/GUIContextFormationSaveRequest.h"

#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "look/controls/GUI_KQ_Button.h"
#include "runtime/text/Language.h"

GUIContextFormationSaveRequest::GUIContextFormationSaveRequest(GUIElement* anchor, Sprite* spParent)
    : GUIContextContainer(anchor, spParent)
{}

void GUIContextFormationSaveRequest::init()
{
    GUIContextContainer::init();
    _width = 300;
    _height = 150;
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::BOTTOM;
    styleGUIContextContainer()->bEnableCloseButton = false;
    styleGUIContextContainer()->bDrawLightBG = true;
}

void GUIContextFormationSaveRequest::build()
{
    constexpr double Margin = 12;
    GUIContextContainer::build();
    setTitle(Language::capitals(GLocale::getLang(u"label_requesterlineup"_s)));
    makeText(getContainer(),
             {2 * Margin, styleGUIContextContainer()->nHeightTitleBar + Margin + 4, getContainerWidth() - 4 * Margin},
             greyText().wrapped().center(), u"text_requesterlineup"_s);
    buildButton(2 * Margin, u"label_yes_caps"_s, true);
    buildButton(getContainerWidth() / 2 + Margin / 2, u"label_no_caps"_s, false);
}

void GUIContextFormationSaveRequest::buildButton(double x, const QString& sLabel, bool bSave)
{
    constexpr double Margin = 12;
    const auto button = make<GUI_KQ_Button>(getContainer());
    button->bRedColored(!bSave);
    button->setSize(getContainerWidth() / 2 - 2.5 * Margin, StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK);
    button->setLocaLabel(sLabel);
    button->move(x, _height - button->height() - 2 * Margin);
    button->addEventListener(ElementMouseEvent::CLICK_EVENT,
                             bSave ? Listener{this, &GUIContextFormationSaveRequest::onYes}
                                   : Listener{this, &GUIContextFormationSaveRequest::onNo});
}

void GUIContextFormationSaveRequest::decide(bool bSave)
{
    // The bubble is held: whoever hears that it closes may let go of it.
    const Ref<GUIContextFormationSaveRequest> held = this;
    close();
    dispatchEvent(DecisionEvent(DecisionEvent::EVENT, this, bSave));
}
