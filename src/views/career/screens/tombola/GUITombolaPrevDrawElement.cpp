/*
 * Lays out one prize draw as an emblem at the left and, beside it, either a button or the winner.
 * setData() chooses between them by bIsCovered, and the draw's status decides whether the button
 * works and whether names are shown. A click changes nothing here: it is only passed on as
 * WINNER_WANTED for the owner to act on.
 */
#include "views/career/screens/tombola/GUITombolaPrevDrawElement.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/avatar/GUIAvatar.h"
#include "game/records/DataClub.h"
#include "game/records/DataLottery.h"
#include "game/rules/UtilsLoca.h"
#include "look/controls/GUIFlag.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"

static constexpr double Margin = 12;

void GUITombolaPrevDrawElement::init()
{
    GUIInfoContainer::init();
    styleGUIContainer()->bHasTitleBar = false;
}

// Returns where the texts begin: beside the emblem, whose plate is a square with a margin on each side.
double GUITombolaPrevDrawElement::xTexts() const { return getContainerHeight(); }

// All positions come from the container's size, so the element must have its size before this
// call. The parts are added without removing earlier ones, which is why a second call would stack
// them.
void GUITombolaPrevDrawElement::setData(const Data_tombola& drawing, bool bIsCovered)
{
    buildEmblem(drawing, bIsCovered);
    if (bIsCovered)
        buildButton(drawing.status == Data_tombola::STATUS_FINISHED);
    else
        buildWinner(drawing);
}

void GUITombolaPrevDrawElement::buildEmblem(const Data_tombola& drawing, bool bIsCovered)
{
    constexpr double Inset = 8;
    // With a container 84 high the plate is 84 - 2 * 12 = 60 wide and high, the avatar in it 60 -
    // 2 * 8 = 44, and the texts begin at x = 84.
    const double nSide = getContainerHeight() - 2 * Margin;
    const auto plate = make<GUI_KQ_Content>(getContainer());
    plate->styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrLightDark();
    plate->styleGUIContent()->rounding.setAll(4);
    plate->setSize(nSide, nSide);
    plate->move(Margin, Margin);
    const auto avatar = make<GUIAvatar>(plate->getContainer());
    avatar->setSize(nSide - 2 * Inset, nSide - 2 * Inset);
    avatar->move(Inset, Inset);
    // The question mark keeps the club secret while the draw is covered. It also stands in when an
    // uncovered draw has no club.
    if (drawing.v_club && !bIsCovered)
        avatar->setData(drawing.v_club->dataAvatar);
    else
        avatar->showQuestionMark();
}

void GUITombolaPrevDrawElement::buildButton(bool bIsDrawn)
{
    // The button takes the middle third.
    const double nThird = std::round(getContainerHeight() / 3);
    const auto button = makeButton(getContainer(), {xTexts(), nThird, getContainerWidth() - xTexts() - Margin, nThird},
                                   u"label_show_winner_caps"_s);
    if (!bIsDrawn)
        button->disable(GLocale::getLang(u"text_tombola_incoming"_s));
    button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITombolaPrevDrawElement::onShow});
}

void GUITombolaPrevDrawElement::onShow() { dispatchEvent(ElementEvent(WINNER_WANTED, this)); }

void GUITombolaPrevDrawElement::buildWinner(const Data_tombola& drawing)
{
    constexpr double LineShare = 0.56, Above = 8, Between = 4, Below = 10, Flag = 32;
    const double x = xTexts(), w = getContainerWidth() - x - Margin;
    // The dotted line parts the names above it from the date below. In a container 84 high it lies
    // at 0.56 * 84, rounded to 47.
    const double yLine = std::round(LineShare * getContainerHeight());
    Pen line(ShapePool::getShape(getContainer()));
    line.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
    line.drawDottedLine(x, yLine, x + w, yLine);
    // An uncovered draw that isn't finished shows only the emblem and the line.
    if (drawing.status != Data_tombola::STATUS_FINISHED)
        return;

    // Places a name by its lower edge. The height is read only after the text has been set and
    // fitted into its line, since both can change it: with a bottom of 39 and a height of 20 the
    // text goes to y = 19.
    const auto addName = [&](const LabelLook& look, double yBottom, double nWidth, const QString& sName) {
        const auto text = makeText(getContainer(), {x, 0, nWidth}, look.large());
        text->setText(sName);
        text->fitIntoLine();
        text->move(Unset, yBottom - text->textHeight(), Rounded);
        return text;
    };
    const Ref<Data_account>& winner = drawing.v_account;
    // The manager's name stands right above the line, and a dash takes its place if the draw has
    // no account.
    const auto manager = addName(greyText(), yLine - Above, w, winner ? winner->alias : u"-"_s);
    if (winner) {
        const auto flag = make<GUIFlag>(getContainer());
        flag->setSize(Flag);
        flag->move(x + w - Flag, Margin);
        // The column may have a language's code, such as "de_DE", in place of the country's.
        flag->setFlag(UtilsLoca::splitLcode(winner->reg_ccode));
        // The club's name is stacked on the manager's, so it needs that text's final y. Its width
        // leaves out the flag and a small gap, 32 + 4, so that a long name doesn't run under the
        // flag.
        if (drawing.v_club)
            addName(greyBoldText(), manager->y() - Between, w - Flag - Between, drawing.v_club->v_name_full);
    }
    makeText(getContainer(), {x, yLine + Below, w}, greyText().small(), u"text_date_of_draw"_s,
             Value::record({{u"date"_s, Conversion::stampToDateString(drawing.stamp_drawing)}}));
}
