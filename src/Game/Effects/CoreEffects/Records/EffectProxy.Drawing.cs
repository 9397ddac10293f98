using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Velmor.Game.Effects;

// How an item of an effect is placed and drawn, in the core's own layout.
unsafe partial class EffectProxy
{
    public static string FloatFormat0(float value) => value.ToString("0.0", CultureInfo.InvariantCulture);

    static string Listed(params float[] values) => $"({string.Join(',', values.Select(FloatFormat0))})";

    /// <summary>Fills a record from the core's memory, and answers the address behind it.</summary>
    static nint Parse<T>(out T record, nint address) where T : unmanaged
    {
        record = Unsafe.ReadUnaligned<T>((void*)address);
        return address + sizeof(T);
    }

    /// <summary>Three rows of four; the last column is the translation.</summary>
    public struct Mtx
    {
        public float m00, m01, m02, m03, m10, m11, m12, m13, m20, m21, m22, m23;

        public static Mtx identity => new() { m00 = 1, m11 = 1, m22 = 1 };

        public readonly bool HasInfinityMember => Has(float.IsInfinity);

        public readonly bool HasNaNMember => Has(float.IsNaN);

        public readonly bool IsValid => !HasInfinityMember && !HasNaNMember;

        /// <summary>The engine multiplies with rows of vectors, so the core's rows become its columns.</summary>
        public static implicit operator Matrix4x4(in Mtx m) =>
            new(m.m00, m.m10, m.m20, 0, m.m01, m.m11, m.m21, 0, m.m02, m.m12, m.m22, 0, m.m03, m.m13, m.m23, 1);

        public nint ParseFrom(nint address) => Parse(out this, address);

        public void ParseFrom(nint ptr, int offset) => ParseFrom(ptr + offset);

        public override readonly string ToString() =>
            $"{{{Listed(m00, m01, m02, m03)},{Listed(m10, m11, m12, m13)},{Listed(m20, m21, m22, m23)}}}";

        readonly bool Has(Func<float, bool> test)
        {
            foreach (var element in MemoryMarshal.Cast<Mtx, float>(new ReadOnlySpan<Mtx>(in this)))
                if (test(element)) return true;
            return false;
        }
    }

    public struct DrawEnv
    {
        /// <summary>As the blend mode: each sprite has its own.</summary>
        public const byte SeveralBlendModes = 255;

        public Mtx objview;
        public Vec2d uvOffset;
        public ByteColor matlcol, ambcol;
        public float zoff;
        public byte light_mode, fog_mode, blend_mode, cull_mode, ztest, rgbwrite, zwrite, tex_mode;

        public readonly bool IsShadowOnly => light_mode == 2;

        public void Init() =>
            this = new()
            {
                objview = Mtx.identity,
                matlcol = ByteColor.white,
                ambcol = ByteColor.white,
                blend_mode = SeveralBlendModes,
                ztest = 1,
            };

        public nint ParseFrom(nint ptr) => Parse(out this, ptr);
    }
}
