#include "frame/shop/GUIShopTab.h"

#include "core/ui/text/MakeText.h"
#include "look/panels/GUI_KQ_Content.h"

void GUIShopTab::build()
{
    constexpr double Width = 339, Height = 112, Top = 128;
    if (_bIsAvailable)
        return buildContent();
    const auto note = make<GUI_KQ_Content>(this);
    note->setSize(Width, Height);
    note->move((_width - Width) / 2, Top, Rounded);
    makePageText(note->getContainer(), Width, Height, u"text_shopmaintenance"_s);
}
