/*
 * Switches a cursor object on and off as a list row gains or loses the selection, and passes the
 * button's clicks to OnClick.
 */
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>A row of a <see cref="CursorList"/>.</summary>
public abstract class CursorRow : ScrollItemBase
{
    [Setting] Button button = null!;
    [Setting] SceneObject cursor = null!;

    public override void SetSelected() => cursor.Active = true;

    public override void SetUnselected() => cursor.Active = false;

    protected override void OnCreated()
    {
        base.OnCreated();
        button.Clicked.Add(OnClick);
    }
}
