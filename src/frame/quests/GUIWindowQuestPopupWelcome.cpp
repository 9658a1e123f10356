#include "frame/quests/GUIWindowQuestPopupWelcome.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/manager/PopupManager.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "frame/quests/QuestBook.h"
#include "game/records/DataClub.h"
#include "game/records/DataQuest.h"
#include "game/stores/DataStorage.h"
#include "look/controls/MakeButton.h"

namespace {

constexpr double Width = 672, Height = 530;

} // namespace

void GUIWindowQuestPopupWelcome::init()
{
    GUI_KQ_Window::init();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = false;
}

void GUIWindowQuestPopupWelcome::constructed()
{
    GUI_KQ_Window::constructed();
    setSize(Width, Height);
}

void GUIWindowQuestPopupWelcome::build()
{
    GUI_KQ_Window::build();
    setLocaTitle(u"label_kqvyx_caps"_s);
    buildPictures();
    _bIsLastPage = DataStorage::dataAccount()->v_is_topmanager == 0;
    if (_bIsLastPage)
        buildPage(u"label_quest_tutorial_start_01_task1"_s, u"text_quest_tutorial_pop_1_task1"_s,
                  u"label_to_lineup_caps"_s);
    else
        buildPage(u"label_quest_tutorial_pop_1a_task1"_s, u"text_quest_tutorial_pop_1a_task1"_s, u"label_next_caps"_s);
}

void GUIWindowQuestPopupWelcome::buildPictures()
{
    constexpr double MentorX = 16, MentorWidth = 323, MentorHeight = 490;
    const double w = getContainerWidth(), h = getContainerHeight();
    const auto ground = make<GUIImage>(getContainer());
    ground->styleGUIImage()->nTimeFadeIn = 0;
    ground->setSize(w, h);
    // The window is invisible until its background is there, so that all of it appears at once.
    alpha(0);
    ground->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIWindowQuestPopupWelcome::onShown});
    ground->addEventListener(ElementEvent::ERROR_EVENT, {this, &GUIWindowQuestPopupWelcome::onShown});
    ground->loadImage(u"tutorial/start_screen_bg.swf"_s);
    _mentor = make<GUIImage>(getContainer());
    _mentor->styleGUIImage()->bImageCentered = true;
    _mentor->setSize(MentorWidth, MentorHeight);
    _mentor->move(MentorX, h - MentorHeight);
    _mentor->loadImage(u"tutorial/start_screen_mentor.swf"_s);
}

void GUIWindowQuestPopupWelcome::onShown() { alpha(1); }

void GUIWindowQuestPopupWelcome::buildPage(const QString& sHeadline, const QString& sText, const QString& sButton,
                                           bool bHasPreview)
{
    constexpr double X = 259, Y = 10, Margin = 24, HeadlineY = 20, PageHeight = 260, HeightWithPreview = 284, Gap = 16,
                     AboveEdge = 26, AbovePreview = 14;
    constexpr int TextSize = 13;
    if (const Ref<GUIElement> old = std::exchange(_page, nullptr))
        old->destroy();
    const double w = getContainerWidth() - X - Margin, nInner = w - 2 * Margin;
    const double h = bHasPreview ? HeightWithPreview : PageHeight;
    _page = make<GUIElement>(getContainer());
    _page->move(X, Y);
    Pen(_page).drawRect(0, 0, w, h, {UtilsColor::COLOR_WHITE, 0.8});

    const Data_account& account = *DataStorage::dataAccount();
    const auto headline = makeText(_page, {Margin, HeadlineY, nInner},
                                   colorText(UtilsColor::COLOR_KQ_GREEN)
                                       .size(account.v_is_topmanager ? StyleGUIText::STD_XL : StyleGUIText::STD_XXL)
                                       .bold()
                                       .wrapped(),
                                   sHeadline);
    _btnNext = makeButton(_page, {.w = std::round(w / 2)}, sButton, {this, &GUIWindowQuestPopupWelcome::onNext});
    _btnNext->move((w - _btnNext->width()) / 2, h - AboveEdge - _btnNext->height(), Rounded);

    const double yText = headline->y() + headline->height() + Gap;
    const auto text =
        makeText(_page, {Margin, yText, nInner},
                 colorText(UtilsColor::COLOR_TEXT_DARKGREY_REGULAR).pixels(TextSize).wrapped().lineSpacing(5), sText,
                 Value::record({{u"defaultclubname"_s, DataStorage::dataClub()->v_name_full},
                                {u"manager"_s, account.alias},
                                {u"first_clubname"_s, account.v_main_name}}));
    text->fitInto(_btnNext->y() - Gap - yText);
    const double yPreview = yText + text->height() + AbovePreview, nPreview = _btnNext->y() - Gap - yPreview;
    if (bHasPreview && nPreview > 0) {
        const auto preview = make<GUIImage>(_page);
        preview->styleGUIImage()->bImageCentered = true;
        preview->setSize(nInner, nPreview);
        preview->move(Margin, yPreview);
        preview->loadImage(u"tutorial/start_screen_preview.swf"_s);
    }
    // The mentor stands before the panel.
    getContainer()->childIndex(_mentor, getContainer()->numChildren() - 1);
}

void GUIWindowQuestPopupWelcome::update(const Ref<Data_club_quest>& quest)
{
    _quest = quest;
    if (!std::exchange(_bIsPageRead, false))
        return;
    _bIsLastPage = true;
    constexpr bool HasPreview = true;
    buildPage(u"label_quest_tutorial_start_04b_task2"_s, u"text_quest_tutorial_start_04b_task2"_s,
              u"label_to_lineup_caps"_s, HasPreview);
}

void GUIWindowQuestPopupWelcome::onNext()
{
    _bGotoFormation = true;
    _bIsClosing = false;
    tellRead();
}

// Called for the close button. It leads on like the button of the page: to the second page, or out of the last one.
void GUIWindowQuestPopupWelcome::onClick(const ElementMouseEvent&)
{
    _bIsClosing = true;
    tellRead();
}

void GUIWindowQuestPopupWelcome::tellRead()
{
    // The button is disabled while the gateway takes note of the page. It would refuse to hear the same from the cross.
    if (!_btnNext->bEnabled())
        return;
    _bIsPageRead = true;
    _btnNext->disableLoading();
    QuestBook::getInstance()->tellRead(*_quest, {this, &GUIWindowQuestPopupWelcome::onTold},
                                       toldBy(this, &GUIWindowQuestPopupWelcome::onRefused));
}

void GUIWindowQuestPopupWelcome::onRefused(const Ref<DataVect>& reason)
{
    // A player who wants to close the window may do so, also if the gateway did not take note.
    if (_bIsClosing)
        return close();
    _bIsPageRead = false;
    _btnNext->enable();
    PopupManager::showRefusal(*reason);
}

void GUIWindowQuestPopupWelcome::onTold()
{
    // The answer comes before its news, with which update() shows the second page. Only if the answer was lost, that
    // page is there already.
    if (!_bIsPageRead)
        return;
    if (_bIsLastPage)
        close();
    else
        _btnNext->enable();
}
