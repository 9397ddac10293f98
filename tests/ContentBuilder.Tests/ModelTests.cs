/*
 * Builds the party member c500 from program classes alone, loads the bundles into a world and
 * checks the nodes, materials, bones and clip that the game looks up by name. One temporary folder
 * serves as both source and output.
 */
using Velmor.Content.People;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Tests;

public sealed class ModelTests
{
    [Fact]
    public void A_member_of_the_party_has_the_nodes_that_the_game_asks_for()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            var (_, errors) = new ContentBuild(folder, folder, [typeof(Oska), typeof(FigureMaterials), typeof(SlotController)]).Run();
            Assert.Empty(errors);
            // Declared inside the try block, the world is disposed before the finally block
            // deletes the folder that its bundles come from.
            using var world = new World(new FrameTime());
            var bundles = world.Add(new Bundles(world, folder));
            // The model is the first child of the template's root, not the root itself.
            var root = world.Copy(bundles.Load("c500").Load<Template>("c500")!.Root).Children[0];

            Assert.Equal("c500_root", root.Name);
            Assert.NotNull(root.Get<Animator>()!.Controller);
            var body = root.Find("obj")!.Get<SkinnedMeshRenderer>()!;
            // Each submesh is drawn with the material at its own index, so the counts must agree.
            Assert.Equal(body.Mesh!.Submeshes.Length, body.Materials.Length);
            var bones = body.Bones.Select(b => b!.Owner.Name).ToList();
            foreach (var name in new[] { "root", "neck", "head", "chest1", "chest2", "chin", "r_item", "l_item" }) Assert.Contains(name,
                bones);
            Assert.NotNull(bundles.Load("c500_anim").Load<AnimationClip>("stand"));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
