#include "core/manager/PopupManager.h"

#include "core/config/Config.h"
#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/remoteservice/Refusal.h"
#include "core/util/GLocale.h"
#include "runtime/base/Single.h"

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
    // No title bar is empty.
    return show<GUIPopUpMessage>(sMessage, sTitle.isEmpty() ? GLocale::getLang(u"label_infos_caps"_s) : sTitle, align,
                                 style);
}

Ref<GUIPopUpDecision> PopupManager::showDecisionPopup(const QString& sQuestion, const QString& sTitle,
                                                      const QString& align, const Ref<StyleGUIPopUp>& style)
{
    return show<GUIPopUpDecision>(sQuestion, sTitle, align, style);
}

void PopupManager::showRefusal(const DataVect& records)
{
    const auto* reason = records.getElement<Data_exception_showclient>();
    // Leaves out refusals that the player reads anyway: the exception handler shows those with show_as_popup.
    if (records.bIsTold() || (reason && reason->show_as_popup))
        return;
    // The last refusal and its popup: orders that leave together are often refused together, and the player needs to
    // read the reason once.
    struct Shown : Object {
        Weak<GUIPopUpMessage> popup;
        QString sReason;
    };
    Shown& shown = *single<Shown>();
    if (const QString sReason = reasonOf(records);
        !shown.popup || shown.popup->bIsDestroyed() || shown.sReason != sReason) {
        shown.popup = showMessagePopup(sReason, GLocale::getLang(u"label_error_caps"_s)).get();
        shown.sReason = sReason;
    }
}

Ref<GUIPopUpMessage> PopupManager::showErrorPopup(const QString& sMessage, const QString& sTitle, bool bForce,
                                                  const Ref<StyleGUIPopUp>& style)
{
    if (!bForce && !Config::DISPLAY_ERRORS())
        return nullptr;
    return showMessagePopup(sMessage, sTitle, GUI_Enum_Alignment::CENTER, style);
}
