using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Selects a control when its screen appears, so that keys and pad begin there.</summary>
public sealed class SetInitialFocus : Component
{
    [Setting] SceneObject? initialOption = null;

    protected override void OnStarted() => World.Get<UserInterface>().Events.Select(initialOption);
}
