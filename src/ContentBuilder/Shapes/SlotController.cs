using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>
/// The states of every model: 64 slots into which the game puts a model's clips, each with a speed of its own, so that one
/// slot can fade into another.
/// </summary>
static class SlotController
{
    public const string Name = BaseClipAnimation.kBaseClipControllerName;

    [Bundle("resources")]
    static void Make(BundleMaker bundle)
    {
        var controller = new AnimatorController();
        var layer = new AnimatorLayer();
        foreach (var slot in BaseClipAnimation.Slots)
        {
            var speed = BaseClipAnimation.SpeedOf(slot);
            controller.Parameters.Add(new() { Name = speed, Start = 1 });
            layer.States.Add(new() { Name = BaseClipAnimation.StateOf(slot), SpeedParameter = speed });
        }
        controller.Layers.Add(layer);
        bundle.Add(Name, controller);
    }
}
