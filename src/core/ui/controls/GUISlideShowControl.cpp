#include "core/ui/controls/GUISlideShowControl.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/container/slideShow/GUISlideShowDot.h"

void GUISlideShowControl::init() { _height = 25; }

void GUISlideShowControl::build()
{
    // The dots get no smaller than this share of their size, so that they can still be told apart.
    constexpr double IconScale = 1.1, LeastShare = 0.7;
    const StyleGUISlideShowControl& style = *_styleGUISlideShowControl;
    // The strips on which dots lie are round at their ends.
    constexpr double Room = 0.8;
    const double nStep = style.nDotSize + style.nGap, nRoom = Room * _width;
    const int nDots = std::min(_nLength, std::max(1, int(nRoom / (LeastShare * nStep))));
    // Makes the dots smaller, and puts them closer to each other, when there are too many for the width.
    const double nShare = std::min(1.0, nRoom / std::max(1.0, nDots * nStep));
    const double s = style.nDotSize * nShare, nGap = style.nGap * nShare;
    double xSlot = (_width - nDots * s - (nDots - 1) * nGap) / 2;
    for (int i = 0; i < nDots; ++i, xSlot += s + nGap) {
        const auto dot = make<GUISlideShowDot>(getContent());
        const bool bUseIcon = dot->styleGUISlideShowDot()->bUseIcon = i == style.nIndexSettingsTab;
        const double nSize = bUseIcon ? IconScale * s : s;
        dot->setSize(nSize, nSize);
        dot->move(xSlot - (nSize - s) / 2, style.nDotYPos, Rounded);
        if (bUseIcon)
            dot->addIcon(u"icons/header_settings.swf"_s);
        dot->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUISlideShowControl::onDot});
        _vectSlideShowDots.append(dot);
    }
    if (_nLength > 0) {
        _nCurrentPos = 0;
        _vectSlideShowDots[0]->select();
    }
}

void GUISlideShowControl::onDot(const ElementMouseEvent& event)
{
    // The lit dot may stand for several slides, and the player is on one of them already.
    if (event.element() == dotOf(_nCurrentPos))
        return;
    const auto dot = std::ranges::find_if(_vectSlideShowDots, [&](const auto& dot) { return dot == event.element(); });
    // The first slide for which the dot stands.
    const int nDot = int(dot - _vectSlideShowDots.begin());
    setPosition((nDot * _nLength + nDots() - 1) / nDots());
}

GUISlideShowDot* GUISlideShowControl::dotOf(int nPosition) const
{
    return _vectSlideShowDots[nPosition * nDots() / _nLength];
}

void GUISlideShowControl::setPosition(int nNewPosition)
{
    if (_nLength == 0)
        return;
    const int nLast = _nLength - 1;
    if (nNewPosition > nLast)
        nNewPosition = _styleGUISlideShowControl->bCycle ? 0 : nLast;
    else if (nNewPosition < 0)
        nNewPosition = _styleGUISlideShowControl->bCycle ? nLast : 0;
    if (nNewPosition == _nCurrentPos)
        return;
    dotOf(_nCurrentPos)->select(false);
    _nCurrentPos = nNewPosition;
    dotOf(_nCurrentPos)->select();
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}
