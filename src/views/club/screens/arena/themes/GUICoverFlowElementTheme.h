#pragma once

#include "core/message/ScreenBus.h"
#include "core/ui/controls/GUICoverFlowElement.h"

class Data_arena_theme;
class DecisionEvent;
class ElementMouseEvent;
class GUIImage;
class GUIText;
class GUI_KQ_Button;
struct Deal;

// A theme of the stadium, which is the landscape around it: what it looks like, what it costs, and whether the club may
// use it. The element follows the news.
class GUICoverFlowElementTheme : public GUICoverFlowElement {
public:
    using GUICoverFlowElement::GUICoverFlowElement;

    static bool bIsCurrent(const Data_arena_theme& theme);

    // Shows the theme. The value is a Data_arena_theme.
    void setData(const Value& oTheme) override;

protected:
    void build() override;

private:
    struct State;
    State presentState() const;

    // Draws anew what changes with the theme's state.
    void redraw();
    void showState(const State& state);
    void showPrice(bool bCanPay);
    template <class Button>
    Ref<Button> addButton(double x, double w, const QString& sLocaId);

    Ref<Data_arena_theme> themeNow() const;
    Deal deal() const;
    void onNews();
    // Called when an order was answered or refused, and when the price has changed.
    void showNow();
    void onActivate(const ElementMouseEvent& event);
    void onBuy(const DecisionEvent& event);
    void onShop();
    void onPreview();

    const ScreenBus _bus;
    Ref<Data_arena_theme> _theme;
    Ref<GUIText> _txtTitle;
    Ref<GUIText> _txtEffect;
    Ref<GUIText> _txtDescription;
    Ref<GUIImage> _imgPreview;
    Ref<GUI_KQ_Button> _btnPreview;
    // Holds all parts that change with the theme's state.
    Ref<GUIElement> _contState;
    // The language key of the state that is drawn. States with the same key look the same.
    QString _sShownState;
};
