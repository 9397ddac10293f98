using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.Engine;
using Velmor.Game.Map;

namespace Velmor.Content.Places;

/// <summary>Ways of the camera that scripts play with <c>film NAME</c>. Positions are those of the scripts.</summary>
static class Films
{
    const float FieldOfView = 45;

    [Bundle("camera")]
    static void Pack(BundleMaker bundle)
    {
        // Up the bank of Teasel Weir and over the bridge, to the door in the rock.
        bundle.Add("weir", Flight(seconds: 6, eye: [new(40, 70, 230), new(190, 90, 20), new(24, 42, -135)],
            target: [new(10, 5, 120), new(20, 0, -90), new(20, 14, -221)]));
        // Half around the village square.
        bundle.Add("village", Flight(seconds: 8, eye: [new(-150, 110, 120), new(0, 90, 280), new(120, 60, 70)],
            target: [new(0, 10, -20), new(0, 10, 0), new(0, 10, 0)]));
    }

    /// <summary>Eye and target each go gently from their first point to their third, drawn toward the second.</summary>
    static CameraDataAsset Flight(int seconds, Vector3[] eye, Vector3[] target)
    {
        var frames = seconds * Clock.FrameRate;
        var parts = Enumerable.Range(0, frames + 1).Select(frame => (1 - MathF.Cos(MathF.PI * frame / frames)) / 2);
        return new() { m_cam = [.. parts.Select(Key)] };

        CameraDataAsset.CCam Key(float t) => new() { m_pos = At(eye, t), m_ref = At(target, t), m_angle = FieldOfView };

        static Vector3 At(Vector3[] way, float t) => Vector3.Lerp(Vector3.Lerp(way[0], way[1], t), Vector3.Lerp(way[1], way[2], t), t);
    }
}
