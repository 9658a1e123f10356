#include "runtime/text/NativeTextField.h"

#include "runtime/base/Error.h"
#include "runtime/display/Stage.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/text/FontFace.h"
#include "runtime/text/Letters.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QKeyEvent>
#include <QLineEdit>
#include <QPlainTextEdit>
#include <QPointer>
#include <QScrollBar>

namespace {

QPointer<QWidget>& host()
{
    static QPointer<QWidget> widget;
    return widget;
}

// Returns what stands beside the name; the default, which is 0, for a name that is not among the choices.
template <class T>
T choice(const QString& name, std::initializer_list<std::pair<Literal, T>> choices)
{
    const auto found =
        std::find_if(choices.begin(), choices.end(), [&](const auto& choice) { return name == choice.first; });
    return found == choices.end() ? T() : found->second;
}

// How many characters of a text have stayed before and behind those that were typed last.
struct Unchanged {
    qsizetype before = 0, behind = 0;

    QString middleOf(const QString& text) const { return text.sliced(before, text.size() - behind - before); }
};

Unchanged findUnchanged(const QString& former, const QString& now, qsizetype caret)
{
    Unchanged part;
    const qsizetype common = std::min(now.size(), former.size());
    // The caret stands behind what was typed, so no more than the text behind the caret has stayed there.
    const qsizetype most = std::min(common, now.size() - caret);
    while (part.behind < most && now[now.size() - 1 - part.behind] == former[former.size() - 1 - part.behind])
        ++part.behind;
    while (part.before < common - part.behind && now[part.before] == former[part.before])
        ++part.before;
    // A letter of which only a part has changed counts as typed.
    part.before = Letters::edgeBefore(now, part.before);
    part.behind = now.size() - Letters::edgeAfter(now, now.size() - part.behind);
    return part;
}

// Whether the node is drawn over the other one. What holds the other one, or lies in it, is not.
bool isAbove(const Node* node, const Node* other)
{
    const Sprite* both = node->parent();
    for (; both && !both->contains(other->parent()); both = both->parent())
        node = both;
    while (both && other->parent() != both)
        other = other->parent();
    return both && both->childIndex(node) > both->childIndex(other);
}

} // namespace

// The widget behind a field: one of Qt's two editors, with the same functions for both. An event of the widget often
// ends the field. The editor then lives on until that event is over.
class NativeTextField::Editor : public QObject {
public:
    Editor(NativeTextField* field, Lines lines) : _field(field)
    {
        if (lines == Lines::One) {
            auto* line = new QLineEdit(host());
            line->setFrame(false);
            connect(line, &QLineEdit::textChanged, this, [this] { onTyped(); });
            _widget = line;
        } else {
            auto* area = new QPlainTextEdit(host());
            area->setFrameShape(QFrame::NoFrame);
            area->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
            area->document()->setDocumentMargin(0);
            // Keeps the text from being pushed aside for the caret, since all lines fit.
            connect(area->horizontalScrollBar(), &QScrollBar::valueChanged, area->horizontalScrollBar(),
                    [bar = area->horizontalScrollBar()] { bar->setValue(0); });
            connect(area, &QPlainTextEdit::textChanged, this, [this] { onTyped(); });
            _widget = area;
        }
        _widget->setObjectName(u"nativeTextField"_s);
        // Keeps presses on the field from the stage, which would take them for presses beside it.
        _widget->setAttribute(Qt::WA_NoMousePropagation);
        _widget->installEventFilter(this);
        _widget->hide();
        connect(QGuiApplication::inputMethod(), &QInputMethod::visibleChanged, this, [this] { onKeyboard(); });
    }

    QString text() const
    {
        if (line())
            return line()->text();
        return area() ? area()->toPlainText() : QString();
    }

    void text(const QString& text)
    {
        const QSignalBlocker blocker(_widget);
        if (line())
            line()->setText(text);
        else if (area())
            area()->setPlainText(text);
    }

    int caret() const { return line() ? line()->cursorPosition() : area()->textCursor().position(); }

    void select(int begin, int end)
    {
        if (line()) {
            line()->setSelection(begin, end - begin);
        } else if (area()) {
            QTextCursor cursor = area()->textCursor();
            cursor.setPosition(begin);
            cursor.setPosition(end, QTextCursor::KeepAnchor);
            area()->setTextCursor(cursor);
        }
    }

    void replace(int start, int length, const QString& with)
    {
        const QSignalBlocker blocker(_widget);
        select(start, start + length);
        if (line())
            line()->insert(with);
        else if (area())
            area()->insertPlainText(with);
    }

