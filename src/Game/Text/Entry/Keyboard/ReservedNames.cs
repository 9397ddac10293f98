using Velmor.Game.CoreBridge;

namespace Velmor.Game.Text;

/// <summary>The names that somebody in the game has already: the people of the world, the look-alikes and the caravan's members.</summary>
static class ReservedNames
{
    const int PeopleCount = 256;
    const int FirstLookAlike = 100;
    const int LookAlikeCount = 35;

    internal static bool Contains(string name) =>
        Enumerable.Range(0, PeopleCount).Select(PersonsName)
            .Concat(Enumerable.Range(FirstLookAlike, LookAlikeCount).Select(id => GameTextManager.GetText(GameTextType.Monomane, id)))
            .Concat(Enumerable.Range(0, OrvelConstValue.CARAVAN_MAX).Select(GetMyCharaName))
            .Contains(name);

    static string PersonsName(int index) => OrvelEngine.Instance?.GetName(OrvelEngine.NameType.NpcName, index, noCapitalize: true) ?? "";

    static unsafe string GetMyCharaName(int caravanNo)
    {
        var member = QuendPluginIF.Orvel_GetCaravanWorkPtr(caravanNo);
        if (member == null || member->m_bUse == 0) return "";
        ReadOnlySpan<byte> name = member->m_name_array;
        if (name.IndexOf((byte)0) is >= 0 and var end) name = name[..end];
        return LanguageManager.IsJapanese ? ConvertUtils.SJISStringToUnicode(name) : ConvertUtils.Latin2Unicode(name);
    }
}
