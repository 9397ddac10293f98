using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>
/// The states of every model: 64 slots into which the game puts a model's clips, each with a speed of its own, so that one
/// slot can fade into another.
/// </summary>
static class SlotController
{
    public const string Name = "BaseController64Clip";

    [Bundle("resources")]
    static void Make(BundleMaker bundle)
    {
        var controller = new AnimatorController();
        var layer = new AnimatorLayer();
        for (var slot = 1; slot <= 64; slot++)
        {
            var speed = $"Speed{slot:D2}";
            controller.Parameters.Add(new() { Name = speed, Start = 1 });
            layer.States.Add(new() { Name = $"BaseClip{slot}", SpeedParameter = speed });
        }
        controller.Layers.Add(layer);
        bundle.Add(Name, controller);
    }
}
