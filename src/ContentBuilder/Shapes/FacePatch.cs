using System.Numerics;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>A piece of a head's skin that carries a picture, laid on from the front.</summary>
static class FacePatch
{
    const int Steps = 14;

    // Just proud of the skin, so that the patch covers it at every distance.
    const float Proud = 0.05f;

    public static Shell On(Clay head, Vector3 middle, Vector2 size)
    {
        var shape = new Shell();
        for (var row = 0; row <= Steps; row++)
        for (var column = 0; column <= Steps; column++)
        {
            var (u, v) = ((float)column / Steps, (float)row / Steps);
            var from = new Vector3(middle.X + (u - 0.5f) * size.X, middle.Y + (v - 0.5f) * size.Y, head.Bounds.Max.Z + 1);
            var at = Reach(head, from, middle.Z);
            var normal = head.Outward(at, 0.05f);
            // The picture is seen from the front, where x runs to the left.
            shape.Add(at + normal * Proud, normal, texture: FaceSheet.Cell(1 - u, v));
        }
        for (var row = 0; row < Steps; row++)
        for (var column = 0; column < Steps; column++)
        {
            var a = row * (Steps + 1) + column;
            shape.AddQuad(a + 1, a + Steps + 2, a + Steps + 1, a);
        }
        return shape;
    }

    static Vector3 Reach(Clay head, Vector3 point, float lastZ)
    {
        for (var i = 0; i < 60 && point.Z > lastZ; i++)
        {
            var free = head.DistanceTo(point);
            if (free < 0.002f) break;
            point.Z -= free * 0.8f;
        }
        return point;
    }
}
