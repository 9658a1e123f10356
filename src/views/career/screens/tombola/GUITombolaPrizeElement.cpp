/*
 * Draws a prize as a picture at the left and a column at the right with the name, a dotted line
 * and the details. setData() builds all of it in one go from the element's width and height, so
 * the size has to be set first. The main prize gets a wider picture and a table of facts, the
 * others a short sentence. The secondary element only wraps the same drawing in a container with a
 * margin.
 */
#include "views/career/screens/tombola/GUITombolaPrizeElement.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/records/DataConfig.h"
#include "look/panels/GUI_KQ_Content.h"

static constexpr double Gap = 10, Offset = 8;

void GUITombolaPrizeElement::setData(const PrizeConfig& prize)
{
    constexpr double MainShare = 0.38, Share = 0.2;
    // The picture takes a share of the width and the text column the rest. At a width of 400 the
    // main prize has a picture of 152 and a column of 238 from x = 162, while another prize has a
    // picture of 80.
    const double nPicture = std::round((_bIsMainPrize ? MainShare : Share) * _width);
    buildPicture(prize, nPicture);
    const double x = nPicture + Gap, w = _width - x;
    const auto headline = makeText(this, {x, 0, w}, greyBoldText(), prize.label);
    headline->fitIntoLine();
    const double yLine = headline->textHeight() + Offset;
    Pen line(ShapePool::getShape(this));
    line.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
    line.drawDottedLine(x, yLine, x + w, yLine);
    // The main prize ends here, so that the sentence below is made for the other prizes only.
    if (_bIsMainPrize)
        return buildFacts(prize, x, yLine + Offset, w);
    const auto text = makeText(this, {x, yLine + Offset, w}, greyText().small().wrapped(2).lineSpacing(3));
    text->setLocaText(prize.text, prize.replace);
    // The sentence may use only the height left below its own top edge.
    text->fitInto(_height - text->y());
}

void GUITombolaPrizeElement::buildPicture(const PrizeConfig& prize, double w)
{
    constexpr double Radius = 4;
    // The picture of the main prize fills the whole plate. Any other keeps 6 free on each side, so
    // the ground shows around it.
    const double nInset = _bIsMainPrize ? 0 : 6;
    const auto plate = make<GUI_KQ_Content>(this);
    plate->styleGUIContent()->rounding.setAll(Radius);
    plate->setSize(w, _height);
    const auto ground = make<GUIImage>(plate->getContainer());
    ground->setSize(w, _height);
    ground->loadImage(u"images/bg_reward.swf"_s);
    // The mask has the plate's size and rounding, so the corners of the ground image don't stick
    // out beyond the plate's round ones.
    const Ref<Shape> mask = ShapePool::getShape(plate->getContainer());
    Pen(mask).drawRoundRect(0, 0, w, _height, plate->styleGUIContent()->rounding, 0x000000);
    ground->mask(mask);
    const auto picture = make<GUIImage>(plate->getContainer());
    picture->styleGUIImage()->bImageCentered = true;
    // White stands for a prize without a colour.
    picture->styleGUIImage()->bImageTinted = prize.color != qint32(UtilsColor::COLOR_WHITE);
    picture->styleGUIImage()->nTintColor = Rgb(prize.color);
    picture->setSize(w - 2 * nInset, _height - 2 * nInset);
    picture->move(nInset, nInset);
    picture->loadImage(prize.image);
}

void GUITombolaPrizeElement::buildFacts(const PrizeConfig& prize, double x, double y, double w)
{
    constexpr double Row = 26, ColumnGap = 4;
    constexpr int MostLines = 3, MostLinesOfLast = 7;
    // For a column of 238 a half is 119. The value then begins 123 from the left and is 115 wide,
    // which ends exactly at the column's edge.
    const double nHalf = std::floor(w / 2);
    const std::pair<QString, QString> facts[] = {{prize.data1Label, prize.data1Value},
                                                 {prize.data2Label, prize.data2Value},
                                                 {prize.data3Label, prize.data3Value}};
    for (std::size_t i = 0; i < std::size(facts); ++i) {
        const auto& [sLabel, sValue] = facts[i];
        // The last fact has all the height that is left.
        const bool bIsLast = i + 1 == std::size(facts);
        // A fact without a label is left out together with its value.
        if (!sLabel.isEmpty()) {
            const auto label = makeText(this, {x, y, nHalf}, greyText().small());
            label->setText(GLocale::getLang(sLabel) + u':');
            label->fitIntoLine();
            const auto value =
                makeText(this, {x + nHalf + ColumnGap, y, nHalf - ColumnGap},
                         greyBoldText().small().wrapped(bIsLast ? MostLinesOfLast : MostLines).lineSpacing(3));
            value->setText(sValue);
            // A value that wraps must fit into its row of 26, or it would run into the next fact.
            // The last one has no row below it.
            value->fitInto(bIsLast ? _height - y : Row);
        }
        // The row is used up even if its fact was left out, so the other facts keep their places.
        y += Row;
    }
}

void GUITombolaSecondaryPrizeElement::init()
{
    GUIInfoContainer::init();
    styleGUIContainer()->bHasTitleBar = false;
}

void GUITombolaSecondaryPrizeElement::setData(const PrizeConfig& prize)
{
    const auto element = make<GUITombolaPrizeElement>(getContainer());
    element->setSize(getContainerWidth() - 2 * Gap, getContainerHeight() - 2 * Gap);
    element->move(Gap, Gap);
    // This comes after setSize(), because the inner element derives its whole layout from its
    // size.
    element->setData(prize);
}
