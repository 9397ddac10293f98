/*
 * Weighs the bones by their distance to a point, keeping the four strongest in descending order,
 * and scales their weights to a sum of 1. The list must not be empty, and indexes must fit a byte.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>Decides which bones move a point: the nearest ones, the more the nearer they are.</summary>
public static class Nearness
{
    public static BoneWeights Weigh(Vector3 point, IReadOnlyList<Bone> bones)
    {
        Span<int> nearest = [0, 0, 0, 0];
        Span<float> pulls = [0, 0, 0, 0];
        foreach (var bone in bones)
        {
            // The small addition keeps a point on the bone from dividing by zero. Distances of
            // 0.95 and 1.95 give pulls of 1 and 1/16.
            var away = Away(point, bone) + 0.05f;
            var pull = 1 / (away * away * away * away);
            for (var slot = 0; slot < 4; slot++)
            {
                if (pull <= pulls[slot]) continue;
                for (var i = 3; i > slot; i--) (nearest[i], pulls[i]) = (nearest[i - 1], pulls[i - 1]);
                nearest[slot] = bone.Index;
                pulls[slot] = pull;
                break;
            }
        }
        var weights = new Vector4(pulls[0], pulls[1], pulls[2], pulls[3]);
        return new((byte)nearest[0], (byte)nearest[1], (byte)nearest[2], (byte)nearest[3], weights / Vector4.Dot(weights, Vector4.One));
    }

    static float Away(Vector3 point, Bone bone)
    {
        var way = bone.Tip - bone.At;
        // A bone without length counts as a point; otherwise the nearest place is held between its
        // two ends.
        var along = way == Vector3.Zero ? 0 : Math.Clamp(Vector3.Dot(point - bone.At, way) / way.LengthSquared(), 0, 1);
        return Vector3.Distance(point, bone.At + way * along);
    }
}
