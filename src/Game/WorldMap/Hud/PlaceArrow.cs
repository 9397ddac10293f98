using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Text;

namespace Velmor.Game.WorldMap;

/// <summary>
/// Stands over a place of the world map, also while the map moves, and sends the caravan there, as a click on the place does.
/// </summary>
public sealed class PlaceArrow : Component
{
    /// <summary>From the ground of the place to the arrow.</summary>
    static readonly Vector3 Above = new(0, 36, 0);

    /// <summary>A place that has left the picture is pointed at from its edge, above the button guide. In parts of the picture.</summary>
    static readonly Vector2 LowerLeft = new(0.04f, 0.18f), UpperRight = new(0.96f, 0.94f);

    [Setting] Image tip = null!;

    SceneObject? place;

    /// <summary>The number by which the core knows that the place is touched.</summary>
    [Setting]
    public int Touch
    {
        get;
        set
        {
            field = value;
            place = null;
        }
    }

    protected override void OnCreated() => Get<Button>()!.Clicked.Add(() => WorldMapUIController.Instance?.TouchPlace(Touch));

    protected override void OnLateFrame()
    {
        // It would lie over the words.
        tip.Enabled = MessageFactory.Instance?.StandsBelow != true;
        place = place.OrNull() ?? World.Find($"Town_{Touch}");
        if (place is null || Current.MainCamera is not { } camera) return;
        var seen = camera.WorldToViewport(place.Transform.Position + Above);
        var shown = Vector2.Clamp(new Vector2(seen.X, seen.Y), LowerLeft, UpperRight);
        Transform.Position = new Vector3(shown * World.Get<UserInterface>().ScreenSize, 0);
    }
}
