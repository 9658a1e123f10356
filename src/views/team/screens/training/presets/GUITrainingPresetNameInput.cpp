#include "views/team/screens/training/presets/GUITrainingPresetNameInput.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIInputField.h"
#include "look/controls/GUIIconButtons.h"

GUITrainingPresetNameInput::GUITrainingPresetNameInput(GUIElement* anchor, Sprite* spParent)
    : GUIContextContainer(anchor, spParent, false)
{}

void GUITrainingPresetNameInput::init()
{
    GUIContextContainer::init();
    _width = 240;
    _height = 130;
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::BOTTOM;
    styleGUISimpleContextContainer()->bOpeningOnBuild = false;
    styleGUISimpleContextContainer()->bDestroyOnClose = false;
    styleGUIContextContainer()->bEnableCloseButton = false;
}

void GUITrainingPresetNameInput::build()
{
    constexpr double Margin = 14, Gap = 8;
    constexpr int MostLetters = 25;
    GUIContextContainer::build();
    setLocaTitle(u"label_entername_caps"_s);
    const double w = getContainerWidth() - 2 * Margin, y = styleGUIContextContainer()->nHeightTitleBar + Margin;
    _field = make<GUIInputField>(getContainer());
    _field->name(u"presetName"_s);
    _field->styleGUIInputField()->styleGUITextInput->nMaxChars = MostLetters;
    _field->styleGUIInputField()->styleGUITextInput->bEnableSpecialCharRestriction = true;
    _field->setSize(w, 28);
    _field->move(Margin, y, true);

    const double nHalf = (w - Gap) / 2;
    const auto place = [&](const Ref<GUI_KQ_Button>& button, double x) {
        button->setSize(nHalf, Style::BUTTON_HEIGHT());
        button->move(x, y + 28 + Gap, true);
    };
    const auto accept = make<GUICheckButton>(getContainer());
    accept->name(u"acceptName"_s);
    place(accept, Margin);
    accept->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITrainingPresetNameInput::onAccept});
    const auto discard = make<GUIXButton>(getContainer());
    discard->name(u"discardName"_s);
    place(discard, Margin + nHalf + Gap);
    discard->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITrainingPresetNameInput::onDiscard});
}

void GUITrainingPresetNameInput::setName(const QString& sName) { _field->setText(sName); }

QString GUITrainingPresetNameInput::sName() const { return _field->sText(); }

void GUITrainingPresetNameInput::onAccept() { dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this)); }

void GUITrainingPresetNameInput::onDiscard() { close(); }
