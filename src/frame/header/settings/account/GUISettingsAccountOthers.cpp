#include "frame/header/settings/account/GUISettingsAccountOthers.h"

#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/MakeButton.h"

void GUISettingsAccountOthers::init()
{
    GUISettingsBaseContentContainer::init();
    _nContainerHeight = 260;
}

void GUISettingsAccountOthers::initContent()
{
    constexpr double CaptionWidth = 150, Indent = 16, Gap = 8;
    constexpr double ButtonWidth = 160, TextWidth = 220;
    makeText(getContainer(), {MARGIN, 16, CaptionWidth}, greyText().wrapped().lineSpacing(4),
             u"label_newsletterorder"_s);
    double y = 40;
    const auto addBox = [&](double x, const QString& sLabel) {
        const Ref<GUI_KQ_CheckBox> box = createCheckBox(sLabel, getContainer());
        box->move(x, y);
        y += box->height() + Gap;
        return box;
    };
    // The newsletters are listed by their own names. Nobody can order them here.
    for (const QString& sName : {u"Drovane News"_s, u"Sablecrest News"_s})
        addBox(MARGIN + Indent, sName)->disable(GLocale::getLang(u"text_not_implemented"_s));
    drawSeparator(y);
    y += Gap;
    // The player can tick this box, but that changes nothing: the gateway has no call for it.
    addBox(MARGIN, GLocale::getLang(u"label_systemnews"_s));
    drawSeparator(y);
    y += Gap;

    const auto button = makeButton(getContainer(), {(_width - ButtonWidth) / 2, y, ButtonWidth, Style::BUTTON_HEIGHT()},
                                   u"label_deleteaccount_caps"_s, {this, &GUISettingsAccountOthers::onDelete});
    button->bRedColored(true);
    const Ref<GUIText> text =
        makeText(getContainer(), {(_width - TextWidth) / 2, y + button->height() + Gap, TextWidth},
                 greyText().wrapped().lineSpacing(4));
    text->setAlign(GUI_Enum_Alignment::CENTER);
    text->setLocaText(u"text_deleteaccount"_s,
                      Value::record({{u"days"_s, DataStorage::dataAccount()->v_days_until_deletion}}));
}

void GUISettingsAccountOthers::onDelete()
{
    const auto style = make<StyleGUIPopUp>();
    style->styleGUIWindow->bDrawCloseButton = false;
    const Ref<GUIPopUpDecision> popup = PopupManager::showDecisionPopup(GLocale::getLang(u"text_delete_requester"_s),
                                                                        GLocale::getLang(u"label_delete_requester"_s),
                                                                        GUI_Enum_Alignment::CENTER, style);
    endWith(this, popup);
    popup->addEventListener(DecisionEvent::EVENT, {this, &GUISettingsAccountOthers::onDecided});
}

void GUISettingsAccountOthers::onDecided(const DecisionEvent& event)
{
    if (event.bYes())
        Navigation::current().deleteAccount();
}
