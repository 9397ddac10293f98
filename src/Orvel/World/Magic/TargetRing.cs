using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Senses;

namespace Velmor.Orvel.World;

/// <summary>
/// The ring that shows where a spell will strike. A beat runs while it is out; letting go within one of its windows makes the
/// spell stronger.
/// </summary>
sealed unsafe class TargetRing(Core core, int seat, int handle)
{
    const float Speed = 3;
    const int Beat = 90, Windows = 3;

    // How the client's hint ends.
    const int Cancelled = 0, Missed = 1, Met = 3;

    enum Mode
    {
        Hide,
        Show,
        Move,
    }

    int frame, magic;
    EffectToken effect;

    static ReadOnlySpan<ushort> Starts => [20, 48, 74];

    static ReadOnlySpan<ushort> Ends => [32, 58, 82];

    public bool IsOut { get; private set; }

    public Vector3 Position { get; private set; }

    /// <summary>Lays the ring out; the kind of magic colours the windows.</summary>
    public void Show(Vector3 position, School school)
    {
        IsOut = true;
        frame = 0;
        magic = school.Colour;
        effect = core.Effects.Start(school.Ring, position);
        Position = position;
        Tell(Mode.Show);
    }

    /// <summary>Shows the ring of another's member; the client is not told of it.</summary>
    public void Follow(Vector3 position, School school)
    {
        if (effect == default) effect = core.Effects.Start(school.Ring, position);
        else core.Effects.Move(effect, position);
    }

    public void Lead(Vector3 way, Vector3 owner, float farthest)
    {
        var next = Position + core.World.Ground.Slide(Position, way * Speed);
        if (Flat.Distance(owner, next) <= farthest) Position = core.World.Ground.Below(next);
        core.Effects.Move(effect, Position);
        frame = (frame + 1) % Beat;
        Tell(Mode.Move);
        TellBeat();
    }

    /// <summary>Takes the ring in; true when that fell into a window.</summary>
    public bool Release()
    {
        var inTime = false;
        for (var i = 0; i < Windows; i++) inTime |= frame >= Starts[i] && frame <= Ends[i];
        TakeIn(inTime ? Met : Missed);
        return inTime;
    }

    public void Hide(bool cancelled = false)
    {
        if (IsOut) TakeIn(cancelled ? Cancelled : Missed);
        else core.Effects.Stop(ref effect);
    }

    void TakeIn(int hint)
    {
        IsOut = false;
        Tell(Mode.Hide);
        core.Client.Call(FuncVOI.HideCombiHint, handle, hint);
        core.Effects.Stop(ref effect);
        core.Effects.Start(CoreEffect.RingEnds, Position);
    }

    void Tell(Mode mode)
    {
        var ring = new SetTargetRingParam { m_targetPos = Position, m_showMode = (int)mode };
        core.Client.Call(FuncVOP.ObjectSetTargetRing, handle, ref ring);
    }

    void TellBeat()
    {
        var blocks = stackalloc HintBlock[Windows];
        for (var i = 0; i < Windows; i++)
            blocks[i] = new HintBlock { startFrame = Starts[i], endFrame = Ends[i], result = (ushort)magic };
        var hint = new CombinationHintParam { count = Windows, frame = (ushort)frame, index = (ushort)seat, itemPtr = (nint)blocks };
        core.Client.Call(FuncVOP.ObjectSetCombiHint, handle, ref hint);
    }
}
