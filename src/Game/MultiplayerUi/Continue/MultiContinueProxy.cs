using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

/// <summary>The core's calls to the dialog after a stage in a room.</summary>
public static class MultiContinueProxy
{
    public static void OpenMultiContinueUI() => MenuInitializer.Instance?.multiContinueDialog?.Show();

    public static int IsMultiContinueOpen() => MenuInitializer.Instance?.multiContinueDialog is { IsOpen: true } ? 1 : 0;
}
