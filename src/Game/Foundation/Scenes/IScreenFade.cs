namespace Velmor.Game.Foundation;

// WAITS: FadeManager.BlackOutScreen (call it from the scene loader and delete this interface)
/// <summary>What changing scenes needs of the component that fades the screen.</summary>
public interface IScreenFade
{
    /// <summary>Fades to black over this many frames.</summary>
    void BlackOutScreen(int frames);

    /// <summary>Puts the fade back to its usual place among the canvases.</summary>
    void ResetSortingOrder();
}
