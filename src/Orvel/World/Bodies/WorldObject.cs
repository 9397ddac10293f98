using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Memory;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.World;

/// <summary>
/// Something with a body in the world. Its slot, handle and record exist from the creation of the core on; the object itself
/// comes and goes.
/// </summary>
unsafe class WorldObject(Core core, OrvelObjectType type, int index, int handle)
{
    const int CoolingFrames = 8, Blends = 1;
    const float Gravity = 0.5f, Fastest = 12;

    readonly Blocks blocks = core.Blocks;
    long request;
    int cooling;
    int motion;
    float fall;

    public int Handle => handle;

    public int Index => index;

    /// <summary>Kind and place within it, as the client knows the object.</summary>
    public short Number { get; } = (short)((int)type << 8 | index);

    public ObjectPhase Phase { get; private set; }

    public bool IsPresent => Phase == ObjectPhase.Present;

    /// <summary>It is present, or will be when its model has come.</summary>
    public bool IsThere => Phase is ObjectPhase.Coming or ObjectPhase.Present;

    public SharedParam* Shared { get; } = core.Blocks.Objects + handle;

    public ref Vector3 Position => ref Shared->m_pos;

    public ref float Heading => ref Shared->m_rot.Y;

    public float Radius { get; set; } = 4;

    /// <summary>A bone that is held at an angle, whatever the motion does with it.</summary>
    public SetBoneLocalRotationParam? TurnedBone { get; set; }

    public bool IsOnGround { get; private set; }

    public bool IsShown
    {
        set => Shared->m_update = value ? Shared->m_update | UpdateStatus.UPDATE_DISP : Shared->m_update & ~UpdateStatus.UPDATE_DISP;
    }

    /// <summary>Its motion goes on; otherwise it keeps the pose that it has.</summary>
    public bool IsAnimated
    {
        set => Shared->m_update = value ? Shared->m_update | UpdateStatus.UPDATE_MOTION : Shared->m_update & ~UpdateStatus.UPDATE_MOTION;
    }

    protected Core Core => core;

    /// <summary>Announces the object and asks for its model.</summary>
    public void Appear(ModelRow model, int uniqueId, int category, Vector3 position, float heading)
    {
        *Shared = default;
        Shared->m_no = Number;
        Shared->m_pos = position;
        Shared->m_rot.Y = Shared->m_dstrot.Y = heading;
        Shared->m_scale = Vector3.One;
        Shared->m_update = UpdateStatus.UPDATE_DISP | UpdateStatus.UPDATE_MOTION;
        Shared->m_alphaWork = 1;
        Shared->m_alphaSpeed = 0.1f;
        fall = 0;
        motion = -1;
        TurnedBone = null;
        WriteMatrix();

        core.Client.Call(FuncVOI.CreateObject, handle, Number);
        core.Client.Call(FuncLOIII.OnConstruct, handle, Number, uniqueId, category);
        core.Client.Call(FuncVOP.ObjectSetPosition, handle, ref Shared->m_pos);
        request = RequestModel(model);
        Phase = ObjectPhase.Coming;
    }

    /// <summary>Announces an object that has no model.</summary>
    public void Announce(Vector3 position)
    {
        *Shared = default;
        Shared->m_no = Number;
        Shared->m_pos = position;
        Shared->m_scale = Vector3.One;
        core.Client.Call(FuncVOI.CreateObject, handle, Number);
        Phase = ObjectPhase.Present;
    }

    /// <summary>Releases the object. Its record stays readable for some frames.</summary>
    public void Vanish()
    {
        if (!IsThere) return;
        if (IsPresent) Left();
        else if (request > 0) core.Client.Call(FuncVP.CancelCreateCharacter, ref request);
        core.Client.Call(FuncVO.ReleaseObject, handle);
        Phase = ObjectPhase.Cooling;
        cooling = CoolingFrames;
    }

    /// <summary>Waits for the model, or for the slot to be free again.</summary>
    public void StepPhase()
    {
        if (Phase == ObjectPhase.Cooling && --cooling <= 0) Phase = ObjectPhase.Absent;
        if (Phase != ObjectPhase.Coming || request > 0 && core.Client.Call(FuncIL.IsAsyncLoadModelCompleted, request) == 0)
            return;
        Phase = ObjectPhase.Present;
        core.Client.Call(FuncVOI.ConstructedObject, handle, 0);
        Play(Motion.Stand);
        Arrived();
    }

    public void SyncUpdate()
    {
        if (!IsPresent) return;
        Shared->m_dynaVector = core.Light.Wind;
        WriteMatrix();
        core.Client.Call(FuncVOP.ObjectSyncUpdate, handle, Shared);
    }

