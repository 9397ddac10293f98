namespace Velmor.Game.Effects;

/// <summary>The point light that casts hard shadows in a few scenes of the story.</summary>
public sealed class TextureShadowManager
{
    // WAITS: TextureShadowManager.Instance
    public static TextureShadowManager? Instance => null;

    // WAITS: TextureShadowManager.SetParam
    public void SetParam(float x, float y, float z, float radius, float intensity) { }

    // WAITS: TextureShadowManager.SetSize
    public void SetSize(int size, float distance) { }

    // WAITS: TextureShadowManager.Activate
    public void Activate() { }
}
