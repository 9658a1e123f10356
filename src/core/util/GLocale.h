#pragma once

#include "core/loader/FileLoader.h"
#include "runtime/base/Literal.h"

#include <QHash>

// The texts of the game in the player's language. No text stands in code: each has a key, under which the language file
// of the game host brings it.
//
//     GLocale::getLang(u"text_bid_sent"_s, Value::record({{u"player"_s, name}}))
class GLocale : public FileLoader {
public:
    static constexpr Literal REPLACE_SEPARATOR = u"##";
    static constexpr Literal REPLACE_SEPARATOR_NESTED = u"$$";
    static constexpr Literal SEPARATOR_NOT_FOUND = u"!!";
    static constexpr Literal FOR_ONE = u"_one";
    static constexpr int MAX_LOOP_DEPTH = 16;

    GLocale() : FileLoader(Format::Variables) {}
    static GLocale* getInstance();

    // Returns the text of a key. In it "##name##" stands for the variable of that name and "$$key$$" for another text.
    // A variable shows as written, whoever has typed it; only markup() may have tags and name another text by
    // "##key##". Where one of its variables is 1, a text "key_one" takes its place: "1 day". A key without a text comes
    // back as "!!key!!". The last two arguments switch off one kind of marker each, which then stays in the text.
    static QString getLang(const QString& sId, const Value& oReplace = {}, bool bReplaceNested = true,
                           bool bReplaceVars = true);
    static void setLangString(const QString& sKey, const QString& sValue);

    // Loads a language file. Without an address it is that of the language that the player used last, or else of the
    // gateway's.
    void load(const QString& sUrl = {}, const Callback<>& functionCallBack = {},
              const Callback<>& functionFailure = {}) override;
    // Loads another language. Returns false, and does nothing, for the one that is loaded already. The hash tells the
    // version of its texts. After a failure the texts are still those of the language before.
    bool loadCcode(const QString& sCcode, const QString& sHash, const Callback<>& funcComplete,
                   const Callback<>& funcFailure = {});

protected:
    void parse(const Value& data) override;
    void onFailure() override;

private:
    void loadLanguage(const QString& sCcode, const QString& sHash, const Callback<>& funcComplete,
                      const Callback<>& funcFailure);

    // The texts by their keys. A text of an earlier language stays where a later one has none.
    QHash<QString, QString> _texts;
    QString _sCcode;
};
