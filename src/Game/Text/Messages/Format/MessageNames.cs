using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Web;
using static Velmor.Game.CoreBridge.OrvelEngine;

namespace Velmor.Game.Text;

/// <summary>Looks up the names that messages speak of.</summary>
public static unsafe class MessageNames
{
    public static string GetName(int id, NameType table, int num)
    {
        if (table == NameType.PlayerName) return GetMyCharaName(id);
        var name = OrvelEngine.Instance?.GetName(table, id, bMobileName: false, num, noCapitalize: true) ?? "";
        // Articles that don't lean on their noun mark the blank after them.
        var marksBlank = table is NameType.ItemArt or NameType.MonArt
            && ApplicationController.Instance?.GetTextLanguage() is LanguageType.FR or LanguageType.IT;
        return marksBlank && name.EndsWith('_') ? name[..^1] + ' ' : name;
    }

    public static string GetPersonName(int id) => GetName(id, NameType.NpcName, num: 1);

    public static string GetMyCharaName(int caravanNo)
    {
        var member = QuendPluginIF.Orvel_GetCaravanWorkPtr(caravanNo);
        if (member == null || member->m_bUse == 0) return LanguageManager.IsJapanese ? "マエリス" : "Maelis";
        return CoreNames.Read(member->m_name_array);
    }

    /// <summary>The name of the account that plays in a seat.</summary>
    public static string GetPlayerName(int id)
    {
        if (RoomManager.IsSingleMode)
            return NetworkManager.UserName is { Length: > 0 } name ? name : ApplicationController.Instance?.Get_LocalPlayerName() ?? "";
        if (RoomManager.GetParser()?.CurrentMember?.members.ElementAtOrDefault(id) is { user_id: not 0 } member) return member.user_name;
        Current.Log.Warning($"currentMembers is null id:{id}");
        return "";
    }

    public static string GetVillageName()
    {
        if (OrvelEngine.Instance?.GetVillageName() is { Length: > 0 } name) return name;
        return LanguageManager.IsJapanese ? "ルロウ" : "Lurrow";
    }
}
