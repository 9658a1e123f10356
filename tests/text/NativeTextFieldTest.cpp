#include "runtime/base/Single.h"
#include "runtime/display/Stage.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/text/NativeTextField.h"

#include "support/Driver.h"

#include <QApplication>
#include <QClipboard>
#include <QInputMethod>
#include <QKeyEvent>
#include <QWidget>

#include <gtest/gtest.h>

namespace {

// Stands for the window, and notes the keys that a field lets through to it.
struct Host : QWidget {
    void keyPressEvent(QKeyEvent*) override { ++keys; }
    void keyReleaseEvent(QKeyEvent*) override { ++keys; }
    int keys = 0;
};

struct Owner : EventDispatcher {
    void onEnd(const Event& event)
    {
        ended << event.type() + u":"_s + field->text();
        field->destroy();
        field = nullptr;
    }
    Ref<NativeTextField> field;
    QStringList ended;
};

struct TextField : testing::Test {
    TextField()
    {
        host.resize(400, 300);
        host.show();
        host.activateWindow();
        NativeTextField::setHost(&host);
        stage->resize({400, 300});
    }
    void TearDown() override
    {
        owner = nullptr;
        endSingles();
    }

    NativeTextField* open(NativeTextField::Lines lines = NativeTextField::Lines::One)
    {
        const auto field = make<NativeTextField>(lines);
        for (const Literal& end : {NativeTextField::COMPLETE, NativeTextField::NEXT, NativeTextField::CLOSE})
            field->addEventListener(end, {owner.get(), &Owner::onEnd});
        field->viewport(stage, {20, 10, 200, 30});
        field->focus();
        owner->field = field;
        return field;
    }
    void key(int key, const QString& text = {}, Qt::KeyboardModifiers modifiers = {})
    {
        for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
            QKeyEvent event(type, key, modifiers, text);
            QApplication::sendEvent(host.focusWidget(), &event);
        }
    }
    void type(const QString& text)
    {
        for (const QChar& character : text)
            key(character == u'\n' ? Qt::Key_Return : 0, character == u'\n' ? u"\r"_s : QString(character));
    }
    void paste(const QString& text)
    {
        QApplication::clipboard()->setText(text);
        key(Qt::Key_V, u"\x16"_s, Qt::ControlModifier);
    }

