using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Takes one wide picture of all that is above a vessel, for its water to mirror.</summary>
public sealed class ManaReflectionProbe : Component
{
    const int Size = 64;

    /// <summary>It is switched off, and looks upwards.</summary>
    [Setting] public Camera camera = null!;

    public RenderTexture Texture { get; } = new(Size, Size) { Name = "ManaReflectionProbe" };

    public void RenderProbe()
    {
        camera.Background = Current.MainCamera?.Background ?? camera.Background;
        camera.Target = Texture;
        camera.DrawNow();
    }

    protected override void OnDestroyed() => Texture.Destroy();
}
