using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Answers for one tab of the pause menu whether the menu may close.</summary>
public class MenuCloseCheckerBase : Component
{
    protected bool isActive { get; set; } = true;

    public virtual bool IsCloseOk() => true;

    /// <summary>The player turns away from the tab. It may ask him something first.</summary>
    public virtual void Leave(Action next) => next();

    /// <summary>The menu's sub-menu has become active or inactive.</summary>
    public virtual void InitMenu(bool isActive) => this.isActive = isActive;
}
