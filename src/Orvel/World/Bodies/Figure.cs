using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.World;

/// <summary>A person, a chest or another thing that a script has placed. People follow a member that comes near with their eyes.</summary>
sealed unsafe class Figure(Core core, OrvelObjectType type, int index, int handle) : WorldObject(core, type, index, handle)
{
    const float Near = 50, Most = 1.1f, Easing = 0.2f, Slim = 4;

    public Placement Placement { get; set; } = null!;

    /// <summary>The sound that goes with it; 0 for none.</summary>
    int hum;

    /// <summary>0 for what can't hide a member.</summary>
    float height;

    bool isRound;

    /// <summary>Nobody walks through it.</summary>
    public bool IsInTheWay => IsPresent && isRound;

    public void Step(PartyMember member)
    {
        if (hum != 0) Core.Sound.Move(hum, Position);
        if (height > 0) SeeThrough(member.IsPresent && Core.Camera.IsHidden(member.Position, Position, height));
        if (Placement.NameTag > 0) Core.Client.Call(FuncVOI.DrawOmoideName, Handle, Placement.NameTag);
        if (Placement.Sort != PlacementSort.Person) return;
        var way = member.Position - Position;
        var turn = member.IsPresent && Flat.Length(way) < Near ? Flat.Wrap(Flat.Heading(way) - Heading) : 0;
        var wanted = MathF.Abs(turn) > Most ? 0 : turn;
        Shared->m_lookAt.X += (wanted - Shared->m_lookAt.X) * Easing;
        Shared->m_charaGlobalChestRotation = Shared->m_lookAt.X / 3;
        Shared->m_bitFlags |= SharedParamFlagMask.IsLookAtFlagMask;
        if (Core.Tables!.People[Placement.Id].IsMemory) Core.Client.Call(FuncVOI.DrawOmoideName, Handle, Placement.Id);
    }

    protected override void Arrived()
    {
        if (Placement.Sort == PlacementSort.Chest && !Core.World.Chests.IsShut(Placement)) Play(Motion.Open, loop: false);
        var thing = Placement.Sort == PlacementSort.Thing ? Core.Tables!.Things[Placement.Id] : null;
        height = thing?.Height ?? 0;
        isRound = thing?.Girth > 0;
        Radius = isRound ? thing!.Girth : Slim;
        if (Placement.Hum is { } sound) hum = Core.Sound.Play(sound, Position);
    }

    protected override void Left()
    {
        if (hum != 0) Core.Sound.Stop(hum);
        hum = 0;
    }
}
