using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Title;

/// <summary>Sets its children on a circle around its middle. Hidden ones keep their places.</summary>
public sealed class HeartsRadialLayout : LayoutGroup
{
    static readonly Vector2 Middle = new(0.5f);

    float startAngle;

    /// <summary>The radius.</summary>
    [Setting] public float fDistance { get; set; }

    /// <summary>From the first child to the last it is as far as from this angle to <see cref="MaxAngle"/>.</summary>
    [Setting] public float MinAngle { get; set; }

    [Setting] public float MaxAngle { get; set; }

    /// <summary>Where the first child stands, in degrees from the right against the clock.</summary>
    [Setting] public float StartAngle { get => startAngle; set => Set(ref startAngle, value); }

    public override LayoutNeeds Measure(int axis) => default;

    protected override void Place(List<UiRect> children, int axis)
    {
        var all = Owner.Children;
        var step = all.Count > 1 ? (MaxAngle - MinAngle) / (all.Count - 1) : 0;
        for (var i = 0; i < all.Count; i++)
        {
            if (all[i].Get<UiRect>() is not { } child) continue;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(startAngle + i * step));
            child.Hang(Middle, new Vector2(cos, sin) * fDistance, child.SizeDelta);
        }
    }
}
