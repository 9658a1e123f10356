#include "core/ui/text/GUITextHtml.h"

#include "core/events/TextLinkEvent.h"
#include "core/ui/text/HtmlTextBlock.h"
#include "core/util/HTML.h"
#include "runtime/text/TextLine.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>
#include <QDesktopServices>
#include <QTextBrowser>

namespace {

// Returns the runs of a text, each with what differs from the base format: "a b|c" is a bold a and a plain c.
QString formats(const QString& sText, const TextFormat& base = {})
{
    QStringList result;
    for (const TextRun& run : HtmlTextBlock(base, make<EventDispatcher>()).runs(sText)) {
        QString about = run.text;
        if (run.format.bold)
            about += u" b"_s;
        if (run.format.italic)
            about += u" i"_s;
        if (run.format.size != 12)
            about += u" %1px"_s.arg(run.format.size);
        if (run.format.color != base.color)
            about += u" #%1"_s.arg(run.format.color, 6, 16, QChar(u'0'));
        if (run.pointerListener)
            about += u" ->"_s + run.data.dump();
        result += about;
    }
    return result.join(u"|");
}

struct Owner : Object {
    void onLink(const TextLinkEvent& event)
    {
        ++nClicks;
        sId = event.oLinkData()[u"id"_s].toText();
    }
    QString taken() { return std::exchange(sId, u"none"_s); }

    int nClicks = 0;
    QString sId = u"none"_s;
};

class TextHtmlTest : public testing::Test {
protected:
    TextHtmlTest()
    {
        text->move(100, 100);
        text->addEventListener(TextLinkEvent::CLICK_EVENT, {owner.get(), &Owner::onLink});
    }
    QString clicked(double x, double y = 8)
    {
        gallery.driver.tap(text->localToGlobal({x, y}));
        return owner->taken();
    }