    void alignment(Qt::Alignment alignment)
    {
        if (line()) {
            line()->setAlignment(alignment | Qt::AlignVCenter);
        } else if (area()) {
            QTextOption option = area()->document()->defaultTextOption();
            option.setAlignment(alignment);
            area()->document()->setDefaultTextOption(option);
        }
    }

    void password(bool readable)
    {
        if (line())
            line()->setEchoMode(readable ? QLineEdit::Normal : QLineEdit::Password);
        _secrecy = Qt::ImhSensitiveData | Qt::ImhNoPredictiveText | Qt::ImhNoAutoUppercase;
        if (!readable)
            _secrecy |= Qt::ImhHiddenText;
        tellKeyboard();
    }

    void keyboard(Qt::InputMethodHint kind)
    {
        _keyboard = kind;
        tellKeyboard();
    }

    void returnKey(Qt::EnterKeyType key) { _returnKey = key; }

    // Shows the widget. The place is in pixels of the device, and so is the format's size.
    void show(const QRectF& place, const TextFormat& format, double scale)
    {
        if (!_widget)
            return;
        const double pixel = 1 / _widget->devicePixelRatioF();
        _widget->setGeometry(QRectF(place.topLeft() * pixel, place.size() * pixel).toRect());
        // The player may type letters that the game's own font lacks.
        QFont font = FontFace::of(format).withOthers;
        font.setPixelSize(std::max(1, qRound(format.size * scale * pixel)));
        _widget->setFont(font);
        QPalette colors = _widget->palette();
        colors.setColor(QPalette::Text, QColor::fromRgb(format.color));
        colors.setColor(QPalette::Base, Qt::transparent);
        _widget->setPalette(colors);
        if (_widget->parentWidget())
            _widget->show();
    }

    void focus()
    {
        if (!_widget)
            return;
        _widget->raise();
        _widget->setFocus();
        QGuiApplication::inputMethod()->show();
    }

    void end()
    {
        if (!_widget)
            return;
        _widget->removeEventFilter(this);
        // The keyboard gives the word that it still holds back when the focus goes, which is too late.
        _widget->disconnect(this);
        _widget->hide();
        _widget->deleteLater();
        _widget = nullptr;
        if (host())
            host()->setFocus();
    }

private:
    QLineEdit* line() const { return qobject_cast<QLineEdit*>(_widget.data()); }
    QPlainTextEdit* area() const { return qobject_cast<QPlainTextEdit*>(_widget.data()); }

    void tellKeyboard()
    {
        if (!_widget)
            return;
        // A phone's keyboard has a key for a new line only where it is told of several lines.
        const Qt::InputMethodHint lines = area() ? Qt::ImhMultiLine : Qt::ImhNone;
        _widget->setInputMethodHints(_secrecy | _keyboard | lines);
    }

    void onTyped()
    {
        guard([&] {
            if (const Ref<NativeTextField> field = _field.get())
                field->onTyped();
        });
    }

    void onKeyboard()
    {
        const bool wasUp = std::exchange(_keyboardIsUp, QGuiApplication::inputMethod()->isVisible());
        if (wasUp && !_keyboardIsUp && _widget && _widget->hasFocus())
            report(CLOSE);
    }

    void report(const QString& type)
    {
        guard([&] {
            if (const Ref<NativeTextField> field = _field.get())
                field->dispatchEvent(Event(type));
        });
    }

    bool eventFilter(QObject* widget, QEvent* event) override
    {
        switch (event->type()) {
        case QEvent::KeyPress:
        case QEvent::KeyRelease:
            onKey(widget, static_cast<QKeyEvent*>(event));
            // Accepts the event, so that the stage below does not hear of it.
            event->accept();
            return true;
        case QEvent::InputMethodQuery: {
            // The widget answers first. Then its answer gets the return key, which it does not know.
            widget->event(event);
            auto* query = static_cast<QInputMethodQueryEvent*>(event);
            if (query->queries() & Qt::ImEnterKeyType)
                query->setValue(Qt::ImEnterKeyType, _returnKey);
            return true;
        }
        default:
            return false;
        }
    }

    void onKey(QObject* widget, QKeyEvent* event)
    {
        const int key = event->key();
        const QString end = eventAtEndBy(key);
        if (end.isNull()) {
            if (event->type() == QEvent::KeyPress && key == Qt::Key_Backspace &&
                !event->modifiers().testFlag(Qt::ControlModifier))
                selectLetterBeforeCaret();
            // Keeps Shift+Tab from the editor, which would give the keyboard to another widget.
            if (key != Qt::Key_Backtab)
                widget->event(event);
            return;
        }
        // Reports the key at its release, which would otherwise reach the stage once the field is gone.
        if (event->type() == QEvent::KeyPress)
            _endingKey = key;
        else if (!event->isAutoRepeat() && std::exchange(_endingKey, 0) == key)
            report(end);
    }

