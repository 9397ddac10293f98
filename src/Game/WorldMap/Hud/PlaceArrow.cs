using Velmor.Engine;

namespace Velmor.Game.WorldMap;

/// <summary>Sends the caravan to the place over which it stands, as a click on that place does.</summary>
public sealed class PlaceArrow : Component
{
    /// <summary>The number by which the core knows that the place is touched.</summary>
    [Setting] public int Touch { get; set; }

    protected override void OnCreated() => Get<Button>()!.Clicked.Add(() => WorldMapUIController.Instance?.TouchPlace(Touch));
}
