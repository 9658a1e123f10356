#pragma once

#include "core/ui/controls/AGUIItemControl.h"

class ElementMouseEvent;
class GUIClickLayer;
class GUICoverFlowElement;
class GUISlideShowControl;
class PageTurner;

class StyleGUICoverFlow : public Object {
public:
    // The margins of the element in the middle.
    double nMargin = 66;
    double nMarginTop = 20;
    double nMarginBottom = 20;
    // The smaller elements at its sides: their distance from the edge, and their scale.
    double nMarginBorder = 12;
    double nScaleFactor = 0.8;
    // The width of the two areas, left and right, in which a tap turns the ring.
    double nClickAreaWidth = 66;
    // Whether there are dots if there is more than one item.
    bool bShowSlideshowControl = false;
    double nHeightControlSection = 16;
    // The seconds that a move takes.
    double nTime = 0.4;
};

// A ring of large elements: the selected one in the middle, its neighbours smaller at the sides, the others behind it.
// The player turns the ring with the finger, or by a tap at a side or on a dot. The items are ItemDataViews of
// GUICoverFlowElements. Only the last one is added with bUpdate:
//
//     for (const Ref<Data_theme>& theme : themes)
//         _coverFlow->addItem(make<ItemDataView>(classOf<GUIThemeElement>(), theme), theme == themes.back());
//     _coverFlow->selectItemAt(nTheme, !GUICoverFlow::TellChange);
//     _coverFlow->bInitial(false);
class GUICoverFlow : public AGUIItemControl {
public:
    using AGUIItemControl::AGUIItemControl;

    // Sets whether the elements jump to their places instead of moving there. They do so until the owner calls
    // bInitial(false).
    void bInitial(bool bInitial) { _bInitial = bInitial; }

    // Let the player turn the ring by taps at the sides, or not.
    void enable();
    void disable(const QString& sTooltip = {});
    bool bEnabled() const { return _bEnabled; }

    const std::vector<Ref<GUICoverFlowElement>>& vectCoverFlowElements() const { return _vectCoverFlowElements; }
    // Returns the dots; nullptr while there are none.
    const Ref<GUISlideShowControl>& slideShowControl() const { return _slideShowControl; }

    const Ref<StyleGUICoverFlow>& styleGUICoverFlow() const { return _styleGUICoverFlow; }
    void styleGUICoverFlow(const Ref<StyleGUICoverFlow>& style) { _styleGUICoverFlow = style; }

protected:
    void init() override;
    void build() override;
    void doAddItem(const Ref<ItemData>& item, bool bUpdate) override;
    void doSelectItemAt(int nIndex) override;

private:
    Ref<GUIClickLayer> makeSide(double x);
    void buildDots();
    void placeElements();
    void placeElement(GUICoverFlowElement* element, double nOffset) const;
    void stackElements();

    enum class Move { Jump, Glide };
    void turnTo(int nPage, Move move);
    void setCurrentPage(int nPage);
    void dispatchChange();
    void onTurnedByFinger(int nPage);
    void onSideTapped(const ElementMouseEvent& event);
    void onDot();

    Ref<StyleGUICoverFlow> _styleGUICoverFlow = make<StyleGUICoverFlow>();
    Ref<KQSprite> _spElements;
    Ref<PageTurner> _turner;
    std::vector<Ref<GUICoverFlowElement>> _vectCoverFlowElements;
    Ref<GUIClickLayer> _btnLeft;
    Ref<GUIClickLayer> _btnRight;
    Ref<GUISlideShowControl> _slideShowControl;
    // The page of the element in the middle. Pages have no end in either direction: after the last element the next
    // page has the first one again.
    int _nPage = 0;
    bool _bEnabled = true;
    bool _bInitial = true;
};