    // Returns the event that a key sends, for a key that ends the typing; a null text for any other key.
    QString eventAtEndBy(int key) const
    {
        switch (key) {
        case Qt::Key_Return:
        case Qt::Key_Enter:
            return line() ? COMPLETE.text() : QString();
        case Qt::Key_Tab:
            return NEXT;
        case Qt::Key_Escape:
        case Qt::Key_Back:
            return CLOSE;
        default:
            return {};
        }
    }

    // The backspace key then deletes the whole letter. Without this the editors would delete only the last part of it.
    void selectLetterBeforeCaret()
    {
        const bool hasSelection = line() ? line()->hasSelectedText() : area()->textCursor().hasSelection();
        if (const int place = caret(); !hasSelection && place > 0)
            select(int(Letters::edgeBefore(text(), place - 1)), place);
    }

    Weak<NativeTextField> _field;
    QPointer<QWidget> _widget;
    Qt::InputMethodHints _secrecy;
    Qt::InputMethodHints _keyboard;
    Qt::EnterKeyType _returnKey = Qt::EnterKeyDefault;
    int _endingKey = 0;
    bool _keyboardIsUp = false;
};

void NativeTextField::setHost(QWidget* widget) { host() = widget; }

NativeTextField::NativeTextField(Lines lines) : _editor(new Editor(this, lines)), _lines(lines) {}

NativeTextField::~NativeTextField()
{
    _editor->end();
    _editor->deleteLater();
}

void NativeTextField::destroy()
{
    Stage::getInstance()->removeEventListener(PointerEvent::MOUSE_DOWN, {this, &NativeTextField::onPressBeside});
    Stage::getInstance()->removeEventListener(DisplayEvent::RESIZE, {this, &NativeTextField::placeSoon});
    Stage::getInstance()->removeEventListener(DisplayEvent::ENTER_FRAME, {this, &NativeTextField::onFrame});
    _editor->end();
}

QString NativeTextField::text() const
{
    // The phone's keyboard holds back the word that is not finished yet, until it is asked for it.
    QGuiApplication::inputMethod()->commit();
    return _editor->text();
}

void NativeTextField::text(const QString& text)
{
    _editor->text(text);
    _formerText = text;
}

void NativeTextField::password(bool readable) { _editor->password(readable); }

void NativeTextField::allow(const QString& pattern)
{
    _allowed.emplace_back(pattern);
    if (pattern == u"0-9"_s)
        keyboard(u"number"_s);
}

void NativeTextField::keyboard(const QString& kind)
{
    _editor->keyboard(choice<Qt::InputMethodHint>(kind, {{u"number", Qt::ImhDigitsOnly},
                                                         {u"phone", Qt::ImhDialableCharactersOnly},
                                                         {u"email", Qt::ImhEmailCharactersOnly},
                                                         {u"url", Qt::ImhUrlCharactersOnly}}));
}

void NativeTextField::returnKey(const QString& label)
{
    _editor->returnKey(choice<Qt::EnterKeyType>(label, {{u"done", Qt::EnterKeyDone},
                                                        {u"go", Qt::EnterKeyGo},
                                                        {u"next", Qt::EnterKeyNext},
                                                        {u"search", Qt::EnterKeySearch},
                                                        {u"send", Qt::EnterKeySend}}));
}

void NativeTextField::alignment(const QString& alignment)
{
    _editor->alignment(alignment == u"center"_s  ? Qt::AlignHCenter
                       : alignment == u"right"_s ? Qt::AlignRight
                                                 : Qt::AlignLeft);
}

void NativeTextField::format(const TextFormat& format)
{
    _format = format;
    place();
}

void NativeTextField::viewport(const Node* node, const QRectF& area)
{
    _node = node;
    _area = area;
    Stage::getInstance()->addEventListener(PointerEvent::MOUSE_DOWN, {this, &NativeTextField::onPressBeside});
    Stage::getInstance()->addEventListener(DisplayEvent::RESIZE, {this, &NativeTextField::placeSoon});
    Stage::getInstance()->addEventListener(DisplayEvent::ENTER_FRAME, {this, &NativeTextField::onFrame});
    place();
}

