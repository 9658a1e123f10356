#include "elements/formation/GUIContextFormationSaveRequest.h"

#include "core/events/DecisionEvent.h"
#include "core/ui/text/MakeText.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"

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
    setLocaTitle(u"label_requesterlineup"_s);
    makeText(getContainer(),
             {2 * Margin, styleGUIContextContainer()->nHeightTitleBar + Margin + 4, getContainerWidth() - 4 * Margin},
             greyText().wrapped().center(), u"text_requesterlineup"_s);
    buildButton(2 * Margin, u"label_yes_caps"_s, {this, &GUIContextFormationSaveRequest::onYes});
    buildButton(getContainerWidth() / 2 + Margin / 2, u"label_no_caps"_s, {this, &GUIContextFormationSaveRequest::onNo})
        ->bRedColored(true);
}

Ref<GUI_KQ_Button> GUIContextFormationSaveRequest::buildButton(double x, const QString& sLabel, const Listener& onClick)
{
    constexpr double Margin = 12;
    return makeButton(
        getContainer(),
        {x, _height - StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK - 2 * Margin, getContainerWidth() / 2 - 2.5 * Margin},
        sLabel, onClick);
}

void GUIContextFormationSaveRequest::decide(bool bSave)
{
    // Keeps the bubble alive: its owner may drop it as soon as it closes.
    const Ref<GUIContextFormationSaveRequest> held = this;
    close();
    dispatchEvent(DecisionEvent(DecisionEvent::EVENT, this, bSave));
}
