/*
 * Builds the window in which a player replaces his manager's name, and hands the tap on its button
 * to the owner. The layout runs from top to bottom, each part placed by the measured end of the
 * one before. The name is not checked or sent here: the owner reads it from the input field while
 * he handles the click.
 */
#include "elements/registration/GUIPopUpRename.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/text/MakeText.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "look/panels/GUIInfoContainer.h"

void GUIPopUpRename::build()
{
    constexpr double Margin = 24;
    // Comes first, since the code below fills the container and changes the button of the base
    // window.
    GUI_KQ_Window::build();
    const double w = getContainerWidth() - 2 * Margin;
    const auto txtInfo = makeText(getContainer(), {Margin, Margin, w}, greyText().wrapped(), u"text_must_rename"_s);
    // The text is wrapped, so its height is known only once it is made.
    const double nInfoEnd = txtInfo->y() + txtInfo->height();
    const auto contBackground = make<GUIInfoContainer>(getContainer());
    contBackground->styleGUIContainer()->bHasTitleBar = false;
    contBackground->move(Margin, nInfoEnd + Margin);
    // Leaves one margin above the panel and one below. If the container is 300 high and the text
    // ends at 60, the panel starts at 84, is 192 high and ends at 276. The button then goes to 276
    // + 24 = 300, the container's lower end.
    contBackground->setSize(w, getContainerHeight() - nInfoEnd - 2 * Margin);

    KQSprite* spPanel = contBackground->getContainer();
    const auto txtOldName = makeText(spPanel, {Margin, Margin, w - 2 * Margin}, greyBoldText(), u"text_oldname"_s,
                                     Value::record({{u"0"_s, DataStorage::dataAccount()->alias}}));
    const auto txtNewName = makeText(spPanel, {Margin, txtOldName->y() + txtOldName->height() + Margin, w - 2 * Margin},
                                     greyBoldText(), u"label_newmanagername_colon"_s);

    _inputManagerName = make<GUIUserInputField>(spPanel);
    StyleGUIUserInputField& style = *_inputManagerName->styleGUIUserInputField();
    style.bShowCheckIcons = style.bShowErrorHighlighting = style.bShowStateText = true;
    // The new name must not break the rules again.
    style.styleGUITextInput->sRestrict = DataStorage::dataConfigGeneral()->special_chars_alias;
    _inputManagerName->move(txtNewName->x(), txtNewName->y() + txtNewName->height());
    _inputManagerName->setSize(w - Margin, style.nInputHeight);
    _inputManagerName->initData({.sTitle = txtNewName->sText()});

    btnOk()->setLocaLabel(u"label_change_caps"_s);
    btnOk()->move((getContainerWidth() - btnOk()->width()) / 2,
                  contBackground->y() + contBackground->height() + Margin);
}

void GUIPopUpRename::onClick(const ElementMouseEvent& event)
{
    // The event comes first, since nobody hears a closed window.
    dispatchEvent(event);
    close();
}
