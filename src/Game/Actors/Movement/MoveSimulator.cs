using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Map;

namespace Velmor.Game.Actors;

/// <summary>
/// The core says where an actor wants to go; this finds out where the map lets him go. It moves a sphere that rests on the
/// actor's position, and tells the core where that ended and on what.
/// </summary>
public partial class MoveSimulator : CacheSkrib
{
    const float kStepOffset = 0.1f;
    const float kStepOffsetMax = 5;
    const float kSlopeLimitDefault = 0;
    const float FirstRadius = 0.101f;
    const float Skin = 0.005f;

    CharacterController charCtrl = null!;
    bool isUpdate;

    // What the sphere ran into last.
    CharacterHit? contact;

    public enum MoveMode
    {
        /// <summary>Casts find the ground; the sphere only keeps off walls.</summary>
        OriginalMode = 0,

        /// <summary>The sphere alone decides.</summary>
        QuendMode = 1,
        Max = 2,
    }

    public Transform? SimulateTarget { get; private set; }

    public CharacterFactory.ModelType ModelType { get; private set; } = CharacterFactory.ModelType.MODEL_NONE;

    public int CharacterId { get; private set; }

    static SharedMode Mode => Run.Current.Get<SharedMode>();

    bool IsTouching => (charCtrl.Touched & (CharacterSides.Sides | CharacterSides.Below)) != 0;

    Vector3 ContactNormal => contact?.Normal ?? Vector3.Zero;

    /// <summary>For all simulators; modes that don't exist are ignored.</summary>
    public static void SetMode(MoveMode mode)
    {
        if (mode is MoveMode.OriginalMode or MoveMode.QuendMode) Mode.Value = mode;
    }

    public static void OnSceneLoaded(Scene scene, bool isAdditive)
    {
        SetMode(MoveMode.OriginalMode);
        CollisionSpace.Of(scene.World).SyncTransforms();
    }

    public void InitializeTarget(CharacterFactory.ModelType modelType, int characterId, Transform? target)
    {
        ModelType = modelType;
        CharacterId = characterId;
        SimulateTarget = target;
        UpdateDetachPatch();
    }

    public virtual void Init()
    {
        if (!isUpdate)
        {
            charCtrl = Owner.GetOrAdd<CharacterController>();
            charCtrl.Hit += hit => contact = hit;
            isUpdate = true;
        }
        MapLayers.PutBodyOn(Owner, MapLayers.Simulator);
        charCtrl.Center = Vector3.Zero;
        charCtrl.SlopeLimit = kSlopeLimitDefault;
        charCtrl.Radius = FirstRadius;
        charCtrl.Height = FirstRadius;
        charCtrl.StepOffset = kStepOffset;
        charCtrl.SkinWidth = Skin;
        contact = null;
    }

    public virtual void CleanUp() { }

    /// <summary>One step, in the engine's coordinates; the velocity comes back as the way that was made.</summary>
    public void Simulate(ref MoveSimulateParam param)
    {
        if (!isUpdate)
        {
            World.Log.Error($"{name} is asked to move before it is set up");
            param.velocity = Vector3.Zero;
            return;
        }
        CollisionGroups.SwitchTo(param.bgMask);
        var start = param.position;
        if (IsInGroundSwitchArea(param.current))
        {
            using var without = CollisionGroups.Suspend(SwitchedGroundGroup);
            SimulateStandard(ref param);
        }
        else if (Mode.Value == MoveMode.QuendMode && param.mode == 0) SimulateStandard(ref param);
        else SimulateImp(ref param);
        param.velocity = param.position - start;
        if (attachStatus == AttachStatus.Detach) attachStatus = AttachStatus.None;
    }

    protected override void OnCreated() => Init();

    protected override void OnEnabled() => UpdateGargoyleStatus();

    /// <summary>The step in which the sphere alone decides.</summary>
    void SimulateStandard(ref MoveSimulateParam param)
    {
        param.bgMask = 0;
        param.grpId = -1;
        param.current.CorrectPositionForOrvel();
        SetupMove(param.current, param.radius);
        var motion = param.velocity + Vector3.UnitY * (param.position.Y - param.current.Y);

        // A slope can be climbed as long as it rises no more than the highest step within this move.
        var sideways = Vector3Extension.SafeNormalize(motion with { Y = 0 }, out _);
        charCtrl.SlopeLimit = sideways > 0 ? float.RadiansToDegrees(MathF.Atan2(kStepOffsetMax, sideways)) : kSlopeLimitDefault;
        charCtrl.StepOffset = MathF.Min(charCtrl.Height, kStepOffsetMax);
        charCtrl.Move(motion);

        param.position = Transform.Position;
        param.isHit = IsTouching ? 1 : 0;
        if (IsTouching && contact is { } touched) ReportGround(ref param, touched.Collider);
        param.groundNormal = ContactNormal;
    }

    void SetupMove(Vector3 pos, float radius)
    {
        if (charCtrl.Height != radius)
        {
            charCtrl.Radius = isGargoyleSpecialZone ? GargoyleRadius : radius;
            charCtrl.Height = radius;
            charCtrl.StepOffset = MathF.Min(radius, kStepOffset);
            charCtrl.Center = new(0, radius, 0);
        }
        Transform.Position = pos;
    }

    static void ReportGround(ref MoveSimulateParam param, Collider ground)
    {
        CollisionGroups.Find(ground, out var mask, out param.grpId);
        param.bgMask = (uint)mask;
    }

    sealed class SharedMode
    {
        // Where the sphere alone decides, colliders follow their objects with every fixed step.
        public SharedMode() => Current.World.Join(FramePhase.FixedStep, () =>
        {
            if (Value == MoveMode.QuendMode) MapLayers.Space.SyncTransforms();
        });

        internal MoveMode Value { get; set; }
    }
}
