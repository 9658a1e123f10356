#include "support/PhoneKeyboard.h"

#include <QApplication>
#include <QInputMethodEvent>
#include <QKeyEvent>
#include <QPointer>
#include <QWidget>

// Qt has no public way to put a keyboard in the place of the system's.
#include <private/qinputmethod_p.h>
#include <qpa/qplatforminputcontext.h>

struct PhoneKeyboard::Context : QPlatformInputContext {
    Context() { QInputMethodPrivate::get(QGuiApplication::inputMethod())->testContext = this; }
    ~Context() override { QInputMethodPrivate::get(QGuiApplication::inputMethod())->testContext = nullptr; }

    bool isValid() const override { return true; }
    void reset() override { word.clear(); }
    void commit() override
    {
        if (word.isEmpty())
            return;
        QInputMethodEvent given;
        given.setCommitString(std::exchange(word, {}));
        if (field)
            QCoreApplication::sendEvent(field, &given);
    }

    void hold(QWidget* inField, const QString& letter)
    {
        if (field != inField)
            commit();
        field = inField;
        word += letter;
        // The field shows the word underlined, and does not have it yet.
        QInputMethodEvent shown(word, {});
        QCoreApplication::sendEvent(field, &shown);
    }

    QPointer<QWidget> field;
    QString word;
};

PhoneKeyboard::PhoneKeyboard() : _context(std::make_unique<Context>()) {}
PhoneKeyboard::~PhoneKeyboard() = default;

void PhoneKeyboard::type(QWidget* field, int key, const QString& character)
{
    constexpr Qt::InputMethodHints WithoutWords = Qt::ImhNoPredictiveText | Qt::ImhDigitsOnly;
    if (character.front().isLetter() && !(field->inputMethodHints() & WithoutWords))
        return _context->hold(field, character);
    _context->commit();
    for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent event(type, key, {}, character);
        QApplication::sendEvent(field, &event);
    }
}
