using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Map;
using static Velmor.Game.Actors.CharacterFactory.ModelType;

namespace Velmor.Game.Actors;

// Places of single stages where the usual step fails. Each stage is named with its harder twin.
partial class MoveSimulator
{
    // A spot where members, and one thing that they carry, must not be held by one group of the ground.
    const int SwitchedGroundGroup = 34;
    const int SwitchingThingId = 51;
    const float SwitchAreaRadius = 18;

    const float SteepestGround = 0.6f;
    const float SlideClearance = 1.05f;

    // A monster that is too wide for the four pedestals on which it perches.
    const int mon_Gargo_ChracterId = 35;
    const int GargoyleSpecialZone = 4;
    const float gargoCircleRadius = 24;
    const float GargoyleRadius = 7;
    const float GargoyleFreeMove = 13;

    static readonly Vector3 SwitchAreaCenter = new(-392.4447f, 2.6532f, -240.0547f);

    static readonly Vector3[] gargoCircleCenter =
        [new(145.6842f, 13.07f, -1321.1f), new(-146.2f, 13.07f, -1321.1f), new(145.6842f, 13.07f, -1178), new(-146.2f, 13.07f, -1178)];

    bool enableGargoylePatch;
    bool isGargoyleSpecialZone;
    bool isGargoylePatchArea;
    bool enableDetachPatch;
    AttachStatus attachStatus;
    Vector3 detachParentPosition;

    public enum AttachStatus
    {
        None = 0,
        Attach = 1,
        Detach = 2,
    }

    static (int Stage, int Zone) Place => OrvelEngine.Instance is { } core ? (core.GetNowStageNo(), core.GetNowStageZoneNo()) : (-1, -1);

    public void UpdateGargoyleStatus()
    {
        enableGargoylePatch = ModelType == MODEL_MON && CharacterId == mon_Gargo_ChracterId && Place.Stage is 26 or 44;
        isGargoyleSpecialZone = enableGargoylePatch && Place.Zone == GargoyleSpecialZone;
    }

    /// <summary>Told when a thing is picked up or put down.</summary>
    public void NotifyAttachStatus(AttachStatus status, Transform? parent, Transform? own)
    {
        attachStatus = status;
        if (status == AttachStatus.Detach && parent is not null) detachParentPosition = parent.LocalPosition;
    }

    void UpdateDetachPatch() => enableDetachPatch = ModelType == MODEL_FA && Place is (25 or 43, 1) or (14 or 38, 2) or (16 or 40, 0);

    /// <summary>A thing that is put down inside a wall goes to where its carrier stands.</summary>
    void LeaveWallAfterDetach(ref MoveSimulateParam param)
    {
        if (attachStatus != AttachStatus.Detach || !enableDetachPatch) return;
        Collider? wall = null;
        if (MapLayers.Space.OverlapSphere(param.position, param.radius, MapLayers.SolidMask, new(ref wall)) == 0) return;
        detachParentPosition.Y = param.position.Y;
        param.position = detachParentPosition;
    }

    /// <param name="current">In the core's coordinates.</param>
    bool IsInGroundSwitchArea(Vector3 current)
    {
        current.CorrectPositionForOrvel();
        var isConcerned = ModelType == MODEL_PC || ModelType == MODEL_FA && CharacterId == SwitchingThingId;
        return isConcerned && IsWithin(current, SwitchAreaCenter, SwitchAreaRadius) && Place is (16 or 40, 0);
    }

    static bool IsSlippery(Vector3 normal) => normal.Y < SteepestGround && Place is (14 or 38, 2);

    /// <summary>Where a fall ends that glances off a steep plane.</summary>
    static Vector3 SlideRayPlane(Vector3 origin, in CollisionHit plane, float radius, float maxDistance)
    {
        var facing = MathUtils.IsFloatZero(plane.Normal.Y) ? Vector3Extension.kEpsilon : -plane.Normal.Y;
        var depth = Vector3.Dot(plane.Normal, plane.Point - origin) / facing;
        var way = -Vector3.UnitY * depth + plane.Normal * (radius * SlideClearance);
        var length = way.SafeNormalize();
        return origin + way * MathF.Min(maxDistance, length);
    }

    bool IsGargoylePatchArea()
    {
        if (!isGargoyleSpecialZone) return false;
        foreach (var center in gargoCircleCenter)
            if (IsWithin(Transform.Position, center, gargoCircleRadius)) return true;
        return false;
    }

    /// <summary>On a pedestal the cast alone decides, and without ground the monster sinks a little faster.</summary>
    void ProcessGargoyleGround(ref MoveSimulateParam param, Vector3 target, CollisionHit? ground)
    {
        param.isHit = ground is null ? 0 : 1;
        param.position = ground is null ? target - Vector3.UnitY * GroundProbeRadius : target;
        Transform.Position = param.position;
        if (ground is not { } hit) return;
        param.groundNormal = hit.Normal;
        if (CollisionGroups.Find(hit.Collider, out var mask, out var group)) (param.bgMask, param.grpId) = ((uint)mask, group);
    }

    static bool IsWithin(Vector3 point, Vector3 center, float radius) =>
        ((point - center) with { Y = 0 }).LengthSquared() < radius * radius;
}
