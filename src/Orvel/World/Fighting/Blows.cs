using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.World;

/// <summary>
/// A member's blows. They come in three, each only when the button is pressed as the last one ends: hasty presses break the row.
/// Who keeps holding the button gathers strength.
/// </summary>
sealed unsafe class Blows(Core core, PartyMember member)
{
    /// <summary>The blow that ends a row.</summary>
    public const int Last = 2;

    const float Reach = 20, Width = 1.1f, Lunge = 0.8f;
    const int Falls = 8, RowOpens = 12, Ends = 20;

    bool hasty;

    public void Begin() => Strike(0);

    public void Step(in Pad pad)
    {
        int part = member.Shared->m_subStat;
        member.Walk(member.Frame < Falls ? Flat.Step(member.Heading, Lunge) : Vector3.Zero);
        Land();
        if (pad.Pressed(PadStatusFlag.PAD_BUTTON_A))
        {
            if (member.Frame < RowOpens) hasty = true;
            else if (!hasty && part < Last) Strike(part + 1);
        }
        if (member.Frame < Ends) return;
        if (!hasty && pad.Holds(PadStatusFlag.PAD_BUTTON_A)) member.Casting.Begin(Spells.Focus);
        else member.Enter(Stat.Free);
    }

    /// <summary>In the frame in which the weapon falls, it strikes what stands before the member.</summary>
    public void Land()
    {
        if (member.Frame == Falls && member.ReportsHits && core.World.Monsters.Before(member, Reach, Width) is { } target)
            core.World.Referee.Request(Act.Hit(ActKind.Blow, member, target, 0, member.Shared->m_subStat));
    }

    /// <summary>A plain blow has no cry of the gathered one before it.</summary>
    public void Show(int part)
    {
        var voice = new BattleVoiceStatusParam();
        core.Client.Call(FuncVOP.SetBattleVoiceStatus, member.Handle, ref voice);
        member.Play(Motion.Strike1 + part, loop: false);
    }

    void Strike(int part)
    {
        hasty = false;
        if (core.World.Monsters.Nearest(member.Position, Reach * 2) is { } target)
            member.Heading = Flat.Heading(target.Position - member.Position);
        member.Enter(Stat.Strike, part);
        Show(part);
    }
}
