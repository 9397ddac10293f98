using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Blanks the main camera and that of the interface, as often as asked, and gives back what they saw before.</summary>
public sealed class CameraMasks
{
    readonly Stack<int> main = [];
    readonly Stack<int> ui = [];

    /// <summary>The interface's camera, left here by the component that owns it.</summary>
    public Camera? UiCamera { get; set; }

    internal void Push()
    {
        Blank(Current.MainCamera, main);
        Blank(UiCamera.OrNull(), ui);
    }

    internal void Pop()
    {
        // A blanking that found no interface camera has nothing to give back to it.
        var both = main.Count == ui.Count;
        Restore(Current.MainCamera, main);
        if (both) Restore(UiCamera.OrNull(), ui);
    }

    static void Blank(Camera? camera, Stack<int> masks)
    {
        if (camera is null) return;
        masks.Push(camera.CullingMask);
        camera.CullingMask = 0;
    }

    static void Restore(Camera? camera, Stack<int> masks)
    {
        if (masks.TryPop(out var mask) && camera is not null) camera.CullingMask = mask;
    }
}
