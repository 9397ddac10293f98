using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Blanks the main camera and that of the interface, as often as asked, and gives back what they saw before.</summary>
public sealed class CameraMasks
{
    readonly Stack<(Camera? Main, int MainMask, Camera? Ui, int UiMask)> blanked = [];

    internal void Push()
    {
        var (main, ui) = (Current.MainCamera, Current.World.FindFirst<IInterfaceCamera>()?.myCamera);
        blanked.Push((main, main?.CullingMask ?? 0, ui, ui?.CullingMask ?? 0));
        Set(main, 0);
        Set(ui, 0);
    }

    internal void Pop()
    {
        if (!blanked.TryPop(out var before)) return;
        Set(before.Main, before.MainMask);
        Set(before.Ui, before.UiMask);
    }

    static void Set(Camera? camera, int mask)
    {
        if (camera.Exists()) camera.CullingMask = mask;
    }
}
