#pragma once

#include "core/types/GUI_Enum_Alignment.h"
#include "core/ui/popup/GUIPopUpDecision.h"

class DataVect;

// Opens the usual popups, each above those that are open already. Listen to the returned popup for a DecisionEvent,
// which tells what the player has tapped.
struct PopupManager {
    static Ref<GUIPopUpMessage> showMessagePopup(const QString& sMessage, const QString& sTitle = u""_s,
                                                 const QString& align = GUI_Enum_Alignment::CENTER,
                                                 const Ref<StyleGUIPopUp>& style = nullptr);
    static Ref<GUIPopUpDecision> showDecisionPopup(const QString& sQuestion, const QString& sTitle = u""_s,
                                                   const QString& align = GUI_Enum_Alignment::CENTER,
                                                   const Ref<StyleGUIPopUp>& style = nullptr);
    // Tells why the gateway refused a call. Calls do so by themselves, unless their caller tells the reason by
    // toldBy().
    static void showRefusal(const DataVect& records);
    // Shows a technical error. Returns nullptr where such errors are not shown. With bForce the popup always comes, for
    // errors that concern every player.
    static Ref<GUIPopUpMessage> showErrorPopup(const QString& sMessage, const QString& sTitle = u""_s,
                                               bool bForce = false, const Ref<StyleGUIPopUp>& style = nullptr);
};
