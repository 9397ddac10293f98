namespace Velmor.Game.Foundation;

/// <summary>The component that covers the screen while scenes change.</summary>
interface ISceneCover
{
    /// <summary>Goes back to its usual place, if it was raised over all screens.</summary>
    void ResetSortingOrder();
}
