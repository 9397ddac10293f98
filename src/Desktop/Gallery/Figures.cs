using System.Numerics;
using Velmor.Engine;

namespace Velmor.Desktop.Gallery;

/// <summary>Puts people and creatures from the content packages on a stage.</summary>
static class Figures
{
    /// <param name="heading">Degrees by which the figure turns away from the viewer.</param>
    public static SceneObject AddFigure(this SceneObject stage, string model, float x, float heading)
    {
        var figure = stage.AddChild(model);
        figure.AddShape(model);
        figure.Transform.LocalPosition = new Vector3(x, 0, 0);
        figure.Transform.LocalEulerAngles = new Vector3(0, 180 + heading, 0);
        return figure;
    }

    /// <summary>Gives an object the meshes and bones of a model, without the actor that would wait for the core.</summary>
    public static void AddShape(this SceneObject figure, string model) =>
        figure.World.Copy(figure.World.Get<Bundles>().Load(model).Load<Template>(model)!.Root.Children[0], figure);

    /// <summary>Lets a figure move; each tribe shares the motions of its first.</summary>
    public static void Animate(this SceneObject figure, string motion)
    {
        var (bundles, model) = (figure.World.Get<Bundles>(), figure.Name[..4]);
        var clips = bundles.Load(bundles.Exists($"{model}_anim") ? $"{model}_anim" : $"{model[..2]}00_anim");
        var player = figure.Children[0].Add<ClipPlayer>();
        player.Clip = clips.Load<AnimationClip>(motion);
        player.Play();
    }
}
