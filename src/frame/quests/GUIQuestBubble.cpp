#include "frame/quests/GUIQuestBubble.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "elements/menu/GUIMenu.h"
#include "frame/quests/GUIQuestTaskPicture.h"
#include "frame/quests/QuestProgress.h"
#include "frame/quests/QuestTexts.h"
#include "frame/rewards/RewardView.h"
#include "game/records/DataReward.h"
#include "game/rules/Quests.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"

namespace {

constexpr double Width = 300, HeaderHeight = 32, Margin = 20, Inner = Width - 2 * Margin, Gap = 16, Small = 12;
constexpr Rgb HeaderColor = 0x6086B2;
// The panels with the values of rewards, and the button as large as they, which stand right of the reward's tile.
constexpr double PanelX = 128, PanelWidth = Width - PanelX - Margin, PanelHeight = 34;
// The quest that the player only reads. Its bubble has a button that leads on.
constexpr int FirstLesson = 64;

} // namespace

GUIQuestBubble::GUIQuestBubble(GUIElement* icon, const Ref<Data_club_quest>& quest, bool bByItself)
    : GUIContextContainer(icon, nullptr, BuildLater),
      _quest(quest),
      _bIsReward(QuestProgress(*quest).isComplete()),
      _bByItself(bByItself)
{}

void GUIQuestBubble::init()
{
    StyleGUISimpleContextContainer& style = *styleGUISimpleContextContainer();
    // The bubble stays open when the screen changes, since it may have led the player to the next one.
    style.nContextType = GUI_Enum_ContextContainerType::QUEST;
    style.bCenterInParent = true;
    style.bFilter = style.bOpeningOnBuild = false;
    // A white edge sets the bubble off from the screen where it casts no shadow.
    style.lineStyleDescrOutline =
        Settings::FILTER_ON() ? LineStyleDescriptor{0, 0x3C3C3C, 0} : LineStyleDescriptor{1, UtilsColor::COLOR_WHITE};
    style.colorGradDescrBG = {{UtilsColor::COLOR_CONTAINER_BG_GRAY_LIGHT}, {1}, {255}};
    style.nRoundingBubble = 6;
    styleGUIContextContainer()->nHeightTitleBar = int(HeaderHeight);
    styleGUIContextContainer()->bEnableCloseButton = styleGUIContextContainer()->bDrawSeperator = false;
    // Beside a task the player may just be doing what the quest asks for.
    styleGUIContextContainer()->bOnlyTells = !_bIsReward;
    GUIContextContainer::init();
}

void GUIQuestBubble::constructed()
{
    GUIContextContainer::constructed();
    // Builds the bubble. resize() makes it as high as its content.
    setSize(Width, HeaderHeight);
    buildHeader();
    const double y = HeaderHeight + Gap;
    resize(Width, _bIsReward ? buildReward(y) : buildTask(y));
    open();
}

void GUIQuestBubble::drawBackground()
{
    GUIContextContainer::drawBackground();
    const double nRadius = styleGUISimpleContextContainer()->nRoundingBubble;
    Pen(getContainer()).drawRoundRect(0, 0, _width, HeaderHeight, Rounding(nRadius, nRadius, 0, 0), HeaderColor);
    if (Settings::FILTER_ON())
        filters({DropShadowFilter{
            .distance = 6, .angle = 90, .color = 0x000000, .alpha = 0.5, .blurX = 30, .blurY = 30, .strength = 2}});
}

void GUIQuestBubble::buildHeader()
{
    constexpr double Picture = 24, Left = 10, Between = 8, Status = 40, Check = 15;
    const auto picture = make<GUIImage>(getContainer());
    picture->styleGUIImage()->bImageCentered = true;
    picture->styleGUIImage()->tint(UtilsColor::COLOR_WHITE);
    picture->styleGUIImage()->nTimeFadeIn = 0;
    picture->setSize(Picture, Picture);
    picture->move(Left, (HeaderHeight - Picture) / 2);
    picture->loadImage(QuestTexts::picture(*_quest->data_quest));

    double nRight = Width - Left;
    if (_bIsReward) {
        nRight -= Check;
        const Ref<Shape> check = ShapePool::getShape(getContainer());
        Pen(check).drawCheckmark(nRight, (HeaderHeight - Check) / 2, Check, Check, UtilsColor::COLOR_WHITE);
        nRight -= Between;
    }
    const QuestProgress progress(*_quest);
    if (progress.nTasks > 0) {
        nRight -= Status;
        makeText(getContainer(), {nRight, 0, Status, HeaderHeight}, whiteText().bold().right())
            ->setText(u"%1 | %2"_s.arg(progress.nShownTask() + 1).arg(progress.nTasks));
    }
    const double xTitle = Left + Picture + Between;
    txtTitle()->setSize(nRight - Between - xTitle);
    txtTitle()->move(xTitle);
    setTitle(QuestTexts(*_quest->data_quest).title());
}

