using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Answers for one tab of the pause menu. A tab without it has nothing to steer.</summary>
public class MenuCloseCheckerBase : Component
{
    /// <summary>The tab uses L and R itself, so the player enters and leaves it.</summary>
    [Setting] public bool HasPages { get; set; }

    protected bool isActive { get; set; } = true;

    /// <summary>L (-1) or R (1) still turns to another page of this tab.</summary>
    public virtual bool HasPageBeside(int way) => false;

    /// <summary>Whether the menu may close.</summary>
    public virtual bool IsCloseOk() => true;

    /// <summary>The player turns away from the tab. It may ask him something first.</summary>
    public virtual void Leave(Action next) => next();

    /// <summary>The menu's sub-menu has become active or inactive.</summary>
    public virtual void InitMenu(bool isActive) => this.isActive = isActive;
}
