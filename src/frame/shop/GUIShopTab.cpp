#include "frame/shop/GUIShopTab.h"

#include "core/ui/text/MakeText.h"
#include "look/panels/GUI_KQ_Content.h"

void GUIShopTab::build()
{
    if (_bIsAvailable)
        buildContent();
    else
        makeNote(u"text_shopmaintenance"_s);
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