    public void SyncLateUpdate()
    {
        if (!IsPresent) return;
        core.Client.Call(FuncVOP.ObjectSyncLateUpdate, handle, Shared);
        if (TurnedBone is { } turn) core.Client.Call(FuncVOP.ObjectSetBoneLocalRotation, handle, ref turn);
    }

    /// <summary>Begins a motion; the one that plays already goes on. It takes its own time unless a number of frames is given.</summary>
    public void Play(Motion next, bool loop = true, int frames = 0)
    {
        if ((int)next == motion && loop) return;
        Start(next, -1, -1, loop, frames);
    }

    /// <summary>Gives a motion the slot of its own number.</summary>
    public void Bind(Motion own)
    {
        var slot = new SetAnimParam { slotId = (int)own, bufferId = (int)own };
        core.Client.Call(FuncVOP.ObjectSetAnimSlot, handle, ref slot);
    }

    /// <summary>Plays a motion once from a frame, or to one, in whose pose it then stays.</summary>
    public void PlayPart(Motion next, int from = -1, int to = -1) => Start(next, from, to, loop: false, frames: 0);

    /// <summary>Thins it out while it stands between the camera and the player's member.</summary>
    public virtual void SeeThrough(bool isInTheWay)
    {
        const float Veil = 0.55f;
        Shared->m_alphaWork = isInTheWay ? Veil : 1;
    }

    /// <summary>Its model has come.</summary>
    protected virtual void Arrived()
    {
    }

    void Start(Motion next, int from, int to, bool loop, int frames)
    {
        motion = (int)next;
        var start = new StartAnimationParam
        {
            bufferId = (int)next, isForce = loop ? 0 : 1, interpFrame = 4, startFrame = from, endFrame = to, totalFrame = frames,
            loop = loop ? 1 : 0, speed = 1,
        };
        core.Client.Call(FuncIOP.ObjectStartAnimation, handle, ref start);
    }

    /// <summary>It is about to be released.</summary>
    protected virtual void Left()
    {
    }

    /// <summary>What is left of a step that must not lead through another body.</summary>
    public Vector3 Beside(WorldObject other, Vector3 step)
    {
        var way = other.Position - Position;
        var distance = Flat.Length(way);
        if (!other.IsPresent || distance == 0) return step;
        way = way with { Y = 0 } / distance;
        var ahead = step.X * way.X + step.Z * way.Z;
        var room = Math.Max(distance - Radius - other.Radius, 0);
        return ahead > room ? step - way * (ahead - room) : step;
    }

    /// <summary>Moves by a step of this frame, as far as the map lets it, and falls to the ground.</summary>
    public void Move(Vector3 step)
    {
        fall = Math.Min(fall + Gravity, Fastest);
        var move = new MoveSimulateParam
        {
            position = Position, velocity = step with { Y = step.Y - fall }, current = Position, radius = Radius, bgMask = Ground.Solid,
        };
        core.Client.Call(FuncIOP.ObjectMoveSimulate, handle, ref move);
        Shared->m_vec = move.velocity;
        Shared->m_speed = Flat.Length(move.velocity);
        Position = move.position;
        IsOnGround = move.isHit != 0;
        if (!IsOnGround) return;
        fall = 0;
        Shared->m_ground = move.position;
        blocks.GroundHits[handle] = move.bgMask;
    }

    // The client reads the turn transposed and mirrors x.
    void WriteMatrix()
    {
        float sine = Flat.Sine(Heading), cosine = Flat.Cosine(Heading);
        var scale = Shared->m_scale;
        Shared->m_mtx = new Matrix4x4(
            cosine * scale.X, 0, -sine * scale.X, Position.X,
            0, scale.Y, 0, Position.Y,
            sine * scale.Z, 0, cosine * scale.Z, Position.Z,
            0, 0, 0, 1);
        Shared->m_bitFlags |= SharedParamFlagMask.IsDirtyMatrixFlagMask;
    }

    long RequestModel(ModelRow model)
    {
        var rows = 0;
        foreach (var (slot, clip) in model.Motions.Clips)
        {
            ref var row = ref blocks.Motions[rows++].Motion;
            row = new LoadAnimParam { index = slot, flag = Blends, type = -1, modelNumber = -1 };
            clip.CopyTo((Span<byte>)row.name);
        }
        var load = new LoadModelParam
        {
            idAddress = (nint)(blocks.ModelIds + handle), type = model.Kind, characterId = model.Number, textureId = model.Texture,
            animCount = rows, voiceType = model.Voice, objHandle = handle, groundHitBitPtr = (nint)(blocks.GroundHits + handle),
            animPtr = (nint)blocks.Motions,
        };
        return core.Client.Call(FuncLP.LoadModelAsync, ref load);
    }
}
