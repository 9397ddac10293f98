using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.WorldMap;

/// <summary>One card of the dialog before a dungeon.</summary>
public abstract class WorldMapDialogOption : UiComponent
{
    Action? clicked;

    public bool CanDecide { get; set; }

    /// <summary>What the dialog answers when this is chosen.</summary>
    public int OptionValue { get; private set; }

    public abstract bool IsDungeon { get; }

    [Setting] public Button button { get; private set; } = null!;

    [Setting] protected Image iconImage { get; private set; } = null!;

    [Setting] protected Sprite[] iconSprites { get; private set; } = [];

    public Vector3 GetCursorPosition() => button.Transform.Position;

    public Vector2 GetSizeRect() => Rect.Size;

    protected void Offer(int optionValue, Action action)
    {
        OptionValue = optionValue;
        CanDecide = true;
        clicked = action;
    }

    protected override void OnCreated() => button.Clicked.Add(() => clicked?.Invoke());

    protected override void OnDisabled() => clicked = null;
}
