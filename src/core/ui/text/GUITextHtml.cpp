#include "core/ui/text/GUITextHtml.h"

#include "core/events/TextLinkEvent.h"
#include "core/ui/text/HtmlTextBlock.h"
#include "core/util/HTML.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/text/TextLine.h"
#include "runtime/window/Device.h"

#include <QRegularExpression>

// Takes taps that just miss a link, above or below it: a line is lower than a finger. It lies behind the text.
class GUITextHtml::TapArea : public KQSprite {
protected:
    bool ownContains(const QPointF& point) const override
    {
        const auto* text = static_cast<const GUITextHtml*>(parent());
        return text && text->linkNear(point);
    }
};

QString GUITextHtml::createLinkTag(const QString& sLinkText, const Value& oLinkData)
{
    if (oLinkData.isNone())
        return u"<link>"_s + sLinkText + u"</link>"_s;
    // The data in a tag have no blanks.
    static const QRegularExpression space(u"\\s"_s);
    Value data = oLinkData;
    if (data.has(u"href"_s)) {
        data = data.deepCopy();
        data.set(u"href"_s, linkAddress(data[u"href"_s].toText()));
    }
    return u"<link "_s + objToStr(data).remove(space) + u'>' + sLinkText + u"</link>"_s;
}

QString GUITextHtml::getDisplayedText() const { return HTML::withoutTags(sText()); }

Ref<TextBlock> GUITextHtml::generateTextBlock()
{
    if (!_links) {
        _links = make<EventDispatcher>();
        _links->addEventListener(PointerEvent::CLICK, {this, &GUITextHtml::onClick});
        _links->addEventListener(PointerEvent::ROLL_OVER, {this, &GUITextHtml::onRollOver});
        _links->addEventListener(PointerEvent::ROLL_OUT, {this, &GUITextHtml::onRollOut});
        _tapArea = make<TapArea>();
        _tapArea->addEventListener(PointerEvent::CLICK, {this, &GUITextHtml::onClickBesideLine});
        addChildAt(_tapArea, 0);
    }
    _bEnabled = true;
    TextFormat format = styleGUIText()->format();
    format.size = std::min(StyleGUIText::getTextSize(styleGUIText()->nIdFormat), format.size);
    // Texts with markup are always opaque.
    format.alpha = 1;
    _sText = HTML::convertsHtmlToCustomTags(gameText(_sText));
    // gameText() has put this sign where the text breaks its lines.
    if (_sText.contains(QChar::LineSeparator))
        styleGUIText()->bIsMultiline = true;
    return make<TextBlock>(HtmlTextBlock(format, _links).runs(_sText));
}

void GUITextHtml::onClick(const TextPointerEvent& event)
{
    if (!_bEnabled)
        return;
    // How far behind a link's end a tap still means the link.
    constexpr double Tolerance = 5;
    const double x = event.position().x();
    const std::vector<TextRegion>& regions = event.line()->regions();
    const auto link = std::find_if(regions.begin(), regions.end(), [&](const TextRegion& region) {
        return region.bounds.left() < x && x < region.bounds.right() + Tolerance;
    });
    if (link != regions.end())
        follow(*link);
}

// Returns the link that is nearest above or below a place; nullptr if none is near enough.
const TextRegion* GUITextHtml::linkNear(const QPointF& position) const
{
    constexpr double Reach = 14;
    const TextRegion* nearest = nullptr;
    double nDistance = Reach;
    for (int i = 0; _bEnabled && i < nTotalTextLines(); ++i) {
        const TextLine* line = getTextLineByIndex(i);
        for (const TextRegion& link : line->regions()) {
            const QRectF area = line->rectTo(this, link.bounds);
            const double nAway = std::max(area.top() - position.y(), position.y() - area.bottom());
            if (area.left() > position.x() || position.x() > area.right() || nAway > nDistance)
                continue;
            nearest = &link;
            nDistance = nAway;
        }
    }
    return nearest;
}

void GUITextHtml::onClickBesideLine(const PointerEvent& event)
{
    if (const TextRegion* link = linkNear(event.localPosition()))
        follow(*link);
}

void GUITextHtml::follow(const TextRegion& link)
{
    const Value data = link.data;
    if (const QString sAddress = data[u"href"_s].toText(); !sAddress.isEmpty())
        openAddress(sAddress);
    else
        dispatchEvent(TextLinkEvent(TextLinkEvent::CLICK_EVENT, data));
}

void GUITextHtml::onRollOver(const TextPointerEvent& event) { event.line()->buttonMode(_bEnabled); }
void GUITextHtml::onRollOut(const TextPointerEvent& event) { event.line()->buttonMode(false); }
