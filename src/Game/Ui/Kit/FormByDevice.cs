using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Shows one of two objects: what keys and pad do, or what mouse and finger do.</summary>
public sealed class FormByDevice : Component
{
    [Setting] SceneObject steered = null!;
    [Setting] SceneObject pointed = null!;

    protected override void OnFrame()
    {
        var isPointed = World.Get<InputState>().LastDevice == InputDevice.Pointer;
        if (steered.Active == isPointed) steered.Active = !isPointed;
        if (pointed.Active != isPointed) pointed.Active = isPointed;
    }
}
