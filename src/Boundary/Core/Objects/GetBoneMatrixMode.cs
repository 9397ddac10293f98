namespace Velmor.Boundary.Core;

/// <summary>How much <see cref="GetBoneMatrixParam"/> asks for.</summary>
public enum GetBoneMatrixMode
{
    None,
    WorldMatrix,
}
