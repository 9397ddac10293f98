using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Menus;

/// <summary>The picture that follows the pointer during a drag.</summary>
public abstract class DragGhost<T> : SingletonSkrib<T> where T : DragGhost<T>
{
    [Setting] CanvasGroup canvasGroup = null!;
    [Setting] Image itemIcon = null!;

    protected int itemId { get; set; } = CommandArrangement.NoCommand;

    public int GetItemId() => itemId;

    public virtual void Hide() => canvasGroup.Alpha = 0;

    /// <param name="position">In pixels of the screen.</param>
    public void SetPosition(Vector2 position)
    {
        if (itemId < 0 || Owner.GetInParents<Canvas>() is not { } canvas || Owner.Parent?.Get<UiRect>() is not { } area) return;
        if (canvas.TryScreenToLocal(position, area, out var local)) Transform.LocalPosition = new(local, 0);
    }

    /// <summary>Stays unseen for a negative id.</summary>
    protected void ShowItem(int item, Sprite? icon)
    {
        itemId = item;
        itemIcon.Sprite = icon;
        canvasGroup.Alpha = item >= 0 ? 1 : 0;
    }
}
