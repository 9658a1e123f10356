#include "views/team/screens/training/presets/GUITrainingPresetNameInput.h"

#include "core/ui/controls/GUIInputField.h"
#include "core/util/GLocale.h"
#include "look/controls/DraftOf.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "runtime/input/PointerEvent.h"

static constexpr double Margin = 14, FieldHeight = 28;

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
    constexpr double Gap = 8;
    GUIContextContainer::build();
    setLocaTitle(u"label_entername_caps"_s);
    const double y = styleGUIContextContainer()->nHeightTitleBar + Margin + FieldHeight + Gap;
    const double nHalf = (getContainerWidth() - 2 * Margin - Gap) / 2;
    makeButton<GUIOrderButton<GUICheckButton>>(getContainer(), {Margin, y, nHalf, Style::BUTTON_HEIGHT()}, {},
                                               {this, &GUITrainingPresetNameInput::onAccept}, u"acceptName"_s);
    makeButton<GUIXButton>(getContainer(), {Margin + nHalf + Gap, y, nHalf, Style::BUTTON_HEIGHT()}, {},
                           {this, &GUITrainingPresetNameInput::onDiscard}, u"discardName"_s);
}

void GUITrainingPresetNameInput::offerName(const QString& sName, const QString& sDraft)
{
    constexpr int MostLetters = 25;
    _sDraft = sDraft;
    // Makes a new field for each plan, since a field keeps only one draft.
    if (_field)
        _field->destroy();
    _field = make<GUIInputField>(getContainer());
    _field->name(u"presetName"_s);
    StyleGUITextInput& style = *_field->styleGUIInputField()->styleGUITextInput;
    style.nMaxChars = MostLetters;
    style.bEnableSpecialCharRestriction = true;
    style.sMobileWindowTitle = GLocale::getLang(u"label_entername_caps"_s);
    _field->setSize(getContainerWidth() - 2 * Margin, FieldHeight);
    _field->move(Margin, styleGUIContextContainer()->nHeightTitleBar + Margin, Rounded);
    _field->addEventListener(KeyEvent::KEY_DOWN, {this, &GUITrainingPresetNameInput::onKey});
    _field->setText(sName);
    keepDraftOf(_field, sDraft);
}

QString GUITrainingPresetNameInput::sName() const { return _field->sText(); }

void GUITrainingPresetNameInput::onAccept() { dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this)); }

// Accepts the name once the player has ended the typing with the return key. If he leaves the text window otherwise,
// nothing comes here, and nothing is saved.
void GUITrainingPresetNameInput::onKey(const KeyEvent& event)
{
    if (event.key() == Qt::Key_Return || event.key() == Qt::Key_Enter)
        onAccept();
}

void GUITrainingPresetNameInput::forgetDraft() { Drafts::write(_sDraft, {}); }

void GUITrainingPresetNameInput::onDiscard()
{
    forgetDraft();
    close();
}
