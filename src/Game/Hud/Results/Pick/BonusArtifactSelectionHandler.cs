using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>Tells when the button beside it becomes the selected control.</summary>
public sealed class BonusArtifactSelectionHandler : Component, ISelect
{
    public Action<int>? action { get; set; }

    public int id { get; set; }

    public void OnSelect(EventData e) => action?.Invoke(id);
}
