#include "frame/quests/GUIQuestTaskPicture.h"

#include "core/events/ElementMouseEvent.h"
#include "core/loader/AssetTable.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/registration/AccountController.h"
#include "elements/registration/GUIWindowEmailRegistration.h"
#include "elements/registration/GUIWindowRegistration.h"
#include "frame/quests/GUIWindowQuestManagerName.h"
#include "frame/quests/TaskPictureLook.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataQuest.h"
#include "game/rules/UtilsTutorial.h"
#include "game/stores/DataStorage.h"
#include "look/controls/MakeButton.h"
#include "runtime/time/Tween.h"

namespace {

// The quests with a button, by their ids.
enum AccountQuest { Register = 16, ConfirmEmail = 39, EnterEmail = 40, NameManager = 41 };

// Returns the path of a task's picture; a null text if it has none, but a button.
QString picturePath(const Data_club_quest& quest, int nTask)
{
    return AssetsTutorial.path(quest.data_quest->name.toUpper() + u"_TASK"_s + QString::number(nTask + 1));
}

} // namespace

void GUIQuestTaskPicture::build()
{
    constexpr double TrophyRatio = 0.854;
    _height = 0;
    if (const QString sPath = picturePath(*_quest, _nTask); !sPath.isNull())
        return buildPicture(sPath, _quest->vSubTasks[_nTask]->v_ratio);
    if (_quest->data_quest->name == u"tutorial_trophy")
        return buildPicture(DataStorage::dataAccount()->v_is_topmanager ? u"tutorial/tutorial_trophy_tm.swf"_s
                                                                        : u"tutorial/tutorial_trophy_starter.swf"_s,
                            TrophyRatio);
    buildButton();
}

void GUIQuestTaskPicture::buildPicture(const QString& sPath, double nRatio)
{
    _height = std::round(_width * nRatio);
    _picture = make<GUIImage>(this);
    // The picture is not shared with others, since the texts are written into parts of it.
    _picture->styleGUIImage()->bUseSimpleLoader = true;
    _picture->styleGUIImage()->nTimeFadeIn = _nFadeTime;
    _picture->setSize(_width, _height);
    _picture->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIQuestTaskPicture::onPicture});
    _picture->loadImage(sPath);
    if (_bIsInLog)
        return;
    // Whoever taps a button in the picture is about to do the task, so the bubble gives way to the real one.
    _picture->setClickable(true);
    _picture->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIQuestTaskPicture::close});
}

// Writes the texts into the picture, which has none of its own and so serves all languages.
void GUIQuestTaskPicture::onPicture()
{
    constexpr double FadeTime = 0.2;
    const QList<QString> items =
        UtilsTutorial::getLabel(int(_quest->data_quest->id()), _quest->vSubTasks[_nTask]->task_id);
    for (int i = 0; i < items.size(); ++i) {
        auto* const place = as<Sprite>(_picture->spImage()->descendantByName(u"text"_s + QString::number(i + 1)));
        if (!place)
            continue;
        write(place, i, items[i]);
        if (!Settings::ANIMATIONS_ON())
            continue;
        place->alpha(0);
        tween(place, FadeTime, {TweenTo::alpha(1)});
    }
}

void GUIQuestTaskPicture::write(Sprite* place, int nItem, const QString& sItem) const
{
    // An item is the key of a text, or the text itself. An empty one stands for the name of the club.
    const bool bIsSentence = sItem.startsWith(u"text_"_s);
    const auto nCost = double(DataStorage::dataConfigGame()->cost_namechange);
    const QString sText = bIsSentence || sItem.startsWith(u"label_"_s)
                              ? GLocale::getLang(sItem, Value::record({{u"0"_s, Conversion::currency(nCost)}}))
                              : (sItem.isEmpty() ? DataStorage::dataClub()->v_name_full : sItem);
    const TaskPictureLook look =
        TaskPictureLook::of(int(_quest->data_quest->id()), _quest->vSubTasks[_nTask]->task_id, nItem, bIsSentence);
    // The place has an invisible box, in which the text has room.
    const QRectF room = place->bounds(place);
    const auto text = makeText(place, {room.x() + look.offset.x(), look.offset.y(), room.width()}, look.text);
    text->setText(sText);
    text->fitInto(room.height());
}

void GUIQuestTaskPicture::buildButton()
{
    QString sLabel;
    switch (_quest->data_quest->id()) {
    case Register:
        sLabel = u"label_register_caps"_s;
        break;
    case ConfirmEmail:
        sLabel = u"label_ack_caps"_s;
        break;
    case EnterEmail:
        sLabel = u"label_enter_caps"_s;
        break;
    case NameManager:
        sLabel = _bIsInLog ? u"label_register_caps"_s : u"label_entername_caps"_s;
        break;
    default:
        return;
    }
    const auto button = makeButton(this, {}, sLabel, {this, &GUIQuestTaskPicture::onButton});
    button->move((_width - button->width()) / 2, 0, Rounded);
    _height = button->height();
}

void GUIQuestTaskPicture::onButton()
{
    switch (_quest->data_quest->id()) {
    case Register:
        // The registration asks for a password: only that keeps the club when the phone is lost.
        make<GUIWindowRegistration>(GUIWindowRegistration::WithPassword);
        break;
    case ConfirmEmail:
        AccountController::buildEmailValidationPopup();
        break;
    case EnterEmail:
        make<GUIWindowEmailRegistration>();
        break;
    default:
        make<GUIWindowQuestManagerName>(_quest);
    }
    close();
}

void GUIQuestTaskPicture::close() { dispatchEvent(ElementEvent(ElementEvent::CLOSE_EVENT, this)); }
