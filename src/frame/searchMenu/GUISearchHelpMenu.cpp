#include "frame/searchMenu/GUISearchHelpMenu.h"

#include "core/ui/elements/EndWith.h"
#include "frame/searchMenu/GUIWindowClubSearch.h"
#include "frame/support/GUIWindowSupport.h"
#include "look/controls/MakeButton.h"

void GUISearchHelpMenu::build()
{
    addButton(0, u"search"_s, {this, &GUISearchHelpMenu::onSearch});
    addButton(1, u"questions_answers"_s, {this, &GUISearchHelpMenu::onHelp});
    // The frame is made for a button with icons below it. Here the lower button takes the place of an icon.
    constexpr int Icons = 1;
    constexpr bool HasMore = false;
    IconStripFrame().draw(this, _width, Icons, HasMore);
}

void GUISearchHelpMenu::addButton(int nPlace, const QString& sName, const Listener& onClick)
{
    constexpr int Size = IconStripFrame::ELEMENT_SIZE;
    const auto button = make<GUIButton>(this);
    StyleGUIButton& style = *button->styleGUIButton();
    style.colorDescrBG = {0x757575, 1};
    style.rounding.setAll(0);
    style.nIconMargin = Size - IconStripFrame::PICTURE_SIZE;
    // The two buttons touch each other, so a finger has to hit the one it means.
    style.nMobileHitareaExtra = 0;
    style.styleGUIImage->tint(UtilsColor::COLOR_WHITE);
    setUpButton(*button, {0, nPlace * Size, Size, Size}, {}, onClick, u"menu_"_s + sName);
    button->addIcon(u"icons/%1.swf"_s.arg(sName), GUI_Enum_Alignment::CENTER);
}

// Opens the search. Its window keeps all taps from what lies below, so there is never a second one.
void GUISearchHelpMenu::onSearch() { endWith(this, make<GUIWindowClubSearch>()); }

void GUISearchHelpMenu::onHelp() { endWith(this, make<GUIWindowSupport>()); }
