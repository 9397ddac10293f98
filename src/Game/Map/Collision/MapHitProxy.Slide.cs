/*
 * Replaces the move that the core wants with the move that the map allows. HitCylinderSlide turns
 * the record's vectors into the engine's coordinates and sets up the collision groups before
 * either way of sliding queries the map. A radius of 0 goes to SlideRay, which casts and corrects
 * repeatedly; other radii go to SlideSphere, which moves a shared character controller and
 * measures how far it came.
 */
using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

// How far a body gets when it slides along what it meets.
unsafe partial class MapHitProxy
{
    const int NoGroup = -1;
    const float ProbeSkin = 0.05f;

    // A ray that would end less deep than this behind a surface doesn't move at all.
    const float LeastSlideDepth = 0.5f;

    /// <summary>Writes the possible move into the record, and nothing else.</summary>
    public static void HitCylinderSlide(nint ptr)
    {
        ref var param = ref *(HitCylinderSlideParam*)ptr;
        var start = Mirrored(param.pos);
        var wanted = Mirrored(param.vec);
        CollisionGroups.SwitchTo((uint)param.hitMask);
        // The suspension is disposed when the method ends, so it covers the whole slide. With
        // NoGroup nothing is suspended.
        using var ignored = param.ignore == NoGroup ? default : CollisionGroups.Suspend(param.ignore);
        var possible = MathUtils.IsFloatZero(param.radius) ? SlideRay(start, wanted, param) : SlideSphere(start, wanted, param.radius);
        param.vec = Mirrored(possible);
    }

    static Vector3 SlideRay(Vector3 start, Vector3 way, in HitCylinderSlideParam param)
    {
        Current.Log.Error("こちらの処理は呼ばれないはず. 呼ばれたら連絡してください. MapHitProxy:HitCylinderSlide()");
        // Each pass casts along the corrected way, and the first miss ends the loop. A retryCount
        // below 1 returns the way unchecked. If the last pass still hits and flag is positive, the
        // answer is just the direction, with length 1.
        for (var retry = param.retryCount; retry >= 1; retry--)
        {
            var length = Vector3Extension.SafeNormalize(way, out var direction);
            if (!Cast(start, direction, length, radius: 0, out var hit)) break;
            way = retry == 1 && param.flag > 0 ? direction : Slide(hit, start, way, param.radius * param.ratio);
        }
        return way;
    }

    /// <summary>Brings the end of a way back onto the surface that it runs through.</summary>
    static Vector3 Slide(in CollisionHit hit, Vector3 start, Vector3 way, float clearance)
    {
        // Both depths are measured from start along the normal. With a floor 2 below and a way 5
        // down, they are -5 and -2, so beyond is 3 and the end is raised by 3, onto the floor,
        // plus the clearance.
        var endDepth = Vector3.Dot(hit.Normal, way);
        var hitDepth = Vector3.Dot(hit.Normal, hit.Point - start);
        var beyond = MathF.Abs(MathF.Abs(endDepth) - MathF.Abs(hitDepth));
        if (beyond < LeastSlideDepth) return Vector3.Zero;
        return way + hit.Normal * ((endDepth < hitDepth ? beyond : -beyond) + clearance);
    }

    static Vector3 SlideSphere(Vector3 start, Vector3 way, float radius)
    {
        // The probe is shared, so position, radius and centre are set anew before each move. The
        // centre lies one radius up, which makes start the lowest point of the sphere.
        var probe = Run.Current.Get<SlideProbe>().Body;
        probe.Transform.Position = start;
        probe.Radius = radius;
        probe.Center = new(0, radius, 0);
        probe.Move(way);
        return probe.Transform.Position - start;
    }

    sealed class SlideProbe
    {
        public SlideProbe()
        {
            Body = Current.World.PersistentScene.Add("MapHitController").Add<CharacterController>();
            MapLayers.PutBodyOn(Body.Owner, MapLayers.SlideProbe);
            Body.Height = 0;
            Body.StepOffset = 0;
            Body.SkinWidth = ProbeSkin;
        }

        internal CharacterController Body { get; }
    }
}