template <class Text>
double GUIQuestBubble::addText(double y, const TextLook& look, const QString& sText, double nGap)
{
    if (sText.isEmpty())
        return y;
    const auto text = makeText<Text>(getContainer(), {Margin, y, Inner}, look);
    text->setText(sText);
    return y + text->height() + nGap;
}

double GUIQuestBubble::addButton(double y, const QString& sLocaId, const Listener& onClick)
{
    const auto button = makeButton(getContainer(), {}, sLocaId, onClick);
    button->move((Width - button->width()) / 2, y, Rounded);
    return y + button->height() + Margin;
}

double GUIQuestBubble::addPicture(double y, int nTask)
{
    constexpr bool IsInLog = true;
    constexpr double FadeTime = 0.4;
    const auto picture = make<GUIQuestTaskPicture>(getContainer(), _quest, nTask, !IsInLog);
    picture->fadeTime(_bByItself ? 0 : FadeTime);
    picture->move(Margin, y);
    picture->setSize(Inner);
    // The first lesson is only read, so a tap on its picture leads on like the button.
    if (_quest->data_quest->id() == FirstLesson)
        picture->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIQuestBubble::onNext});
    else
        picture->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIQuestBubble::closeAtOnce});
    return picture->height() > 0 ? y + picture->height() + Gap : y;
}

double GUIQuestBubble::buildTask(double y)
{
    const QuestTexts texts(*_quest->data_quest);
    const LabelLook note = colorText(UtilsColor::COLOR_TEXT_DARKGREY_REGULAR).wrapped().lineSpacing(5);
    y = addText<GUITextHtml>(y, note, texts.introduction(), Gap);
    const int nTask = QuestProgress(*_quest).nShownTask();
    if (nTask >= 0) {
        y = addText(y, greyBoldText().wrapped().lineSpacing(5), texts.taskTitle(nTask), Small);
        y = addText(y, note, texts.task(nTask), Gap);
        y = addPicture(y, nTask);
    }
    return _quest->data_quest->id() == FirstLesson ? addButton(y, u"label_next_caps"_s, {this, &GUIQuestBubble::onNext})
                                                   : y + Gap / 4;
}

double GUIQuestBubble::buildReward(double y)
{
    constexpr double Tile = 84, Inset = 6, PanelY = 2, BelowPicture = Margin - Inset, Bottom = 8;
    const QuestTexts texts(*_quest->data_quest);
    const QString sRemark = texts.remark();
    y = addText(y, colorText(UtilsColor::COLOR_TEXT_DARKGREY_REGULAR).wrapped().lineSpacing(5),
                sRemark.isEmpty() ? texts.task(QuestProgress(*_quest).nShownTask()) : sRemark, Gap);
    const QList<Ref<Data_reward>>& rewards = _quest->data_quest->data_reward;
    if (rewards.isEmpty())
        return addButton(y, u"label_collect_caps"_s, {this, &GUIQuestBubble::onCollect});
    RewardView::makeTile(*rewards[0], getContainer(), {Margin, y, Tile, Tile}, Inset);
    // Beside the tile there are two places, one above the other. The button has the lower one, or that of a second
    // reward, and the button stands below the tile.
    const double yUpper = y + PanelY, yLower = y + Tile - PanelHeight;
    addValue(*rewards[0], yUpper, false);
    if (rewards.size() == 1) {
        addCollectButton(yLower);
        return y + Tile + Margin;
    }
    // The tile shows the first reward, so the value of the second one stands alone.
    constexpr bool StandsAlone = true;
    addValue(*rewards[1], yLower, StandsAlone);
    y += Tile + BelowPicture;
    addCollectButton(y);
    return y + PanelHeight + Bottom;
}

void GUIQuestBubble::addValue(const Data_reward& reward, double y, bool bStandsAlone)
{
    const auto panel = make<GUI_KQ_Content>(getContainer());
    panel->move(PanelX, y);
    panel->setSize(PanelWidth, PanelHeight);
    RewardView::makeValue(reward, panel->getContainer(), {0, 0, PanelWidth, PanelHeight}, greyBoldText(), bStandsAlone);
}

void GUIQuestBubble::addCollectButton(double y)
{
    makeButton(getContainer(), {PanelX, y, PanelWidth, PanelHeight}, u"label_collect_caps"_s,
               {this, &GUIQuestBubble::onCollect});
}

// What the player does

void GUIQuestBubble::onPressElsewhere(Node* pressed)
{
    // A press in the menu leaves the bubble open: the player follows the quest there.
    for (Node* node = pressed; node; node = node->parent())
        if (as<GUIMenu>(node))
            return;
    _bIsCollected = _bIsReward;
    GUIContextContainer::onPressElsewhere(pressed);
}

void GUIQuestBubble::onCollect()
{
    _bIsCollected = true;
    closeAtOnce();
}

void GUIQuestBubble::onNext()
{
    // The bubble is held: whoever hears that it closes may let go of it.
    const Ref<GUIQuestBubble> held = this;
    closeAtOnce();
    // The only task of this quest is to have read it.
    Quests::tellDone(u"tutorial_info_start_task1"_s, this);
}
