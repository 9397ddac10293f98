namespace Velmor.Game.Title;

/// <summary>The title screen.</summary>
public sealed class TitleController
{
    // WAITS: TitleController.onAwake
    public static event Action onAwake
    {
        add { }
        remove { }
    }
}
