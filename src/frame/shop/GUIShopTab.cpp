#include "frame/shop/GUIShopTab.h"

#include "core/datas/DataVect.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/ui/text/MakeText.h"
#include "game/rules/SecondsLeft.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/time/Tween.h"

void GUIShopTab::build()
{
    if (_bIsAvailable)
        buildContent();
    else
        makeNote(u"text_shopmaintenance"_s);
}

void GUIShopTab::waitForNextEnd(const DataVect& answer, const QList<qint64>& ends)
{
    const double now = RemoteServiceTime::getInstance()->getExactTime(),
                 nAnswered = answer.meta()[u"timestamp"_s].toNumber();
    double nNext = std::numeric_limits<double>::infinity();
    for (const double nEnd : ends) {
        // Each end has two moments: the answer at the first one may still have the offer.
        const double nMoment = nEnd > now ? nEnd : nEnd + UNSURE_SECONDS;
        // Once both have passed, only an answer from before the end is out of date.
        if (nMoment > now || nEnd > nAnswered)
            nNext = std::min(nNext, std::max(nMoment, now));
    }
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
