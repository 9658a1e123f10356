#include "core/manager/PopupManager.h"

#include "core/Config.h"
#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/remoteservice/Refusal.h"
#include "core/util/GLocale.h"

namespace {

template <class PopUp>
Ref<PopUp> show(const QString& sMessage, const QString& sTitle, const QString& align, const Ref<StyleGUIPopUp>& style)
{
    const auto popup = make<PopUp>();
    if (style)
        popup->styleGUIPopUp(style);
    popup->setMessage(sMessage, align);
    popup->setTitle(sTitle);
    return popup;
}

} // namespace

Ref<GUIPopUpMessage> PopupManager::showMessagePopup(const QString& sMessage, const QString& sTitle,
                                                    const QString& align, const Ref<StyleGUIPopUp>& style)
{
    return show<GUIPopUpMessage>(sMessage, sTitle, align, style);
}

Ref<GUIPopUpDecision> PopupManager::showDecisionPopup(const QString& sQuestion, const QString& sTitle,
                                                      const QString& align, const Ref<StyleGUIPopUp>& style)
{
    return show<GUIPopUpDecision>(sQuestion, sTitle, align, style);
}

void PopupManager::showRefusal(const DataVect& records)
{
    const auto* reason = records.getElement<Data_exception_showclient>();
    // Some have a popup already.
    if (records.bIsTold() || (reason && reason->show_as_popup))
        return;
    showMessagePopup(reasonOf(records), GLocale::getLang(u"label_error_caps"_s));
}

Ref<GUIPopUpMessage> PopupManager::showErrorPopup(const QString& sMessage, const QString& sTitle, bool bForce,
                                                  const Ref<StyleGUIPopUp>& style)
{
    if (!bForce && !Config::DISPLAY_ERRORS())
        return nullptr;
    return showMessagePopup(sMessage, sTitle, GUI_Enum_Alignment::CENTER, style);
}
