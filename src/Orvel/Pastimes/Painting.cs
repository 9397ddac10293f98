using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Memory;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Stages;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Pastimes;

/// <summary>Painting the mascot's fur. The client's brush works in the picture itself, so a copy is kept for throwing it away.</summary>
sealed unsafe class Painting(Core core, Placement sitter)
{
    const int Steps = 0, Opens = 1, Closes = 2;

    // What the mascot says to it, by the client's numbers.
    const int HoldsStill = 8, FeelsNice = 10, NotTheWool = 11;
    const int Keep = 2, ThrowAway = 3, NoSound = -1;
    const int Works = 1, Cuts = 2, Wide = 4, OnFur = 1;
    const float Distance = 30, Belly = 6, TiltHeight = 12;

    // In the order of the client's tools. Colours go up to 15; the fourth number is how much a cut takes, of 7.
    static readonly (int Flags, byte[] Colour, CoreSound Sound)[] Tools =
    [
        (Works, [15, 2, 2, 0], CoreSound.Brush),
        (Works, [2, 5, 15, 0], CoreSound.Brush),
        (Works, [2, 13, 3, 0], CoreSound.Brush),
        (Works | Wide, [15, 15, 15, 0], CoreSound.Brush),
        (Works | Cuts, [0, 0, 0, 2], CoreSound.Scissors),
    ];

    readonly ushort[] before = new ushort[Blocks.FurCount];
    ZibPaintParam screen = new() { se = NoSound };
    int tilt, said;

    public IEnumerable<bool> Run()
    {
        if (core.World.Find(sitter) is not { } mascot) yield break;
        var loading = Load();
        while (!core.Client.IsDone(loading)) yield return true;
        core.Fur.All.CopyTo(before);
        core.Hud.Hide();
        core.World.Party.Own.IsShown = false;
        Control(Opens);
        try
        {
            Look(mascot);
            Say(HoldsStill);
            while (core.Client.Call(FuncIV.GetZibboPaintCloseState) is not (Keep or ThrowAway))
            {
                yield return true;
                Step(mascot);
            }
            core.Games.Outcome = core.Client.Call(FuncIV.GetZibboPaintCloseState) == Keep ? Games.Won : Games.Lost;
        }
        finally
        {
            Close(mascot);
        }
    }

    long Load() => core.Client.Call(FuncLP.LoadZibPaintUI, null);

    void Control(int mode)
    {
        screen.mode = mode;
        core.Client.Call(FuncVP.ControlZibPaint, ref screen);
    }

    void Step(WorldObject mascot)
    {
        Control(Steps);
        if (screen.closeQuery != 0)
        {
            Hush();
            return;
        }
        if (float.IsFinite(screen.x)) mascot.Heading = Flat.Wrap(mascot.Heading + screen.x % 360 * Flat.HalfTurn / 180);
        if (screen.y != 0)
        {
            tilt = Math.Clamp(tilt + (screen.y > 0 ? -1 : 1), 0, 2);
            Look(mascot);
        }
        if (core.Pad.Holds(PadStatusFlag.PAD_BUTTON_A) && (uint)screen.command < Tools.Length) Stroke();
        else Hush();
    }

    void Stroke()
    {
        var tool = Tools[screen.command];
        var pick = new ZibPaintPickParam { buffer = core.Fur.Address, flags = tool.Flags };
        tool.Colour.CopyTo((Span<byte>)pick.color);
        if (core.Client.Call(FuncIP.PickZibFur, ref pick) != OnFur) Hush();
        else if (screen.se == NoSound)
        {
            screen.se = core.Sound.Play(tool.Sound);
            Say((tool.Flags & Cuts) != 0 ? NotTheWool : FeelsNice);
        }
    }

    void Say(int remark)
    {
        if (said == remark || core.Talk.IsOpen(Talk.Speech)) return;
        said = remark;
        core.Talk.Remark(remark);
    }

    void Hush()
    {
        if (screen.se != NoSound) core.Sound.Stop(screen.se);
        screen.se = NoSound;
    }

    void Look(WorldObject mascot)
    {
        var belly = mascot.Position + new Vector3(0, Belly, 0);
        core.Camera.Hold(belly + Flat.Step(sitter.Heading, Distance) + new Vector3(0, tilt * TiltHeight, 0), belly, 10);
    }

    void Close(WorldObject mascot)
    {
        if (core.Games.Outcome != Games.Won) before.CopyTo(core.Fur.All);
        Hush();
        Control(Closes);
        if (!mascot.IsPresent) return;
        mascot.Heading = sitter.Heading;
        core.World.Party.Own.IsShown = true;
        core.Camera.Follow();
        core.Hud.Show();
    }
}
