using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Blurs what is nearer or farther than the camera's focus.</summary>
public sealed class DepthOfField : Component
{
    // WAITS: DepthOfField.SetParam
    public void SetParam(int mode, int bias, float nearZ, float farZ, Vector3 focusPos, bool debug) { }
}
