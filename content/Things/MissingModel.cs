using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using Velmor.Game.Actors;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Things;

/// <summary>A tied bundle of cloth that stands wherever the game asks for a model that isn't there.</summary>
static class MissingModel
{
    [Bundle("resources")]
    static void Make(BundleMaker bundle)
    {
        var figure = new Figure();
        figure.Bones.Add("root", null, default);
        figure.Add(Egg(new(0, 4, 0), new(3.4f, 4.6f, 3.4f)).With(Ball(new(0, 10, 0), 2.2f), 0.6f).Above(0), Palette.Plum);
        figure.Add(Ring(new(0, 8.2f, 0), 1.9f, 0.4f).Fine(0.45f), Palette.Linen);

        var top = bundle.World.AddTemplate(nameof(MissingModel));
        top.Add<Actor>();
        var root = top.AddChild($"{top.Name}_root");
        root.AddChild("root");
        var renderer = root.AddChild("obj").Add<MeshRenderer>();
        // Only the first baked mesh is used, so a shape in a second part wouldn't show.
        renderer.Mesh = figure.Bake()[0].Mesh;
        renderer.Materials = [new Material("qarn/Character/CharacterBaseShader_Phong") { Name = top.Name }];
        bundle.Add(top);
    }
}
