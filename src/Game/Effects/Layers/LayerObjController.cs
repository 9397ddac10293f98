using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>One picture of a layer. It goes when the core no longer draws it, or when it has faded before the next layer.</summary>
public sealed class LayerObjController : Component, IDrawn
{
    /// <summary>The core has asked for the picture since it was last shown.</summary>
    public bool Drawable { get; set; } = true;

    public int LayerNo { get; set; }

    public int LayerX { get; set; }

    public int LayerY { get; set; }

    public int FindID { get; set; }

    public Image LayerImage => field ??= Get<Image>()!;

    public void OnDrawn() => Drawable = false;

    protected override void OnLateFrame()
    {
        if (LayerFactory.Instance is { } factory && factory.ShouldLayerFade(LayerNo))
        {
            if (LayerImage.Color.A > 0) LayerImage.Color = Color.White.WithAlpha(factory.GetLayerAlpha(LayerNo) / byte.MaxValue);
            else Owner.Destroy();
        }
        if (!Drawable && !LayerFactory.IsNightLayer(LayerNo)) Owner.Destroy();
    }

    protected override void OnDestroyed() => LayerFactory.Instance?.Remove(LayerNo, this);
}