    Gallery gallery;
    Ref<GUITextHtml> text = make<GUITextHtml>(gallery.root);
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST(TextHtml, ReadsTheMarkup)
{
    const std::pair<const char*, const char*> cases[] = {
        {"a<strong>b</strong><i>c</i>d", "a|b b|c i|d"},
        {"a<br>b<br/>c", "a|\n|b|\n|c"},
        // Letters without a size can't be shown.
        {"<size \"18\">a</size>b<size \"x\">c</size>", "a 18px|b"},
        {"<color \"#ff0000\">a<color \"65280\" >b</color>c</color>d</color>e", "a #ff0000|b #00ff00|c #ff0000|d|e"},
        // After a link the text has its base colour, also within a <color>. That one returns with the next </color>.
        {"<color \"#ff0000\">a<link>b<color \"255\">c</color>d</link>e<color \"1\">f</color>g",
         "a #ff0000|b #3a90e5 ->undefined|c #0000ff ->undefined|d #ff0000 ->undefined|e|f #000001|g #ff0000"},
        {"<link Object{id:terms,at:10:30}>a</link>", "a #3a90e5 ->{id: \"terms\", at: \"10:30\"}"},
        // What is no known tag is shown as it is.
        {"1 > 0 <u>a</u> <STRONG>b", "1 >| 0 |<u>|a|</u>| |<STRONG>|b"},
        {"a <strong", "a |<strong"},
        {"", ""},
    };
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(formats(QString::fromLatin1(text)), QString::fromLatin1(expected));
    EXPECT_EQ(formats(u"a</strong>b"_s, {.bold = true}), u"a b|b");
}

TEST_F(TextHtmlTest, GetsSmallerWhereThereIsNoRoom)
{
    const QString sOffer = u"<strong>Northport Rovers</strong> offer <link>their best player</link> for yours."_s;
    text->styleGUIText()->bIsMultiline = true;
    text->setSize(90);
    text->setText(sOffer);
    const double nHeight = text->textHeight();
    text->fitInto(0.8 * nHeight);
    EXPECT_LE(text->textHeight(), 0.8 * nHeight);
    text->setText(sOffer);
    EXPECT_EQ(text->textHeight(), nHeight);

    // Tags need no room.
    text->setSize(400);
    text->setText(u"<strong>Northport Rovers</strong>"_s);
    const int nWidth = text->textWidth();
    text->fitInto(20);
    EXPECT_EQ(text->textWidth(), nWidth);
}

TEST_F(TextHtmlTest, ShowsTheSizeOfItsClass)
{
    // This number counts for nothing: what is not marked has the size of its class, which is below 18.
    text->styleGUIText()->nSize = 20;
    text->setText(u"<size \"18\">A</size>"_s);
    const double nTall = text->getTextLineByIndex(0)->height();
    text->setText(u"A<br>B"_s);
    EXPECT_LT(text->getTextLineByIndex(0)->height(), nTall);
    EXPECT_EQ(text->nTotalTextLines(), 1);
    text->styleGUIText()->bIsMultiline = true;
    text->setText(u"<strong>A</strong><br>B"_s);
    EXPECT_EQ(text->nTotalTextLines(), 2);
    EXPECT_EQ(text->getDisplayedText(), u"AB");
}

TEST_F(TextHtmlTest, LinksTellTheirData)
{
    const auto link = [](const QString& sText, const QString& sId) {
        return GUITextHtml::createLinkTag(sText, Value::record({{u"id"_s, sId}, {u"page"_s, 2}}));
    };
    text->setText(link(u"Terms"_s, u"terms"_s) + link(u"Conditions"_s, u"conditions"_s) + u" apply"_s);
    const std::vector<TextRegion>& regions = text->getTextLineByIndex(0)->regions();
    ASSERT_EQ(regions.size(), 2u);
    const double nBorder = regions[1].bounds.left(), nEnd = regions[1].bounds.right();
    EXPECT_EQ(clicked(10), u"terms");
    // Up to 5 pixels behind its end, a tap still means the link.
    EXPECT_EQ(clicked(nBorder + 3), u"terms");
    EXPECT_EQ(clicked(nBorder + 8), u"conditions");
    EXPECT_EQ(clicked(nEnd + 10), u"none");
    // A finger is higher than a line: taps a little above and below count as well.
    EXPECT_EQ(clicked(10, -8), u"terms");
    EXPECT_EQ(clicked(nEnd - 10, 24), u"conditions");
    EXPECT_EQ(clicked(10, 60), u"none");
    text->disable();
    EXPECT_EQ(clicked(10), u"none");
    EXPECT_EQ(clicked(10, 24), u"none");

    text->setText(GUITextHtml::createLinkTag(u"No data"_s));
    EXPECT_EQ(clicked(10), QString());
}

TEST_F(TextHtmlTest, AddressesOpenOutside)
{
    // Takes the place of the phone's browser.
    QTextBrowser browser;
    QDesktopServices::setUrlHandler(u"https"_s, &browser, "setSource");
    text->setText(
        GUITextHtml::createLinkTag(u"Voucher"_s, Value::record({{u"href"_s, u"https://example.org/?a=1,2 3"_s}})));
    clicked(10);
    EXPECT_EQ(browser.source(), QUrl(u"https://example.org/?a=1%2C2%203"_s));
    text->setText(u"<a href=\"https://example.org/news,5.html\" target=\"_blank\">News</a>"_s);
    clicked(10);
    EXPECT_EQ(browser.source(), QUrl(u"https://example.org/news%2C5.html"_s));
    EXPECT_EQ(owner->nClicks, 0);
    QDesktopServices::unsetUrlHandler(u"https"_s);
}

TEST(TextHtmlGallery, MarkedUpTexts)
{
    Gallery gallery;
    const auto add = [&](const QString& caption, double w, double h, const QString& sText, auto&& style) {
        const auto text = make<GUITextHtml>(gallery.place(caption, w, h));
        text->styleGUIText()->bIsMultiline = true;
        style(*text->styleGUIText());
        text->setSize(w, h);
        text->setText(sText);
        constexpr bool WithDiagonal = true;
        // A faint box without lines.
        text->drawBoundingBox(0x000000, 0.15, 0, 0, 0x000000, !WithDiagonal);
    };
    const QString news = HTML::strong(u"Cup draw"_s) + u"<br>Your club meets "_s +
                         HTML::color(u"Northport"_s, 0xFFD040) + u" in the <i>second</i> round. "_s +
                         GUITextHtml::createLinkTag(u"Read all about it"_s) + u"."_s;
    add(u"news"_s, 220, 80, news, [](StyleGUIText&) {});
    add(u"centred"_s, 220, 80, news, [](StyleGUIText& style) { style.sAlign = GUI_Enum_Alignment::CENTER; });
    add(u"single line, cut between words"_s, 220, 20,
        u"The board is "_s + HTML::strong(u"very pleased with the results"_s),
        [](StyleGUIText& style) { style.bIsMultiline = false; });
    add(u"sizes"_s, 220, 60, HTML::size(u"24"_s, 24) + u" / "_s + HTML::size(u"30"_s, 14) + u" players"_s,
        [](StyleGUIText&) {});
    add(u"right to left"_s, 220, 60, u"المباراة التالية "_s + HTML::strong(u"يوم السبت"_s) + u" ضد Northport"_s,
        [](StyleGUIText& style) { style.sAlign = GUI_Enum_Alignment::RIGHT; });
    add(u"a player's name"_s, 220, 20, literal(u"<b>Max</b>"_s) + u" has joined"_s, [](StyleGUIText&) {});
    gallery.shot(u"marked-up texts"_s);
}
