#include "look/popups/GameErrorPopups.h"

#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/ui/Controller.h"
#include "core/util/GLocale.h"
#include "core/util/KQSound.h"
#include "game/loading/TextAssets.h"
#include "look/popups/GUINoInternetPopUp.h"

constexpr Literal ERROR_SOUND = u"sounds/sfx_error1.mp3";
// Shows an error to every player, and not only to developers.
constexpr bool ToEverybody = true;

void GameErrorPopups::callWhenClosed(const Ref<GUIPopUp>& popup, const Callback<bool>& decided)
{
    std::erase_if(_open, [](const OpenPopup& one) { return !one.popup; });
    _open.push_back({popup.get(), decided});
    popup->addEventListener(DecisionEvent::EVENT, {this, &GameErrorPopups::onDecision});
}

void GameErrorPopups::callWhenClosed(const Ref<GUIPopUp>& popup, const Callback<>& closed)
{
    callWhenClosed(popup, Callback<bool>(this, [closed] { closed(); }));
}

void GameErrorPopups::onDecision(const DecisionEvent& event)
{
    const auto closed =
        std::find_if(_open.begin(), _open.end(), [&](const OpenPopup& one) { return one.popup == event.target(); });
    if (closed == _open.end())
        return;
    const Callback<bool> decided = closed->decided;
    _open.erase(closed);
    decided(event.bYes());
}

void GameErrorPopups::showNoInternet(const Callback<>& closed)
{
    // The pause before the next try: without a connection a call fails at once, and the player would not see that
    // anything was tried.
    constexpr double Pause = 700;
    callWhenClosed(make<GUINoInternetPopUp>(), Callback<>(this, [=, this] {
                       _pauses.remove_if(std::not_fn(&Timer::isActive));
                       _pauses.emplace_back().start(Pause, closed);
                   }));
}

void GameErrorPopups::closeNoInternet()
{
    // The popups are collected first, since closing one takes it off the list.
    std::vector<Ref<GUINoInternetPopUp>> popups;
    for (const OpenPopup& one : _open) {
        if (const Ref<GUINoInternetPopUp> popup = as<GUINoInternetPopUp>(one.popup.get()))
            popups.push_back(popup);
    }
    for (const Ref<GUINoInternetPopUp>& popup : popups)
        popup->close();
}

// Returns the style of a popup that takes its texts from the client itself, since there may be no language file yet.
static Ref<StyleGUIPopUp> earlyStyle()
{
    const auto style = make<StyleGUIPopUp>();
    style->sButtonPosLabelText = TextAssets::getLang(u"label_ok_caps"_s);
    return style;
}

void GameErrorPopups::showGeneralError(const Callback<>& closed)
{
    callWhenClosed(PopupManager::showErrorPopup(TextAssets::getLang(u"text_error_general"_s),
                                                TextAssets::getLang(u"label_error_caps"_s), ToEverybody, earlyStyle()),
                   closed);
}

void GameErrorPopups::showDecision(const QString& sQuestion, const QString& sTitle, const Callback<bool>& decided)
{
    callWhenClosed(PopupManager::showDecisionPopup(sQuestion, sTitle), decided);
}

void GameErrorPopups::showMessage(const QString& sMessage, const Callback<>& closed)
{
    KQSound::getInstance()->play(ERROR_SOUND);
    callWhenClosed(PopupManager::showErrorPopup(sMessage, GLocale::getLang(u"label_error_caps"_s), ToEverybody),
                   closed);
}

bool GameErrorPopups::showTechnicalError(const QString& sMessage, const QString& sTitle, const Callback<>& closed)
{
    const Ref<GUIPopUp> popup = PopupManager::showErrorPopup(sMessage, sTitle);
    // Only developers get to see technical errors.
    if (!popup)
        return false;
    KQSound::getInstance()->play(ERROR_SOUND);
    callWhenClosed(popup, closed);
    return true;
}

void GameErrorPopups::showDebugText(const QString& sText) { Controller::showDebugText(sText); }

void GameErrorPopups::showRefusal(const DataVect& reason) { PopupManager::showRefusal(reason); }

void GameErrorPopups::showAddress(const QString& sAddress)
{
    PopupManager::showMessagePopup(GLocale::getLang(u"text_address"_s, Value::record({{u"address"_s, sAddress}})),
                                   TextAssets::getLang(u"label_error_caps"_s), GUI_Enum_Alignment::CENTER,
                                   earlyStyle());
}
