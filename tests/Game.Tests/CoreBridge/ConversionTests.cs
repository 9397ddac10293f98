using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Tests.CoreBridge;

public unsafe class ConversionTests
{
    [Fact]
    public void Positions_of_the_core_are_mirrored()
    {
        Span<Vector3> core = [new(1, 2, 3), new(-4, 5, 6)];
        fixed (Vector3* ptr = core)
        {
            Assert.Equal([new(-1, 2, 3), new(4, 5, 6)], NativeUtility.GetPosition((nint)ptr, 2));
            Assert.Empty(NativeUtility.GetPosition((nint)ptr, -1));
        }
    }

    [Theory]
    [InlineData(20, -130, 75)]
    [InlineData(90, 0, 40)]
    [InlineData(-90, 0, -40)]
    public void A_matrix_gives_its_angles_back(float x, float y, float z)
    {
        var turn = Matrix4x4.CreateRotationY(float.DegreesToRadians(y)) * Matrix4x4.CreateRotationX(float.DegreesToRadians(x))
            * Matrix4x4.CreateRotationZ(float.DegreesToRadians(z));
        Assert.InRange(Vector3.Distance(new(x, y, z), MathProxy.EulerAnglesFromMatrix(Matrix4x4.Transpose(turn))), 0, 0.01f);
    }

    [Fact]
    public void Too_short_a_vector_has_no_direction()
    {
        var v = new Vector3(0, 3, 4);
        Assert.Equal(5, v.SafeNormalize());
        Assert.Equal(new(0, 0.6f, 0.8f), v);
        v = new(0, 0, 1e-5f);
        Assert.Equal(0, v.SafeNormalize());
        Assert.Equal(Vector3.Zero, v);
    }

    [Fact]
    public void Records_for_the_core_are_aligned()
    {
        nint block = HeapAllocHelper.AllocHGlobal(100, 64, out nint aligned, out int allocated);
        Assert.Equal(163, allocated);
        Assert.Equal(0, aligned % 64);
        Assert.InRange(aligned - block, 0, 63);
        Marshal.FreeHGlobal(block);
    }

    [Theory]
    [InlineData(1, "village")]
    [InlineData(12, "")]
    [InlineData(50, "temple")]
    [InlineData(13, null)]
    [InlineData(999, null)]
    public void Stage_names_come_by_number(int stage, string? name)
    {
        if (name == null)
            Assert.Equal(
                "invalid stageId", Assert.Throws<ArgumentOutOfRangeException>(() => QuendPluginIF.Orvel_GetStageName(stage)).ParamName);
        else
            Assert.Equal(name, QuendPluginIF.Orvel_GetStageName(stage));
    }
}
