/*
 * Gives the core's vectors and colours a form that can be copied straight from its memory and
 * handed to the engine through implicit conversions. Parse reads raw bytes, so the order and size
 * of the fields are the format itself: moving or adding one would shift what is read.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

// The core's vectors and colours, in its own layout.
partial class EffectProxy
{
    public record struct Vec2d(float x, float y)
    {
        public static Vec2d zero => default;

        public static implicit operator Vector2(Vec2d v) => new(v.x, v.y);

        /// <summary>
        /// Overwrites both numbers and answers the address 8 bytes on, where the next record can be
        /// read.
        /// </summary>
        public nint ParseFrom(nint address) => Parse(out this, address);

        public override readonly string ToString() => Listed(x, y);
    }

    public record struct ByteColor(byte r, byte g, byte b, byte a)
    {
        /// <summary>What lies beyond 0 to 1 wraps round.</summary>
        public ByteColor(Color color) : this(Low(color.R), Low(color.G), Low(color.B), Low(color.A))
        {
        }

        public static ByteColor white => new(255, 255, 255, 255);

        /// <summary>
        /// Goes by Color32, whose own conversion then yields the engine's Color.
        /// </summary>
        public static implicit operator Color(ByteColor c) => new Color32(c.r, c.g, c.b, c.a);

        public void Set(byte red, byte green, byte blue, byte alpha) => this = new(red, green, blue, alpha);

        public nint ParseFrom(nint address) => Parse(out this, address);

        /// <summary>
        /// Colours with the same bytes in another order share a hash, but the record's equality
        /// still tells them apart.
        /// </summary>
        public override readonly int GetHashCode() => r ^ g ^ b ^ a;

        public override readonly string ToString() => $"RGBA({r},{g},{b},{a})";

        /// <summary>
        /// Fractions are cut off and only the low eight bits stay: 0.5 gives 127, 1 gives 255, and
        /// 1.5 gives 382, which becomes 126.
        /// </summary>
        static byte Low(float channel) => (byte)(int)(channel * 255);
    }

    public record struct progCVECTOR(byte r, byte g, byte b, byte a)
    {
        public static implicit operator ByteColor(progCVECTOR c) => new(c.r, c.g, c.b, c.a);

        public static implicit operator Color32(progCVECTOR c) => new(c.r, c.g, c.b, c.a);

        public override readonly string ToString() => $"({r},{g},{b},{a})";
    }

    public record struct progFVECTOR3(float x, float y, float z)
    {
        public progFVECTOR3(Vector3 v) : this(v.X, v.Y, v.Z)
        {
        }

        public static implicit operator progFVECTOR3(Vector3 v) => new(v);

        public static implicit operator Vector3(progFVECTOR3 v) => new(v.x, v.y, v.z);

        public override readonly string ToString() => Listed(x, y, z);
    }

    public record struct progFVECTOR4(float x, float y, float z, float w)
    {
        /// <summary>
        /// The colour names are further names for x to w and store nothing themselves, so the
        /// record stays four floats long.
        /// </summary>
        public float r { readonly get => x; set => x = value; }

        public float g { readonly get => y; set => y = value; }

        public float b { readonly get => z; set => z = value; }

        public float a { readonly get => w; set => w = value; }

        public static implicit operator Vector4(progFVECTOR4 v) => new(v.x, v.y, v.z, v.w);

        public override readonly string ToString() => Listed(x, y, z, w);
    }

    public record struct progIVECTOR3(int x, int y, int z)
    {
        /// <summary>
        /// Whole numbers beyond 16,777,216 may be rounded, as a float cannot hold each of them.
        /// </summary>
        public static implicit operator Vector3(progIVECTOR3 v) => new(v.x, v.y, v.z);

        public override readonly string ToString() => $"({x},{y},{z})";
    }
}
