#include "look/popups/GUITermsAndConditionsPopup.h"

#include "core/events/DecisionEvent.h"
#include "core/events/TextLinkEvent.h"
#include "core/remoteservice/PendingWrite.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/gateway/AccountGateway.h"
#include "game/records/DataClub.h"
#include "game/rules/UtilsGame.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/Single.h"

namespace {

constexpr Literal TERMS = u"terms", CONDITIONS = u"conditions";

// The player's acceptance on its way to the server. It outlives the popup, which closes with his tap.
struct Acceptance : Object {
    PendingWrite call;
};

QString link(const QString& sLabel, const QString& sId)
{
    return GUITextHtml::createLinkTag(GLocale::getLang(sLabel), Value::record({{u"id"_s, sId}}));
}

} // namespace

void GUITermsAndConditionsPopup::constructed()
{
    constexpr double Width = 500;
    GUIPopUpDecision::constructed();
    styleGUIPopUp()->styleGUIWindow->bDrawCloseButton = false;
    styleGUIPopUp()->sButtonPosLabelKey = u"label_accept_caps"_s;
    setMessage(GLocale::getLang(u"text_terms_privacy_popup_1"_s,
                                Value::record({{u"user"_s, DataStorage::dataAccount()->alias},
                                               {u"terms"_s, markup(link(u"label_terms"_s, TERMS))},
                                               {u"privacy"_s, markup(link(u"label_conditions"_s, CONDITIONS))}})),
               GUI_Enum_Alignment::LEFT, Width);
    setTitle(GLocale::getLang(u"label_terms_privacy_popup_1"_s));
    txtMessage()->addEventListener(TextLinkEvent::CLICK_EVENT, {this, &GUITermsAndConditionsPopup::onLink});
    addEventListener(DecisionEvent::EVENT, {this, &GUITermsAndConditionsPopup::onDecided});
}

void GUITermsAndConditionsPopup::onLink(const TextLinkEvent& event)
{
    const QString sId = event.oLinkData()[u"id"_s].toText();
    if (sId == TERMS)
        UtilsGame::showTerms();
    else if (sId == CONDITIONS)
        UtilsGame::showConditions();
}

bool GUITermsAndConditionsPopup::bIsAccepting() { return perLogin<Acceptance>()->call.isRunning(); }

void GUITermsAndConditionsPopup::onDecided(const DecisionEvent& event)
{
    if (event.bYes())
        perLogin<Acceptance>()->call.start(AccountGateway::acceptTerms(), {});
}

void GUITermsAndConditionsErrorPopup::constructed()
{
    constexpr double Width = 350;
    GUIPopUpDecision::constructed();
    setMessage(GLocale::getLang(u"text_terms_privacy_popup_2"_s), GUI_Enum_Alignment::LEFT, Width);
    setTitle(GLocale::getLang(u"label_terms_privacy_popup_2"_s));
}
