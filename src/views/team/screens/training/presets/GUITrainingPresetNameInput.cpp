#include "views/team/screens/training/presets/GUITrainingPresetNameInput.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIInputField.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/MakeButton.h"
#include "runtime/input/PointerEvent.h"

GUITrainingPresetNameInput::GUITrainingPresetNameInput(GUIElement* anchor, Sprite* spParent)
    : GUIContextContainer(anchor, spParent, BuildLater)
{}

void GUITrainingPresetNameInput::init()
{
    GUIContextContainer::init();
    _width = 240;
    _height = 130;
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::TOP;
    styleGUISimpleContextContainer()->bOpeningOnBuild = false;
    styleGUISimpleContextContainer()->bDestroyOnClose = false;
    styleGUIContextContainer()->bEnableCloseButton = false;
}

void GUITrainingPresetNameInput::build()
{
    constexpr double Margin = 14, Gap = 8, FieldHeight = 28;
    constexpr int MostLetters = 25;
    GUIContextContainer::build();
    setLocaTitle(u"label_entername_caps"_s);
    const double w = getContainerWidth() - 2 * Margin, y = styleGUIContextContainer()->nHeightTitleBar + Margin;
    _field = make<GUIInputField>(getContainer());
    _field->name(u"presetName"_s);
    _field->styleGUIInputField()->styleGUITextInput->nMaxChars = MostLetters;
    _field->styleGUIInputField()->styleGUITextInput->bEnableSpecialCharRestriction = true;
    _field->setSize(w, FieldHeight);
    _field->move(Margin, y, Rounded);
    _field->addEventListener(KeyEvent::KEY_DOWN, {this, &GUITrainingPresetNameInput::onKey});

    const double nHalf = (w - Gap) / 2, yButtons = y + FieldHeight + Gap;
    makeButton<GUICheckButton>(getContainer(), {Margin, yButtons, nHalf, Style::BUTTON_HEIGHT()}, {},
                               {this, &GUITrainingPresetNameInput::onAccept}, u"acceptName"_s);
    makeButton<GUIXButton>(getContainer(), {Margin + nHalf + Gap, yButtons, nHalf, Style::BUTTON_HEIGHT()}, {},
                           {this, &GUITrainingPresetNameInput::onDiscard}, u"discardName"_s);
}

void GUITrainingPresetNameInput::setName(const QString& sName) { _field->setText(sName); }

QString GUITrainingPresetNameInput::sName() const { return _field->sText(); }

void GUITrainingPresetNameInput::onAccept() { dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this)); }

// Accepts the name once the player has ended the typing with the return key. If he leaves the text window otherwise,
// nothing comes here, and nothing is saved.
void GUITrainingPresetNameInput::onKey(const KeyEvent& event)
{
    if (event.key() == Qt::Key_Return || event.key() == Qt::Key_Enter)
        onAccept();
}

void GUITrainingPresetNameInput::onDiscard() { close(); }
