#include "frame/shop/GUIShopTab.h"

#include "core/timer/RemoteServiceTime.h"
#include "core/ui/text/MakeText.h"
#include "frame/shop/UtilsShop.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/time/Tween.h"

void GUIShopTab::build()
{
    if (_bIsAvailable)
        buildContent();
    else
        makeNote(u"text_shopmaintenance"_s);
}

void GUIShopTab::waitForNextEnd(const QList<qint64>& ends)
{
    const double now = RemoteServiceTime::getInstance()->getExactTime();
    double nNext = std::numeric_limits<double>::infinity();
    // Each end has two moments: the answer at the first one may still have the offer. An end of 0 stands for none.
    for (const qint64 nEnd : ends)
        for (const qint64 nMoment : {nEnd, nEnd + UtilsShop::UNSURE_SECONDS})
            if (nEnd > 0 && double(nMoment) > now)
                nNext = std::min(nNext, double(nMoment));
    const Callback<> read(this, &GUIShopTab::readOnceMore);
    if (std::isfinite(nNext))
        delayedCall(nNext - now, read);
    else
        cancelDelayedCall(read);
}

Ref<GUI_KQ_Content> GUIShopTab::makeNote(const QString& sLocaId)
{
    constexpr double Width = 339, Height = 112, Top = 128;
    Ref<GUI_KQ_Content> note = make<GUI_KQ_Content>(this);
    note->styleGUIContent()->rounding.setAll(Style::ROUNDING());
    note->setSize(Width, Height);
    note->move((_width - Width) / 2, Top, Rounded);
    makePageText(note->getContainer(), Width, Height, sLocaId);
    return note;
}
