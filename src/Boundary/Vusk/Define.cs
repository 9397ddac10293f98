namespace Velmor.Boundary.Vusk;

/// <summary>The values that stand for nothing.</summary>
public static class Define
{
    public const ulong VUSK_INVALID_HANDLE = 0;
    public const ulong VUSK_INVALID_EXTERNAL_ID = ulong.MaxValue;
}
