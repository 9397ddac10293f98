using Velmor.Game.CoreBridge;
using Velmor.Game.Title;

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
            .Concat(CharaData.ReadAll().Select(slot => slot.CharaName))
            .Contains(name);

    static string PersonsName(int index) => OrvelEngine.Instance?.GetName(OrvelEngine.NameType.NpcName, index, noCapitalize: true) ?? "";
}
