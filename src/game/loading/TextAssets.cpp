#include "game/loading/TextAssets.h"

#include "core/util/GLocale.h"
#include "core/util/Lookup.h"

namespace {

struct Texts {
    Literal noConnection;
    Literal again;
    Literal error;
};

// By the server's codes, of which "br_FR" stands for Brazil.
constexpr Coded<Texts> Languages[] = {
    {u"ar_AE",
     {u"لا يوجد اتصال بالإنترنت.\n\nلا يمكنك لعب Vortelmark VYX بدون اتصال بالإنترنت.\nهل تريد المحاولة مرة أخرى؟",
      u"إعادة المحاولة", u"خطأ"}},
    {u"bg_BG",
     {u"Няма връзка с интернет.\n\nБез интернет връзка не можеш да играеш Vortelmark VYX.\nИскаш ли да опиташ отново?",
      u"ОТНОВО", u"ГРЕШКА"}},
    {u"br_FR",
     {u"Não há conexão com a internet.\n\nSem conexão com a internet, você não pode jogar Vortelmark VYX.\n"
      u"Tentar novamente?",
      u"TENTAR NOVAMENTE", u"ERRO"}},
    {u"bs_BA",
     {u"Nema veze s internetom.\n\nBez veze s internetom ne možeš igrati Vortelmark VYX.\nŽeliš li pokušati ponovo?",
      u"PONOVO", u"GREŠKA"}},
    {u"cs_CZ",
     {u"Chybí připojení k internetu.\n\nBez připojení k internetu nemůžeš hrát Vortelmark VYX.\nZkusit to znovu?",
      u"ZNOVU", u"CHYBA"}},
    {u"da_DK",
     {u"Ingen forbindelse til internettet.\n\nUden internetforbindelse kan du ikke spille Vortelmark VYX.\n"
      u"Vil du prøve igen?",
      u"PRØV IGEN", u"FEJL"}},
    {u"de_DE",
     {u"Keine Verbindung zum Internet.\n\nOhne Internetverbindung kannst du Vortelmark VYX nicht spielen.\n"
      u"Noch einmal versuchen?",
      u"NOCH EINMAL", u"FEHLER"}},
    {u"el_GR",
     {u"Δεν υπάρχει σύνδεση στο διαδίκτυο.\n\nΧωρίς σύνδεση στο διαδίκτυο δεν μπορείς να παίξεις Vortelmark VYX.\n"
      u"Θέλεις να προσπαθήσεις ξανά;",
      u"ΞΑΝΑ", u"ΣΦΑΛΜΑ"}},
    {u"en_US",
     {u"No connection to the internet.\n\nWithout internet connection you can not play Vortelmark VYX.\nTry again?",
      u"AGAIN", u"ERROR"}},
    {u"es_ES",
     {u"No hay conexión a internet.\n\nSin conexión a internet no puedes jugar a Vortelmark VYX.\n"
      u"¿Quieres intentarlo de nuevo?",
      u"REINTENTAR", u"ERROR"}},
    {u"fi_FI",
     {u"Ei internetyhteyttä.\n\nIlman internetyhteyttä et voi pelata Vortelmark VYX -peliä.\nYritetäänkö uudelleen?",
      u"UUDELLEEN", u"VIRHE"}},
    {u"fr_FR",
     {u"Pas de connexion à Internet.\n\nSans connexion à Internet, tu ne peux pas jouer à Vortelmark VYX.\n"
      u"Veux-tu réessayer\u00A0?",
      u"RÉESSAYER", u"ERREUR"}},
    {u"hr_HR",
     {u"Nema internetske veze.\n\nBez internetske veze ne možeš igrati Vortelmark VYX.\nŽeliš li pokušati ponovno?",
      u"PONOVNO", u"POGREŠKA"}},
    {u"hu_HU",
     {u"Nincs internetkapcsolat.\n\nInternetkapcsolat nélkül nem játszhatsz a Vortelmark VYX játékkal.\n"
      u"Megpróbálod újra?",
      u"ÚJRA", u"HIBA"}},
    {u"it_IT",
     {u"Nessuna connessione a internet.\n\nSenza connessione a internet non puoi giocare a Vortelmark VYX.\n"
      u"Vuoi riprovare?",
      u"RIPROVA", u"ERRORE"}},
    {u"nb_NO",
     {u"Ingen internettforbindelse.\n\nUten internettforbindelse kan du ikke spille Vortelmark VYX.\n"
      u"Vil du prøve igjen?",
      u"PRØV IGJEN", u"FEIL"}},
    {u"nl_NL",
     {u"Geen verbinding met het internet.\n\nZonder internetverbinding kun je Vortelmark VYX niet spelen.\n"
      u"Opnieuw proberen?",
      u"OPNIEUW", u"FOUT"}},
    {u"pl_PL",
     {u"Brak połączenia z internetem.\n\nBez połączenia z internetem nie możesz grać w Vortelmark VYX.\n"
      u"Chcesz spróbować ponownie?",
      u"PONÓW", u"BŁĄD"}},
    {u"pt_PT",
     {u"Não há ligação à internet.\n\nSem ligação à internet não podes jogar Vortelmark VYX.\nTentar de novo?",
      u"TENTAR DE NOVO", u"ERRO"}},
    {u"ro_RO",
     {u"Nu există conexiune la internet.\n\nFără conexiune la internet nu poți juca Vortelmark VYX.\n"
      u"Vrei să încerci din nou?",
      u"DIN NOU", u"EROARE"}},
    {u"ru_RU",
     {u"Нет подключения к интернету.\n\nБез подключения к интернету играть в Vortelmark VYX нельзя.\n"
      u"Попробовать ещё раз?",
      u"ЕЩЁ РАЗ", u"ОШИБКА"}},
    {u"sk_SK",
     {u"Chýba pripojenie na internet.\n\nBez pripojenia na internet nemôžeš hrať Vortelmark VYX.\nSkúsiť to znova?",
      u"ZNOVA", u"CHYBA"}},
    {u"sl_SI",
     {u"Ni internetne povezave.\n\nBrez internetne povezave ne moreš igrati igre Vortelmark VYX.\n"
      u"Želiš poskusiti znova?",
      u"ZNOVA", u"NAPAKA"}},
    {u"sr_RS",
     {u"Нема везе са интернетом.\n\nБез везе са интернетом не можеш да играш Vortelmark VYX.\n"
      u"Желиш ли да покушаш поново?",
      u"ПОНОВО", u"ГРЕШКА"}},
    {u"sv_SE",
     {u"Ingen anslutning till internet.\n\nUtan internetanslutning kan du inte spela Vortelmark VYX.\n"
      u"Vill du försöka igen?",
      u"FÖRSÖK IGEN", u"ERROR"}},
    {u"tr_TR",
     {u"İnternet bağlantısı yok.\n\nİnternet bağlantısı olmadan Vortelmark VYX oynayamazsın.\n"
      u"Tekrar denemek ister misin?",
      u"TEKRAR DENE", u"HATA"}},
    {u"vi_VN",
     {u"Không có kết nối Internet.\n\nBạn không thể chơi Vortelmark VYX khi không có kết nối Internet.\n"
      u"Bạn có muốn thử lại không?",
      u"THỬ LẠI", u"LỖI"}},
};

constexpr Coded<Literal Texts::*> Translated[] = {
    {u"text_no_connection", &Texts::noConnection},
    {u"label_again_caps", &Texts::again},
    {u"label_error_caps", &Texts::error},
};

constexpr Coded<Literal> EnglishOnly[] = {
    {u"label_ok_caps", u"OK"},
    {u"text_steam_init_error", u"Steam is not running. Please start your Steam client first."},
    {u"text_error_general", u" Ouch, an error occurred, try again later."},
    {u"label_update_required_caps", u"UPDATE REQUIRED"},
    {u"text_update_required_caps", u"There is a new version of the game. Please update it to play on."},
    {u"label_update_now_caps", u"UPDATE NOW"},
};

} // namespace

QString TextAssets::getLang(const QString& sLocale, const QString& sKey)
{
    if (const auto* translated = findCode(Translated, sKey)) {
        const Coded<Texts>* language = findCode(Languages, sLocale);
        return (language ? language : findCode(Languages, DEFAULT_LANG))->value.*translated->value;
    }
    const Coded<Literal>* english = findCode(EnglishOnly, sKey);
    return english ? english->value.text() : GLocale::SEPARATOR_NOT_FOUND + sKey + GLocale::SEPARATOR_NOT_FOUND;
}

QString TextAssets::getLang(const QString& sKey)
{
    return GLocale::getInstance()->bIsLoaded() ? GLocale::getLang(sKey) : getLang(DEFAULT_LANG, sKey);
}
