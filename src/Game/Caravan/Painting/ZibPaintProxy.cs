using Velmor.Boundary.Core;

namespace Velmor.Game.Caravan;

/// <summary>The core's calls while the mascot is painted.</summary>
public static unsafe class ZibPaintProxy
{
    const int Updates = 0, Opens = 1, Closes = 2;

    public static long LoadZibPaintUIAsync(nint ptr) => ZibPaintLoader.Instance?.LoadZibPaintUI() ?? ZibPaintLoader.NoTask;

    public static void ControlZibPaint(nint ptr)
    {
        if (ZibPaintController.Instance is not { } screen) return;
        ref var param = ref *(ZibPaintParam*)ptr;
        switch (param.mode)
        {
            case Updates: screen.UpdatePaint(ref param); break;
            case Opens: screen.OpenUI((ZibPaintController.Command)param.command); break;
            case Closes: screen.CloseUI(); break;
        }
    }

    /// <summary>Without a screen the painting is over, so that the core doesn't wait for ever.</summary>
    public static int GetZibboPaintCloseState() =>
        (int)(ZibPaintController.Instance?.GetCloseState() ?? ZibPaintController.CloseState.CloseWithoutSave);

    public static int PickZibFur(nint ptr) =>
        (int)(ZibPaintController.Instance?.PickZibFur(ref *(ZibPaintPickParam*)ptr) ?? ZibPaintController.Pick.Nothing);
}
