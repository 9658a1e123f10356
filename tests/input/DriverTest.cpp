#include "support/Driver.h"

#include "runtime/base/Error.h"
#include "runtime/display/Stage.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/text/NativeTextField.h"
#include "runtime/text/TextBlock.h"
#include "runtime/text/TextLine.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QTcpServer>
#include <QTcpSocket>

#include <gtest/gtest.h>

namespace {

struct Label : Sprite {
    Label(const QString& text, double x, Rgb color = 0xFF0000) : text(text)
    {
        this->x(x);
        graphics().beginFill(color);
        graphics().drawRect(0, 0, 100, 100);
        graphics().endFill();
    }
    void constructed() override { addEventListener(PointerEvent::CLICK, {this, &Label::onClick}); }
    void onClick() { ++taps; }
    QString shownText() const override { return text; }

    QString text;
    int taps = 0;
};

// Answers every request, or none.
struct Host {
    explicit Host(bool silent)
    {
        server.listen(QHostAddress::LocalHost);
        QObject::connect(&server, &QTcpServer::newConnection, &server, [this, silent] {
            QTcpSocket* socket = server.nextPendingConnection();
            if (!silent)
                QObject::connect(socket, &QTcpSocket::readyRead, socket,
                                 [socket] { socket->write("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"); });
        });
    }
    QNetworkRequest request() const
    {
        return QNetworkRequest(QUrl(u"http://127.0.0.1:%1/"_s.arg(server.serverPort())));
    }
    QTcpServer server;
};

} // namespace

TEST(Driver, FindsWhatThePlayerSees)
{
    Driver driver;
    Stage* stage = Stage::getInstance();
    const auto save = make<Label>(u"Save"_s, 0), covered = make<Label>(u"Save"_s, 0),
               away = make<Label>(u"Away"_s, 5000), hidden = make<Label>(u"Hidden"_s, 200),
               welcome = make<Label>(u"Welcome back, Jo!"_s, 300);
    hidden->visible(false);
    welcome->name(u"greeting"_s);
    for (const auto& label : {covered, save, away, hidden, welcome})
        stage->addChild(label);

    driver.tap(u"Save"_s);
    driver.tap(u"Welcome back"_s);
    driver.tap(u"greeting"_s);
    EXPECT_EQ(save->taps, 1);
    EXPECT_EQ(covered->taps, 0);
    EXPECT_EQ(welcome->taps, 2);
    EXPECT_FALSE(driver.sees(u"Away"_s));
    EXPECT_FALSE(driver.sees(u"Hidden"_s));
    try {
        driver.tap(u"Hidden"_s);
        ADD_FAILURE() << "Tapped what is hidden";
    } catch (const Error& error) {
        EXPECT_EQ(error.message(), u"\"Hidden\" is not to be seen, only: Save | Save | Welcome back, Jo!");
    }
}

TEST(Driver, ReadsAndWritesTexts)
{
    Driver driver;
    Stage* stage = Stage::getInstance();
    const auto panel = make<Label>(QString(), 0);
    const Ref<TextLine> line = make<TextBlock>(u"Your name\n"_s, TextFormat())->nextLine();
    line->y(50);
    panel->addChild(line);
    stage->addChild(panel);
    driver.tap(u"Your name"_s);
    EXPECT_EQ(panel->taps, 1);

    const auto field = make<NativeTextField>();
    field->format({.size = 40, .color = 0x00FF00});
    field->viewport(stage, {200, 0, 300, 60});
    field->focus();
    driver.type(u"Größe 1"_s);
    EXPECT_EQ(field->text(), u"Größe 1");

    driver.shot(u"driver"_s);
    const QImage shot(qEnvironmentVariable("KQ_SHOTS") + u"/driver.png"_s);
    EXPECT_EQ(shot.size(), QSize(1280, 720));
    // The red panel, below its text, and then the green letters in the field.
    EXPECT_EQ(shot.pixel(50, 90), 0xFFFF0000);
    bool showsTyped = false;
    for (int x = 200; x < 300; ++x)
        showsTyped |= shot.pixel(x, 30) == 0xFF00FF00;
    EXPECT_TRUE(showsTyped);
}

TEST(Driver, TimeStandsStillUntilTheHostHasAnswered)
{
    Driver driver;
    QNetworkAccessManager network(QCoreApplication::instance());
    const Host host(false), silentHost(true);
    const QNetworkReply* answered = network.get(host.request());
    driver.wait(0);
    EXPECT_TRUE(answered->isFinished());

    // From now on one answer may be missing while time moves.
    driver.slowAnswers = [] { return 1; };
    const QNetworkReply* unanswered = network.get(silentHost.request());
    driver.wait(60);
    EXPECT_FALSE(unanswered->isFinished());
}
