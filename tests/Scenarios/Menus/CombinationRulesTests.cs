/*
 * Asks CombinationRules about arrangements written as short strings, both for lookups at one
 * position and for the list of hints. Each question goes through Rules, which sets the
 * arrangement, reads it afresh and builds new rules, so cases do not depend on each other.
 */
using Velmor.Game.Menus;

namespace Velmor.Scenarios.Menus;

public sealed class CombinationRulesTests : CommandRun
{
    [Fact]
    public void A_lookup_names_the_recipes_on_both_sides_and_none_in_a_room()
    {
        (string Slots, int Pos, int Cnt, UniteData? Found)[] cases =
        [
            ("FF", 3, 2, new(2, 7, -1)),
            ("FF", 2, 2, new(2, -1, 7)),
            ("FI", 2, 2, new(2, -1, 10)),
            ("IF", 2, 2, new(2, -1, 12)),
            ("FRF", 3, 2, new(2, 7, 7)),
            ("F-F", 3, 2, null),
            ("FS", 3, 2, new(2, 1, -1)),
            ("SF", 3, 2, null),
            ("LCC", 4, 2, new(2, -1, 0)),
            ("LC", 3, 2, null),
            ("FLCC 2+2=1045", 5, 2, null),
            ("FFF 2+2=1020", 4, 2, null),
            ("FFFF 3+2=1020", 3, 3, new(2, 4, 4)),
            ("LFI 3+2=1050", 3, 3, new(2, 22, -1)),
            ("FFFF 2+3=1060", 2, 4, null),
        ];
        // The first letter stands at position 2. In FF, position 3 has its partner on the left, so
        // recipe 7 comes first and -1 stands for the empty right; position 2 gives the reverse,
        // and the middle of FRF finds both. The string is compared along, so a failure names its
        // case.
        foreach (var (slots, pos, cnt, found) in cases)
        {
            Assert.Equal((slots, found), (slots, Rules(slots, isPad: true, rules => rules.GetUniteData(pos, cnt))));
            Assert.Equal((slots, found), (slots, Rules(slots, isPad: false, rules => rules.GetUniteData(pos, cnt))));
        }
        Assert.Null(Rules("FH", isPad: true, rules => rules.GetUniteData(2, 2)));
        Assert.NotNull(Rules("FH", isPad: false, rules => rules.GetUniteData(2, 2)));
        // Comes last, because being in a room would turn the lookups above into null.
        JoinRoom();
        Assert.Null(Rules("FF", isPad: true, rules => rules.GetUniteData(2, 2)));
    }

    [Fact]
    public void Each_combination_is_hinted_once()
    {
        (string Slots, UniteHint[] Hints)[] cases =
        [
            ("LCCLCC", [new(2, 0), new(5, 0)]),
            ("FLCCAA", [new(2, 16), new(3, 0)]),
            ("FFFFIS 3+2=1020", [new(5, 10), new(6, 2), new(2, 4), new(3, 4)]),
        ];
        // Order counts too: the third case gives positions 5 and 6 before 2 and 3.
        foreach (var (slots, hints) in cases) Assert.Equal(hints, Rules(slots, isPad: true, rules => rules.SelectHints()));
    }

    T Rules<T>(string arrangement, bool isPad, Func<CombinationRules, T> question)
    {
        Arrange(arrangement);
        var slots = new CommandArrangement();
        Assert.True(Ask(slots.Read));
        return Ask(() => question(new CombinationRules(slots, keepsExceptionalWeapons: isPad)));
    }
}
