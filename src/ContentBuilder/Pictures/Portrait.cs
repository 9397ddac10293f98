/*
 * Renders a model in software with a depth buffer. Of finds the points of the face, frames them,
 * and has Draw send each triangle through Fill, which keeps the nearest colour for every fine
 * pixel. Finish then averages blocks of fine pixels into the picture. The buffers belong to one
 * instance and are filled once, so each picture needs a new Portrait.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>Draws the head of a packed model from the front, without a graphics card: for the small faces beside texts.</summary>
public sealed class Portrait
{
    // Each pixel is made of this many in both directions, so that edges are smooth.
    const int Fineness = 3;
    /// <summary>
    /// How far the ink stands out, in the model's own units, since points are moved along their
    /// normals before the view scales them.
    /// </summary>
    const float Rim = 0.11f;

    static readonly int MainTexture = ShaderProperty.Id("_MainTex");
    static readonly int Glow = ShaderProperty.Id("_Glow");
    /// <summary>
    /// Points towards the light in the model's space: Shade compares it with normals that the view
    /// hasn't turned.
    /// </summary>
    static readonly Vector3 Light = Vector3.Normalize(new(0.5f, 0.8f, 0.6f));

    readonly int size;
    /// <summary>
    /// Greater is nearer, because the eye looks along -z; negative infinity lets the first triangle
    /// win.
    /// </summary>
    readonly float[] depths;
    /// <summary>
    /// An alpha of 0 marks a fine pixel that nothing has covered.
    /// </summary>
    readonly Vector4[] colors;
    readonly Matrix4x4 view;

    /// <summary>
    /// The reach is half the width that is seen. With 64 pixels, size is 192, and a point one reach
    /// from the middle lands 96 fine pixels away, at the edge.
    /// </summary>
    Portrait(int pixels, Vector3 middle, float reach)
    {
        size = pixels * Fineness;
        depths = new float[size * size];
        colors = new Vector4[size * size];
        Array.Fill(depths, float.NegativeInfinity);
        // Turned a little, so that the nose shows.
        view = Matrix4x4.CreateTranslation(-middle) * Matrix4x4.CreateRotationY(0.32f) * Matrix4x4.CreateScale(size / 2f / reach);
    }

    public static Picture Of(Template model, int pixels)
    {
        var parts = new List<SkinnedMeshRenderer>();
        model.Root.Collect(parts, includeInactive: true);
        var face = parts.Select(FacePoints).FirstOrDefault(p => p.Length > 0) ?? HeadPoints(parts);
        var box = Bounds.Around(face);
        // The middle is raised by a fifth of the box's height, and the view spans 1.96 times its
        // longer side, which leaves room around the face, more of it above.
        var portrait = new Portrait(pixels, box.Center + new Vector3(0, box.Size.Y * 0.2f, 0), MathF.Max(box.Size.X, box.Size.Y) * 0.98f);
        foreach (var part in parts)
            for (var i = 0; i < part.Mesh!.Submeshes.Length; i++) portrait.Draw(part.Mesh, part.Mesh.Submeshes[i], part.Materials[i]!);
        return portrait.Finish(pixels);
    }

    /// <summary>
    /// The first textured material marks the face; materials and submeshes share their index. Empty
    /// when the part has none, so that Of tries the next part.
    /// </summary>
    static Vector3[] FacePoints(SkinnedMeshRenderer part)
    {
        var place = Array.FindIndex(part.Materials, m => m?.GetTexture(MainTexture) is not null);
        return place < 0 ? [] : [.. part.Mesh!.Submeshes[place].Select(i => part.Mesh.Positions[i])];
    }

    /// <summary>
    /// Used when no part has a texture. Counts only points whose first bone is the head, and takes
    /// the whole first mesh if there are none, so the box always has something to go round.
    /// </summary>
    static Vector3[] HeadPoints(List<SkinnedMeshRenderer> parts)
    {
        var part = parts[0];
        var head = Array.FindIndex(part.Bones, b => b?.Owner.Name == "head");
        var points = part.Mesh!.Positions.Where((_, i) => part.Mesh.Weights[i].Bone0 == head).ToArray();
        return points.Length > 0 ? points : part.Mesh.Positions;
    }

    void Draw(Mesh mesh, int[] triangles, Material material)
    {
        var texture = material.GetTexture(MainTexture) as Picture;
        var glows = material.GetFloat(Glow) > 0;
        for (var i = 0; i < triangles.Length; i += 3)
        {
            // Swapping the corners in the second call reverses the turn, so Fill accepts just
            // those triangles that face away. Textured parts get no ink.
            var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            Fill(At(a, 0), At(b, 0), At(c, 0), (u, v, w) => Shade(Mix(a, b, c, u, v, w)));
            // The far side, grown by the rim, shows around the near one as ink.
            if (texture is null) Fill(At(c, Rim), At(b, Rim), At(a, Rim), (_, _, _) => new(0.24f, 0.17f, 0.16f, 1));
        }

        Vector3 At(int i, float grown) => Vector3.Transform(mesh.Positions[i] + mesh.Normals[i] * grown, view);

        (Vector4 Color, Vector3 Normal, Vector2 Place) Mix(int a, int b, int c, float u, float v, float w) => (
            (Vector4)(Color)mesh.Colors[a] * u + (Vector4)(Color)mesh.Colors[b] * v + (Vector4)(Color)mesh.Colors[c] * w,
            mesh.Normals[a] * u + mesh.Normals[b] * v + mesh.Normals[c] * w,
            mesh.TextureCoordinates[a] * u + mesh.TextureCoordinates[b] * v + mesh.TextureCoordinates[c] * w);

        Vector4 Shade((Vector4 Color, Vector3 Normal, Vector2 Place) at)
        {
            var color = at.Color;
            if (texture is not null)
            {
                // Texture coordinates count from the bottom, rows from the top: at a height of 64,
                // Y = 1 gives row 0, and Y = 0 gives 64, which is clamped to 63.
                var (x, y) = ((int)(at.Place.X * texture.Width), (int)((1 - at.Place.Y) * texture.Height));
                color *= (Vector4)(Color)texture.Pixels[Math.Clamp(y, 0, texture.Height - 1) * texture.Width
                    + Math.Clamp(x, 0, texture.Width - 1)];
            }
            if (glows) return color;
            // A dot product of -0.15 or less is full shade, 0.45 or more full light, and 0.15 lies
            // halfway. Mixed normals are shorter than 1, hence the Normalize.
            var lit = Math.Clamp((Vector3.Dot(Vector3.Normalize(at.Normal), Light) + 0.15f) / 0.6f, 0, 1);
            // Shade is tinted towards violet and light is slightly warm; the cap is needed because
            // the light's factors go above 1.
            return Vector4.Min(color * Vector4.Lerp(new(0.68f, 0.64f, 0.76f, 1), new(1.05f, 1.02f, 0.98f, 1), lit), Vector4.One);
        }
    }

    /// <summary>Fills a triangle that turns its front to the eye, which looks along -z with x to its left.</summary>
    void Fill(Vector3 a, Vector3 b, Vector3 c, Func<float, float, float, Vector4> color)
    {
        (a.X, b.X, c.X) = (-a.X, -b.X, -c.X);
        var area = (b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y);
        // Twice the signed area, negative for a front once x is mirrored. Leaving at 0 also keeps
        // flat triangles from dividing by zero below.
        if (area >= 0) return;
        var (low, high) = (Vector3.Min(a, Vector3.Min(b, c)) + new Vector3(size / 2f),
            Vector3.Max(a, Vector3.Max(b, c)) + new Vector3(size / 2f));
        for (var y = Math.Max(0, (int)low.Y); y <= Math.Min(size - 1, (int)high.Y); y++)
        for (var x = Math.Max(0, (int)low.X); x <= Math.Min(size - 1, (int)high.X); x++)
        {
            var p = new Vector2(x + 0.5f - size / 2f, y + 0.5f - size / 2f);
            // Shares of the corners a and b; c gets the rest. At p = a the numerator equals the
            // area, so u = 1 and v = 0.
            var u = ((b.X - p.X) * (c.Y - p.Y) - (c.X - p.X) * (b.Y - p.Y)) / area;
            var v = ((c.X - p.X) * (a.Y - p.Y) - (a.X - p.X) * (c.Y - p.Y)) / area;
            if (u < 0 || v < 0 || u + v > 1) continue;
            var depth = a.Z * u + b.Z * v + c.Z * (1 - u - v);
            // y goes up but rows go down, so y = 0 lands in the last row.
            var place = (size - 1 - y) * size + x;
            // At equal depth the earlier triangle stays. Colours replace each other without
            // blending, and are only worked out for a point that wins.
            if (depth <= depths[place]) continue;
            depths[place] = depth;
            colors[place] = color(u, v, 1 - u - v);
        }
    }

    Picture Finish(int pixels)
    {
        var picture = new Picture(pixels, pixels);
        for (var y = 0; y < pixels; y++)
        for (var x = 0; x < pixels; x++)
        {
            var sum = Vector4.Zero;
            for (var i = 0; i < Fineness * Fineness; i++)
            {
                // i runs through the block row by row: with a fineness of 3, i = 5 is row 1,
                // column 2.
                var color = colors[(y * Fineness + i / Fineness) * size + x * Fineness + i % Fineness];
                // Colours are weighted by alpha, so that uncovered fine pixels don't darken the
                // edges.
                sum += new Vector4(color.AsVector3() * color.W, color.W);
            }
            // With 3 of 9 fine pixels in opaque red, the colour is 3 / 3 = full red and the alpha
            // 3 / 9. Blocks without cover are skipped, which also avoids dividing by zero.
            if (sum.W > 0) picture.Pixels[y * pixels + x] = (Color32)new Color(sum.X / sum.W, sum.Y / sum.W, sum.Z / sum.W,
                sum.W / (Fineness * Fineness));
        }
        return picture;
    }
}
