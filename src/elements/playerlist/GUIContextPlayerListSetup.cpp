#include "elements/playerlist/GUIContextPlayerListSetup.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/util/UtilsColor.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/MakeButton.h"

// Where the left column of boxes begins.
static constexpr double Left = 24;

GUIContextPlayerListSetup::GUIContextPlayerListSetup(GUIElement* element, const Ref<PlayerListSettings>& settings,
                                                     const QString& sAlign)
    : GUIContextContainer(element, nullptr, BuildLater),
      _settings(settings),
      _sAlign(sAlign)
{}

void GUIContextPlayerListSetup::constructed()
{
    constexpr double Width = 326, Height = 250;
    GUIContextContainer::constructed();
    styleGUISimpleContextContainer()->sAlign = _sAlign;
    // GUIPlayerList opens the bubble itself.
    styleGUISimpleContextContainer()->bOpeningOnBuild = false;
    styleGUIContextContainer()->bDrawLightBG = true;
    styleGUIContextContainer()->bDrawSeperator = false;
    setSize(Width, Height);
    setLocaTitle(u"label_filter_caps"_s);
}

void GUIContextPlayerListSetup::build()
{
    using S = PlayerListSettings;
    constexpr double ButtonWidth = 112, ButtonHeight = 32, Top = 20, Row = 24;
    GUIContextContainer::build();
    const double w = inlayContainer()->width(), h = inlayContainer()->height(), xRight = std::floor(w / 2) + 12;
    const double yButtons = h - 12 - ButtonHeight;
    makeButton(inlayContainer(), {w / 2 - 12 - ButtonWidth, yButtons, ButtonWidth, ButtonHeight},
               u"label_cancel_caps"_s, {this, &GUIContextPlayerListSetup::onCancel});
    makeButton(inlayContainer(), {xRight, yButtons, ButtonWidth, ButtonHeight}, u"label_show_caps"_s,
               {this, &GUIContextPlayerListSetup::onShow});

    double y = Top;
    for (const auto& [left, right] : {std::pair(S::Condition, S::Character), std::pair(S::Skills, S::Foot),
                                      std::pair(S::Xp, S::Contract), std::pair(S::Age, S::Cards)}) {
        addBox(left, Left, y);
        addBox(right, xRight, y);
        y += Row;
    }
    Pen pen(inlayContainer());
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
    pen.drawLine(Left, y + 4, w - Left, y + 4);
    addBox(S::NarrowRows, Left, y + 16);
}

void GUIContextPlayerListSetup::addBox(PlayerListSettings::Group group, double x, double y)
{
    const auto box = make<GUI_KQ_CheckBox>(inlayContainer(), BuildAtOnce);
    box->move(x, y);
    box->setLocaLabel(PlayerListSettings::label(group));
    box->fitLabel(inlayContainer()->width() / 2 - Left);
    box->select(_settings->has(group));
    box->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIContextPlayerListSetup::onBox});
    _boxes.append({group, box});
}

void GUIContextPlayerListSetup::onBox(const ElementMouseEvent& event)
{
    for (const auto& [group, box] : _boxes)
        if (box == event.element())
            _settings->set(group, box->bIsSelected());
}

void GUIContextPlayerListSetup::onShow()
{
    // save() makes the owner build the list anew, and the bubble ends with the old list. So it holds itself meanwhile.
    const Ref<GUIContextPlayerListSetup> held = this;
    _settings->save();
}
