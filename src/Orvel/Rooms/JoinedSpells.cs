using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Rooms;

/// <summary>Spells that two members loose on one place at one time bring forth a third. The host sees to that.</summary>
sealed class JoinedSpells(Core core)
{
    const int Frames = 24;
    const float Apart = 30;

    // The first row that fits, in either order; null stands for fire, frost or thunder.
    static readonly (School? One, School? Other, int Joined)[] Rows =
    [
        (School.Fire, School.Fire, 1020),
        (School.Frost, School.Frost, 1024),
        (School.Thunder, School.Thunder, 1028),
        (School.Heal, School.Heal, 1054),
        (School.Life, null, 1045),
        (null, null, 1050),
    ];

    // By seat: others may cast elsewhere between the two.
    readonly (School? School, int Frame, Vector3 Place)[] last = new (School?, int, Vector3)[Seats.Count];

    public void Note(PartyMember caster, Spell spell, Vector3 place)
    {
        if (core.Remote.IsAlone || !core.Remote.IsHost || spell.IsFocus) return;
        last[caster.Seat] = (spell.School, core.Frame, place);
        for (var seat = 0; seat < last.Length; seat++)
        {
            var first = last[seat];
            if (seat == caster.Seat || first.School == null || core.Frame - first.Frame is < 0 or > Frames) continue;
            if (Flat.Distance(first.Place, place) > Apart || Join(first.School, spell.School) is not (> 0 and var joined)) continue;
            last[seat] = last[caster.Seat] = default;
            Request(caster, joined, (first.Place + place) / 2);
            return;
        }
    }

    public void Loose(PartyMember caster, int spell, Vector3 place)
    {
        core.Client.Call(FuncVOI.NotifyBattleVoiceMagicPile, caster.Handle, spell);

        // Taken back at once: until then the client lets nobody in the room call out.
        core.Client.Call(FuncVOI.NotifyBattleVoiceMagicPile, caster.Handle, 0);
        caster.Casting.Loose(spell, inTime: 1, place);
    }

    void Request(PartyMember caster, int joined, Vector3 between)
    {
        var action = new OnCombiActionParam
        {
            actionType = Referee.JoinedMagic, combiItem = joined, attribute = PackedPlace.Pack(between), combiCount = 2,
        };
        if (core.Client.Call(FuncIOP.OnCombiAction, caster.Handle, ref action) != 0) Loose(caster, joined, between);
    }

    static int Join(School one, School other)
    {
        foreach (var row in Rows)
        {
            if (Fits(row.One, one) && Fits(row.Other, other) || Fits(row.One, other) && Fits(row.Other, one)) return row.Joined;
        }
        return 0;
    }

    static bool Fits(School? wanted, School school) =>
        wanted != null ? wanted == school : school == School.Fire || school == School.Frost || school == School.Thunder;
}
