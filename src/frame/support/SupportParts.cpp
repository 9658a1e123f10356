#include "frame/support/SupportParts.h"

#include "core/ui/controls/GUIInputField.h"
#include "core/util/GLocale.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "frame/support/SupportPost.h"
#include "game/rules/UtilsAccount.h"
#include "look/controls/DraftOf.h"
#include "runtime/text/Letters.h"

Ref<GUIUserInputField> makeMailField(Sprite* parent, double x, double y, double w, CheckIcon checkIcon)
{
    const auto field = make<GUIUserInputField>(parent);
    StyleGUIUserInputField& style = *field->styleGUIUserInputField();
    style.bShowCheckIcons = checkIcon == CheckIcon::Shown;
    style.bShowErrorHighlighting = style.bClearStateOnChange = style.bShowStateText = true;
    style.styleStyleGUIFormField->styleGUITextLabel->nIdFormat = StyleGUIText::STD_L;
    field->setSize(w);
    field->move(x, y);
    field->initData({.sLabel = GLocale::getLang(u"label_email"_s)});
    field->setKeyboard(u"email"_s);
    constexpr bool PrefersNewest = true;
    field->setInput(UtilsAccount::getEmail(PrefersNewest));
    return field;
}

bool checkMail(GUIUserInputField& field)
{
    return UtilsAccount::evaluateEMail(field.getInput(), {&field, &GUIUserInputField::showError});
}

Ref<GUIInputField> makeMessageField(Sprite* parent, double x, double y, double w, const QString& sDraft)
{
    constexpr double Height = 104, Gap = 6;
    constexpr int MostChars = 1000;
    const auto caption = makeText(parent, {x, y, w}, greyText().large(), u"label_support_request"_s);
    const auto field = make<GUIInputField>(parent);
    field->name(u"supportMessage"_s);
    StyleGUITextInput& style = *field->styleGUIInputField()->styleGUITextInput;
    style.nMaxChars = MostChars;
    style.sMobileWindowTitle = GLocale::getLang(u"label_support_request"_s);
    style.styleGUIText->bIsMultiline = true;
    style.styleGUIText->nLineSpacing = 4;
    field->setSize(w, Height);
    field->move(x, y + caption->textHeight() + Gap, GUIElement::Rounded);
    field->setHintText(GLocale::getLang(u"text_support_request"_s));
    keepDraftOf(field, sDraft);
    return field;
}

QString tooShort(const QString& sLocaField, int nFewest)
{
    return GLocale::getLang(sLocaField) + u": "_s +
           GLocale::getLang(u"label_notenoughchars"_s, Value::record({{u"min"_s, nFewest}}));
}

QString whyTooShort(const GUIInputField& message)
{
    const bool bIsLongEnough = Letters::count(message.sText()) >= SupportPost::MIN_CHAR_MSG;
    return bIsLongEnough ? QString() : tooShort(u"label_support_request"_s, SupportPost::MIN_CHAR_MSG);
}

void emptyIfSent(GUIInputField& field, const QString& sDraft)
{
    // Once a letter is sent, its draft is removed. So a text without a draft is one that was sent.
    if (Drafts::read(sDraft).isNone())
        field.setText({});
}