void NativeTextField::place()
{
    if (!_node || _area.isEmpty())
        return;
    const QRectF onStage = _node->rectTo(nullptr, _area);
    _editor->show(onStage, _format, onStage.height() / _area.height());
}

// Places the field before the next frame, so that the display tree fits itself to a new size first.
void NativeTextField::placeSoon() { Stage::getInstance()->callNextFrame({this, &NativeTextField::place}); }

void NativeTextField::onPressBeside() { dispatchEvent(Event(CLOSE)); }

// Ends the typing when something comes above it, such as a question or the maintenance: the field would lie over that.
void NativeTextField::onFrame()
{
    if (_node && isCovered())
        dispatchEvent(Event(CLOSE));
}

bool NativeTextField::isCovered() const
{
    const QRectF place = _node->rectTo(nullptr, _area);
    for (const double x : {place.left(), place.center().x(), place.right()}) {
        for (const double y : {place.top(), place.center().y(), place.bottom()}) {
            const Node* const top = Stage::getInstance()->nodeAt({x, y});
            if (top && isAbove(top, _node))
                return true;
        }
    }
    return false;
}

void NativeTextField::focus(int begin, int end)
{
    const int length = int(text().size());
    const int from = begin < 0 ? length : std::min(begin, length);
    _editor->select(from, end < 0 ? from : std::clamp(end, from, length));
    _editor->focus();
}

void NativeTextField::onTyped()
{
    const QString now = _editor->text();
    const Unchanged unchanged = findUnchanged(_formerText, now, _editor->caret());
    const QString before = now.first(unchanged.before), behind = now.last(unchanged.behind);
    const QString typed = unchanged.middleOf(now);
    _refused.clear();
    QString allowed = allowedPart(typed, before + behind);
    shorten(allowed, before, behind);
    if (allowed != typed) {
        // If nothing of the typed text is allowed, what it has replaced comes back.
        const QString replaced = unchanged.middleOf(_formerText);
        _editor->replace(int(before.size()), int(typed.size()), allowed.isEmpty() ? replaced : allowed);
    }
    _formerText = _editor->text();
    if (!_refused.isEmpty())
        dispatchEvent(Event(REFUSE));
}

bool NativeTextField::hasRoomFor(const QString& text) const
{
    return (_maxCharacters <= 0 || Letters::count(text) <= _maxCharacters) && (!_hasRoomFor || _hasRoomFor(text));
}

void NativeTextField::shorten(QString& typed, const QString& before, const QString& behind) const
{
    if (typed.isEmpty() || hasRoomFor(before + typed + behind))
        return;
    // Finds how many letters fit, by halving the range between a number that does and one that doesn't.
    qsizetype fitting = 0, tooMany = Letters::count(typed);
    while (tooMany - fitting > 1) {
        const qsizetype middle = (fitting + tooMany) / 2;
        if (hasRoomFor(before + Letters::first(typed, middle) + behind))
            fitting = middle;
        else
            tooMany = middle;
    }
    typed = Letters::first(typed, fitting);
}

QString NativeTextField::allowedPart(QString typed, const QString& rest)
{
    if (_lines == Lines::One) {
        // Drops line feeds at the end, which copied texts often bring along.
        while (typed.endsWith(u'\n'))
            typed.chop(1);
        typed.replace(u'\n', u' ');
    }
    const auto isAllowed = [&](QChar character) {
        return std::all_of(_allowed.begin(), _allowed.end(),
                           [&](const AllowedCharacters& set) { return set.contains(character); });
    };
    // A copied "ü" may be written as "u" and two dots, of which only the whole letter is allowed.
    if (!_allowed.empty())
        typed = typed.normalized(QString::NormalizationForm_C);
    const auto isRefused = [&](QChar character) { return character != u'\n' && !isAllowed(character); };
    // A few are enough for the player to see what is wrong with a long text that he has pasted.
    constexpr int MostNamed = 5;
    for (qsizetype i = 0; i < typed.size() && _refused.size() < MostNamed; ++i) {
        if (!isRefused(typed[i]))
            continue;
        const qsizetype begin = Letters::edgeBefore(typed, i), end = Letters::edgeAfter(typed, i + 1);
        if (const QString letter = typed.sliced(begin, end - begin); !_refused.contains(letter))
            _refused.append(letter);
    }
    typed.removeIf(isRefused);
    if (_maxLines > 0) {
        qsizetype feeds = rest.count(u'\n');
        const auto tooMany = std::find_if(typed.begin(), typed.end(),
                                          [&](QChar character) { return character == u'\n' && ++feeds >= _maxLines; });
        typed.truncate(tooMany - typed.begin());
    }
    return typed;
}