    Host host;
    Ref<Stage> stage = Stage::getInstance();
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(TextField, TypesOverThePlaceOfItsNode)
{
    NativeTextField* field = open();
    field->text(u"Hello"_s);
    EXPECT_EQ(host.focusWidget()->geometry(), QRect(20, 10, 200, 30));
    // Selects all letters but the first.
    field->focus(1, 5);
    type(u"i!"_s);
    EXPECT_EQ(field->text(), u"Hi!"_s);

    stage->resize({800, 600});
    stage->scaleX(2);
    stage->scaleY(2);
    stage->renderFrame();
    EXPECT_EQ(host.focusWidget()->geometry(), QRect(40, 20, 400, 60));

    // A second call does nothing.
    field->destroy();
    field->destroy();
    EXPECT_EQ(host.focusWidget(), &host);
    EXPECT_EQ(host.keys, 0);
}

TEST_F(TextField, TellsOnceHowItEnded)
{
    const struct {
        std::function<void()> end;
        QString expected;
    } cases[] = {
        {[&] { key(Qt::Key_Return, u"\r"_s); }, u"completeTextEvent:ab"_s},
        {[&] { key(Qt::Key_Tab, u"\t"_s); }, u"nextTextEvent:ab"_s},
        {[&] { key(Qt::Key_Escape); }, u"closeTextEvent:ab"_s},
        {[&] { key(Qt::Key_Back); }, u"closeTextEvent:ab"_s},
        {[&] {
             // A tap beside the field.
             stage->dispatchEvent(PointerEvent(PointerEvent::MOUSE_DOWN, {300, 200}));
         },
         u"closeTextEvent:ab"_s},
    };
    for (const auto& c : cases) {
        open();
        type(u"ab"_s);
        owner->ended.clear();
        c.end();
        EXPECT_EQ(owner->ended, QStringList(c.expected));
    }
    // The window hears nothing of the keys that end a field, not even that they are released.
    EXPECT_EQ(host.keys, 0);

    NativeTextField* field = open(NativeTextField::Lines::Several);
    type(u"a\nb"_s);
    EXPECT_EQ(field->text(), u"a\nb"_s);
}

TEST_F(TextField, KeepsToWhatMayBeTyped)
{
    using Lines = NativeTextField::Lines;
    const struct {
        // Written as AllowedCharacters: what follows a caret is forbidden.
        QString allowed;
        // The limits. 0 is none for the characters, and a field of one line.
        int characters;
        int lines;
        QString before;
        QString typed;
        QString expected;
    } cases[] = {
        {{}, 0, 0, u""_s, u"Any-thing ^\\ €"_s, u"Any-thing ^\\ €"_s},
        {u"0-9"_s, 0, 0, u""_s, u"1a2-3 "_s, u"123"_s},
        {u"A-Za-z ._-"_s, 0, 0, u""_s, u"Mr. A_b-C9"_s, u"Mr. A_b-C"_s},
        {u"^<>"_s, 0, 0, u""_s, u"<b>Ü^"_s, u"bÜ^"_s},
        {u"^\\^\\-\\\\!"_s, 0, 0, u""_s, u"a^b-c\\d!"_s, u"abcd"_s},
        {u"A-Z^Q"_s, 0, 0, u""_s, u"PQRs"_s, u"PR"_s},
        {u""_s, 0, 0, u""_s, u"a"_s, u""_s},
        {{}, 4, 0, u""_s, u"abcdef"_s, u"abcd"_s},
        // What the game has put there stays, and may only become shorter.
        {u"0-9"_s, 3, 0, u"abcd"_s, u"1"_s, u"abcd"_s},
        {{}, 0, 2, u""_s, u"a\nb\nc"_s, u"a\nbc"_s},
    };
    for (const auto& c : cases) {
        NativeTextField* field = open(c.lines ? Lines::Several : Lines::One);
        if (!c.allowed.isNull())
            field->allow(c.allowed);
        field->maxCharacters(c.characters);
        field->maxLines(c.lines);
        field->text(c.before);
        type(c.typed);
        EXPECT_EQ(field->text(), c.expected) << c.allowed.toStdString();
        field->destroy();
    }
}

TEST_F(TextField, PastedTextsKeepToTheLimitsToo)
{
    NativeTextField* field = open();
    field->allow(u"a-z "_s);
    field->maxCharacters(6);
    field->text(u"abba"_s);
    // A refused character replaces no selection, and the caret stays where it was.
    field->focus(1, 3);
    type(u"7"_s);
    EXPECT_EQ(field->text(), u"abba"_s);
    field->focus(2, 2);
    // The line feed becomes a blank, and there is room for two letters.
    paste(u"1x\ny2zz"_s);
    EXPECT_EQ(field->text(), u"abx ba"_s);
    key(Qt::Key_Backspace);
    type(u"b"_s);
    EXPECT_EQ(field->text(), u"abxbba"_s);
    // A password is often copied with the end of its line.
    field->text({});
    paste(u"ab\n"_s);
    EXPECT_EQ(field->text(), u"ab"_s);
}

TEST_F(TextField, DividesNoLetter)
{
    const QString family = u"👨‍👩‍👧"_s, flag = u"🇩🇪"_s, accent = u"e\u0301"_s;
    for (const NativeTextField::Lines lines : {NativeTextField::Lines::One, NativeTextField::Lines::Several}) {
        NativeTextField* field = open(lines);
        field->maxCharacters(3);
        paste(family + flag + accent + family);
        EXPECT_EQ(field->text(), family + flag + accent);
        paste(u"x"_s);
        EXPECT_EQ(field->text(), family + flag + accent);
        for (const QString& left : {family + flag, family, QString()}) {
            key(Qt::Key_Backspace);
            EXPECT_EQ(field->text(), left);
        }
        // Both letters begin with the same UTF-16 unit.
        field->text(u"👨b"_s);
        field->focus(0, 2);
        paste(u"👩👩👩"_s);
        EXPECT_EQ(field->text(), u"👩👩b"_s);
        field->destroy();
    }
}

TEST_F(TextField, TakesOnlyWhatItsOwnerHasRoomFor)
{
    NativeTextField* field = open(NativeTextField::Lines::Several);
    field->roomCheck([](const QString& text) { return text.count(u'w') <= 3; });
    field->text(u"w!"_s);
    field->focus(1, 1);
    // There is room for three "w" in all, so the end of this is left out.
    paste(u"iwwiww"_s);
    EXPECT_EQ(field->text(), u"wiwwi!"_s);
    type(u"w"_s);
    EXPECT_EQ(field->text(), u"wiwwi!"_s);
    key(Qt::Key_Backspace);
    key(Qt::Key_Backspace);
    type(u"w"_s);
    EXPECT_EQ(field->text(), u"wiww!"_s);
}

TEST_F(TextField, NamesTheLettersThatItRefuses)
{
    NativeTextField* field = open();
    field->allow(u"a-zü "_s);
    // The dots of a copied letter may stand behind it.
    paste(u"gru\u0308n 4%4"_s);
    EXPECT_EQ(field->text(), u"grün "_s);
    EXPECT_EQ(field->refusedLetters(), QStringList({u"4"_s, u"%"_s}));
    type(u"a"_s);
    EXPECT_TRUE(field->refusedLetters().isEmpty());
}

TEST_F(TextField, KeepsPasswordsFromTheKeyboard)
{
    NativeTextField* field = open();
    const auto hints = [&] { return host.focusWidget()->inputMethodHints(); };
    field->allow(u"0-9"_s);
    field->password();
    EXPECT_TRUE(
        hints().testFlags(Qt::ImhHiddenText | Qt::ImhSensitiveData | Qt::ImhNoPredictiveText | Qt::ImhDigitsOnly));
    // The player wants to read it while he types.
    field->password(true);
    EXPECT_TRUE(hints().testFlags(Qt::ImhSensitiveData | Qt::ImhNoPredictiveText));
    EXPECT_FALSE(hints().testFlag(Qt::ImhHiddenText));

    // The keyboard also hears what its return key is for, and whether it needs a key for a new line.
    field->returnKey(u"search"_s);
    QInputMethodQueryEvent query(Qt::ImEnterKeyType | Qt::ImEnabled);
    QApplication::sendEvent(host.focusWidget(), &query);
    EXPECT_EQ(query.value(Qt::ImEnterKeyType).toInt(), Qt::EnterKeySearch);
    EXPECT_TRUE(query.value(Qt::ImEnabled).toBool());
    EXPECT_FALSE(hints().testFlag(Qt::ImhMultiLine));
    field->destroy();
    open(NativeTextField::Lines::Several)->keyboard(u"default"_s);
    EXPECT_TRUE(hints().testFlag(Qt::ImhMultiLine));
}

TEST(NativeTextField, IsFilledByTheDriver)
{
    Driver driver;
    const auto owner = make<Owner>();
    const auto open = [&] {
        owner->field = make<NativeTextField>();
        owner->field->addEventListener(NativeTextField::COMPLETE, {owner.get(), &Owner::onEnd});
        owner->field->addEventListener(NativeTextField::CLOSE, {owner.get(), &Owner::onEnd});
        owner->field->viewport(Stage::getInstance(), {100, 100, 400, 50});
        owner->field->focus();
    };
    open();
    driver.type(u"Ann\n"_s);
    open();
    driver.type(u"Bob"_s);
    driver.tap(QPointF(300, 300));
    EXPECT_EQ(owner->ended, QStringList({u"completeTextEvent:Ann"_s, u"closeTextEvent:Bob"_s}));
}

// The typing may end in the middle of a word, which the phone's keyboard still holds back.
TEST(NativeTextField, HasTheWordThatIsNotFinishedYet)
{
    for (const NativeTextField::Lines lines : {NativeTextField::Lines::One, NativeTextField::Lines::Several}) {
        Driver driver;
        const auto field = make<NativeTextField>(lines);
        field->viewport(Stage::getInstance(), {100, 100, 400, 50});
        field->focus();
        driver.type(u"With pleas"_s);
        EXPECT_EQ(field->text(), u"With pleas");
        driver.type(u"ure"_s);
        EXPECT_EQ(field->text(), u"With pleasure");
        driver.type(u"too late"_s);
        field->destroy();
    }
}

TEST(NativeTextField, MakesWayForWhatComesAboveIt)
{
    Driver driver;
    const auto add = [](const QRectF& area) {
        const auto panel = make<Sprite>();
        panel->graphics().beginFill(0x808080);
        panel->graphics().drawRect(area.x(), area.y(), area.width(), area.height());
        Stage::getInstance()->addChild(panel);
        return panel;
    };
    add({0, 0, 1280, 720});
    const Ref<Sprite> panel = add({80, 80, 440, 90}), inside = make<Sprite>();
    panel->addChild(inside);
    const auto owner = make<Owner>();
    owner->field = make<NativeTextField>();
    owner->field->addEventListener(NativeTextField::CLOSE, {owner.get(), &Owner::onEnd});
    owner->field->viewport(inside, {100, 100, 400, 50});
    owner->field->focus();
    driver.type(u"Ann"_s);
    add({600, 80, 100, 100});
    driver.wait(1);
    EXPECT_TRUE(owner->ended.isEmpty());
    add({480, 120, 200, 200});
    driver.wait(1);
    EXPECT_EQ(owner->ended, QStringList(u"closeTextEvent:Ann"_s));
}
