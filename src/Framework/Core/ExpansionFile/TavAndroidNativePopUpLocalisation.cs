/*
 * Supplies the texts with which GoogleOBBHandler explains its need for storage access.
 * GetPopUpLocalisation asks TavBaseLanguageChecker for the language and picks one ready PopUpText.
 * GoogleOBBHandler keeps the result from its Initialize and passes the four strings through
 * TavAndroidNativePopUpManager to the dialog for each question. The same texts therefore serve the
 * question after a denial and the one that leads to the settings, so their wording has to fit
 * both.
 */
using Tav.Base;
using Tav.Base.Language;
using Tav.Base.Language.Services;

namespace Tav.Starter2.AndroidNative;

/// <summary>The four texts of a yes/no question.</summary>
public readonly record struct PopUpText(string Heading, string MainText, string Yes, string No);

/// <summary>Why the loader needs the storage, in the device's language. No catalogue is loaded that early.</summary>
public static class TavAndroidNativePopUpLocalisation
{
    /// <summary>
    /// Returns a complete set, since nothing is merged in from another language: a new entry must
    /// bring all four strings. They are positional and of one type, so the compiler doesn't notice
    /// a swap; the third becomes the button that goes on towards the permission, the fourth the one
    /// that makes GoogleOBBHandler quit. The language is asked for at each call and not kept here,
    /// so a device language changed later shows only after another call.
    /// </summary>
    public static PopUpText GetPopUpLocalisation()
    {
        TavLogger.Log("trying to get the device language");
        // The language comes from the locale: "de_DE" is cut to "de", named German, and gives the
        // German texts with "Abbrechen" for no. English, EnglishAU, EnglishGB, Finnish, Norwegian,
        // Polish and Thai have no entry and fall to the last arm, as does an unknown or empty
        // locale, which the checker reports as English. Without that arm the switch would throw
        // for them and no question would be asked. A text for Finnish, say, needs only an arm
        // here, because the checker already recognises "fi".
        return TavBaseLanguageChecker.GetLanguage() switch
        {
            TavBaseLanguage.ChineseSimplified => new(
                "我们为什么需要该权限？",
                "此应用需要访问该权限才能从设备的存储中加载已下载的游戏数据。如果不允访问许该权限，则此应用可能无法运行。",
                "决定",
                "取消"
            ),
            TavBaseLanguage.ChineseTraditional => new(
                "我們需要這個權限的原因",
                "應用程式需要此權限，才能運行您的儲存空間中已下載的遊戲資料。如果不允許權限，此應用程式可能無法正常運作。",
                "OK",
                "取消"
            ),
            TavBaseLanguage.Danish => new(
                "Hvorfor har vi brug for denne tilladelse",
                "Denne app har brug for denne tilladelse, så den kan indlæse downloadede spildata fra enhedens opbevaring. Hvis denne tilladelse ikke gives, vil appen muligvis ikke fungere.",
                "OK",
                "Annuller"
            ),
            TavBaseLanguage.Dutch => new(
                "Waarom we toestemming vragen",
                "Deze app heeft toestemming nodig om game gegevens van de opslag van je apparaat te downloaden. Als deze toestemming niet gegeven wordt, kan het zijn dat de app niet werkt.",
                "OK",
                "Annuleren"
            ),
            TavBaseLanguage.French => new(
                "Pourquoi nous avons besoin de cette permission ",
                "Cette appli requiert cette autorisation pour charger les données du jeu téléchargé depuis l'espace de stockage de votre appareil. Sans cette autorisation, il se peut que cette appli ne puisse pas fonctionner. ",
                "OK",
                "Annuler"
            ),
            TavBaseLanguage.German => new(
                "Warum wir diese Berechtigung brauchen",
                "Diese App benötigt deine Erlaubnis, um heruntergeladene Spieledaten aus deinem Gerätespeicher zu laden. Wird diese Erlaubnis nicht erteilt, funktioniert die App womöglich nicht.",
                "OK",
                "Abbrechen"
            ),
            TavBaseLanguage.Indonesian => new(
                "Alasan kami perlu izin ini",
                "Aplikasi memerlukan izin ini agar bisa memuat data game yang diunduh dari penyimpanan peranti kamu. Jika izin ini tidak diberikan, aplikasi mungkin tidak akan berfungsi.",
                "Oke",
                "Batal"
            ),
            TavBaseLanguage.Italian => new(
                "Perché abbiamo bisogno di questo permesso",
                "L'app richiede questa autorizzazione per poter caricare i dati dei giochi scaricati dalla memoria del dispositivo. Senza tale autorizzazione, l'app potrebbe funzionare correttamente.",
                "OK",
                "Annulla"
            ),
            TavBaseLanguage.Japanese => new(
                "この権限が必要な理由",
                "お手持ちのデバイスのストレージからゲームデータをダウンロードするために、アプリにこちらを許可していただく必要があります。許可が与えられない場合には、アプリが機能しないことがあります。",
                "OK",
                "キャンセル"
            ),
            TavBaseLanguage.Korean => new(
                "이 권한이 필요한 이유",
                "이 앱은 기기의 저장 공간에서 게임 데이터를 다운 받기 위해 이 권한이 필요합니다. 이 권한이 주어지지 않으면 앱이 작동하지 못할 수도 있습니다.",
                "확인",
                "취소"
            ),
            TavBaseLanguage.Portuguese => new(
                "Para que precisamos desta permissão",
                "Este app precisa de permissão para carregar dados do jogo baixados para o disco de armazenamento do seu dispositivo. Se a permissão não for concedida, o app pode não funcionar.",
                "OK",
                "Cancelar"
            ),
            TavBaseLanguage.Russian => new(
                "Зачем нам нужны эти права доступа",
                "Это разрешение требуется приложению для загрузки скачанных игровых данных из памяти устройства. Если это разрешение не предоставить, приложение может не работать.",
                "OK",
                "Отмена"
            ),
            TavBaseLanguage.Spanish => new(
                "Por qué necesitamos este permiso",
                "Esta aplicación necesita este permiso para poder cargar datos del juego descargados desde el almacenamiento de tu dispositivo. Si no se concede este permiso, es posible que esta aplicación no funcione.",
                "OK",
                "Cancelar"
            ),
            TavBaseLanguage.Swedish => new(
                "Därför behöver vi denna behörighet",
                "Denna app behöver åtkomstbehörighet så att den kan ladda ner speldata från din enhets lagringsutrymme. Om denna behörighet inte ges kommer appen kanske inte att fungera.",
                "OK",
                "Avbryt"
            ),
            TavBaseLanguage.Turkish => new(
                "Bu izne ihtiyaç duymamızın sebebi",
                "Bu uygulamanın cihazının belleğinden indirilen oyun verilerini yükleyebilmesi için izne ihtiyacı var. Bu izin verilmezse, uygulama çalışamayabilir.",
                "Tamam",
                "İptal"
            ),
            _ => new(
                "Why we need this permission",
                "This app needs this permission to access your device's storage so it can load downloaded game data, which may be required for this game to run properly.",
                "OK",
                "Cancel"
            ),
        };
    }
}
