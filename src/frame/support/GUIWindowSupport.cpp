#include "frame/support/GUIWindowSupport.h"

#include "core/util/GLocale.h"
#include "frame/support/GUITabSupportContact.h"
#include "frame/support/GUITabSupportQuestions.h"
#include "game/rules/Quests.h"
#include "look/panels/GUI_KQ_TabSheet.h"

void GUIWindowSupport::constructed()
{
    GUI_KQ_Window::constructed();
    setSize(680, 508);
}

void GUIWindowSupport::init()
{
    GUI_KQ_Window::init();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = false;
}

void GUIWindowSupport::build()
{
    constexpr double Margin = 12, Top = 20, TabButtons = 35, Gap = 8;
    GUI_KQ_Window::build();
    setLocaTitle(u"label_faq_support_caps"_s);
    const auto tabs = make<GUI_KQ_TabSheet>(getContainer());
    tabs->styleGUITabSheetBehavior()->numTabs = 2;
    tabs->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = TabButtons;
    tabs->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - Top);
    tabs->move(Margin, Top);
    tabs->addTab(GLocale::getLang(u"label_support_help_caps"_s));
    tabs->addTab(GLocale::getLang(u"label_support_ticket_caps"_s));
    // The pages are as wide as the window, and so begin left of the tabs.
    const auto place = [=, this](GUIElement* page) {
        page->move(-Margin, Gap);
        page->setSize(getContainerWidth(), getContainerHeight() - Top - TabButtons - Gap);
    };
    tabs->select(QUESTIONS, GUITabSheet::AtOnce);
    place(make<GUITabSupportQuestions>(tabs->getTabContent(QUESTIONS)));
    // The form is built when it is first seen, and keeps what was typed.
    tabs->buildPageWhenShown(CONTACT, {this, [place](KQSprite* page) { place(make<GUITabSupportContact>(page)); }});
    // Opening the help is a step of the tutorial.
    Quests::tellDone(u"tutorial_help_task1"_s, this);
}
