/*
 * Keeps the wording of three dialogs in the code: the notice, the offer to open the settings, and
 * the message after them. AndroidBootController turns the device's language into an index and
 * reads a message and its buttons at that same index. Another language therefore needs an
 * enumeration member and an entry at the same position in each list. A new list must also be
 * joined to All, or readers of All miss its characters.
 */
namespace Velmor.Game.Title;

/// <summary>
/// What the first scene says, before any text table is loaded. Each list is in the order of
/// <see cref="AndroidBootController.DialogBoxLang"/>.
/// </summary>
public static class PermissionTexts
{
    /// <summary>
    /// Entries joined with + are still one entry; a comma in place of the + would shift the
    /// languages after it.
    /// </summary>
    public static readonly IReadOnlyList<string> noticeDialogMessageList =
    [
        "本アプリでは、ゲームデータ保存のために\nストレージ権限の許可が必要となります。\n許可がない場合、ゲームをプレイできません。\n\n\nOSの設定にて\nストレージ権限の許可をお願いします。",
        "This game requires storage permissions\nto save your data, and cannot be played\nwithout these permissions.\n\n"
            + "Please allow storage permissions\nin your mobile device settings.",
        "Ce jeu requiert des permissions de stockage\npour sauvegarder vos données. Vous ne pouvez pas jouer\n"
            + "sans ces permissions.\n\nVeuillez autoriser les permissions de stockage\ndans les paramètres de votre appareil mobile.",
        "Questo gioco richiede il permesso di\naccedere alla memoria del dispositivo\nper salvare i dati, altrimenti\n"
            + "non può essere avviato.\n\nPermetti l'accesso alla memoria\ndel dispositivo all'interno delle\nsue impostazioni.",
        "Dieses Spiel benötigt zwingend\nZugriff auf den Speicher,\num deine Daten zu speichern.\n\n"
            + "Bitte erlaube dem Spiel in den Geräteeinstellungen\ndas Speichern von Daten.",
        "Se requieren permisos de almacenamiento\npara guardar los datos. No se puede jugar\nsin estos permisos.\n\n"
            + "Accede a los ajustes de tu dispositivo\nmóvil para concederlos.",
    ];

    /// <summary>
    /// The notice can only be accepted, so it has no list for declining.
    /// </summary>
    public static readonly IReadOnlyList<string> noticeDialogAcceptButtonTextList =
        ["はい", "Allow", "Autoriser", "Consenti", "Erlauben", "Perm."];

    /// <summary>
    /// Shown only after the answer Denied. The no-break space in the French entry keeps the
    /// question mark on the line of its word.
    /// </summary>
    public static readonly IReadOnlyList<string> openSettingDialogMessageList =
    [
        "ファイルへのアクセス許可がないと\nアプリをプレイできません。\n\n\n設定画面を開きますか？",
        "This game requires access\nto your device's files.\n\nOpen the settings screen?",
        "Ce jeu requiert l'accès\naux fichiers de votre appareil.\n\nOuvrir les paramètres\u00A0?",
        "Questo gioco richiede l'accesso\nai file del tuo dispositivo.\n\nAprire la schermata Impostazioni?",
        "Dieses Spiel benötigt Zugriff\nauf deine Gerätedateien.\n\nEinstellungen öffnen?",
        "El juego necesita acceder a los\narchivos de tu dispositivo.\n\n¿Quieres abrir los ajustes?",
    ];

    /// <summary>
    /// Accepting is what leads to OpenSettings.
    /// </summary>
    public static readonly IReadOnlyList<string> openSettingDialogAcceptButtonTextList =
        ["はい", "Yes", "Oui", "Sì", "Ja", "Sí"];

    /// <summary>
    /// Declining returns to the notice, as the permission is still not held. The repeated "No" must
    /// stay, since position selects the language.
    /// </summary>
    public static readonly IReadOnlyList<string> openSettingDialogDeclineButtonTextList =
        ["いいえ", "No", "Non", "No", "Nein", "No"];

    /// <summary>
    /// Shown as soon as the settings have been requested, so it is there when the player returns.
    /// </summary>
    public static readonly IReadOnlyList<string> settingDoneDialogMessageList =
    [
        "ストレージ権限の設定を確認します",
        "Checking storage permissions.",
        "Vérification des permissions de stockage.",
        "Verifica permessi di accesso.",
        "Speichererlaubnis wird geprüft.",
        "Comprobando los permisos...",
    ];

    /// <summary>
    /// Closing this dialog lets the loop check the permission again.
    /// </summary>
    public static readonly IReadOnlyList<string> settingDoneDialogAcceptButtonTextList =
        ["閉じる", "Close", "Fermer", "Chiudi", "Schließen", "Cerrar"];

    /// <summary>All of them, for the fonts.</summary>
    public static IEnumerable<string> All =>
    [
        .. noticeDialogMessageList,
        .. noticeDialogAcceptButtonTextList,
        .. openSettingDialogMessageList,
        .. openSettingDialogAcceptButtonTextList,
        .. openSettingDialogDeclineButtonTextList,
        .. settingDoneDialogMessageList,
        .. settingDoneDialogAcceptButtonTextList,
    ];
}
