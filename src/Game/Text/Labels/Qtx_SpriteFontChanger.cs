using Velmor.Engine;

namespace Velmor.Game.Text;

/// <summary>Lets the label of its object show the international pictures beside its own, for as long as it exists.</summary>
public sealed class Qtx_SpriteFontChanger : Component
{
    [Setting] SpriteSet _int = null!;

    /// <summary>The set to whose fallbacks the pictures were added.</summary>
    SpriteSet? extended;

    public SpriteSet SpriteAsset => _int;

    protected override void OnStarted()
    {
        if (Get<Label>() is not { } label) return;
        label.Sprites ??= _int;
        if (label.Sprites == _int) return;
        // Labels share their sets. Each adds an entry of its own, so that the first to go takes nothing from the others.
        extended = label.Sprites;
        extended.Fallbacks.Add(_int);
        label.Rebuild();
    }

    protected override void OnDestroyed() => extended?.Fallbacks.Remove(_int);
}
