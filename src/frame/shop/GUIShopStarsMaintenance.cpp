#include "frame/shop/GUIShopStarsMaintenance.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "frame/shop/GUIShopBackground.h"
#include "game/records/DataShop.h"
#include "look/panels/GUI_KQ_Content.h"

void GUIShopStarsMaintenance::build()
{
    constexpr double Width = 339, Headline = 47, Body = 112, Top = 75, Gap = 6, Radius = 5, Margin = 12;
    constexpr bool HasFlap = true;
    const auto background = make<GUIShopBackground>(this, HasFlap);
    background->setSize(_width, _height);

    const double x = std::round((_width - Width) / 2);
    const auto panel = [&](double y, double h, const Rounding& rounding) {
        const auto content = make<GUI_KQ_Content>(this);
        content->styleGUIContent()->rounding = rounding;
        content->styleGUI_KQ_Content()->bDrawOutline = false;
        content->styleGUI_KQ_Content()->colorGradDescrBG = {{UtilsColor::COLOR_INFOCONTAINER_TITLEBAR}, {1}, {0}};
        content->setSize(Width, h);
        content->move(x, y);
        return content->getContainer();
    };
    makeText(panel(Top, Headline, Rounding(Radius, Radius, 0, 0)), {0, 0, Width, Headline},
             whiteText().large().bold().center(), u"label_shopmaintenance"_s);
    const double yBody = Top + Headline + Gap;
    makeText(panel(yBody, Body, Rounding(0, 0, Radius, Radius)), {Margin, 0, Width - 2 * Margin, Body},
             whiteText().wrapped().center(), u"text_shopmaintenance"_s);

    constexpr double ConeWidth = 102, ConeHeight = 124, ConeGap = 55;
    const auto cone = make<GUIImage>(this);
    cone->styleGUIImage()->bImageCentered = true;
    cone->setSize(ConeWidth, ConeHeight);
    cone->move((_width - ConeWidth) / 2, yBody + Body + ConeGap, Rounded);
    cone->loadImage(u"images/maintenance_cone.swf"_s);

    // The duration stands in the notch of the background, and the end below it.
    constexpr double DurationWidth = 202, DurationHeight = 30, DurationY = 16, EndGap = 10;
    const auto duration = make<GUI_KQ_Content>(this);
    duration->setSize(DurationWidth, DurationHeight);
    duration->move((_width - DurationWidth) / 2, _height - GUIShopBackground::FLAP_HEIGHT + DurationY, Rounded);
    _txtDuration =
        makeText(duration->getContainer(), {0, 0, DurationWidth, DurationHeight}, greyText().bold().center());
    _txtEnd = makeText(this, {x, duration->y() + DurationHeight + EndGap, Width}, greyText().center());
}

void GUIShopStarsMaintenance::setData(const Data_v_stars_shop_maintenance& maintenance)
{
    _txtDuration->setLocaText(u"label_duration_fix"_s, Value::record({{u"0"_s, maintenance.duration_string}}));
    _txtDuration->fitIntoLine();
    _txtEnd->setText(maintenance.end_time_text);
}
