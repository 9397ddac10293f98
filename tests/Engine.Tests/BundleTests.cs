/*
 * Packs assets into bundle files in a temporary folder, loads them again through Bundles and
 * checks what comes back. The tests cover references within and across bundles, how long loaded
 * assets live, and files that are damaged. Pack writes each file to the path where Bundles looks
 * for it, so Load needs only the bundle's name. Errors logged by the world are gathered in a list,
 * because a failed asynchronous load is told there and not thrown.
 */
using System.Numerics;

namespace Velmor.Engine.Tests;

public sealed class BundleTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmor").FullName;
    /// <summary>
    /// Makes a frame wait for background loading, so that one StepFrame is enough to finish a
    /// request.
    /// </summary>
    readonly World world = new(new FrameTime(), framesWaitForWork: true);
    readonly List<string> errors = [];
    readonly Bundles bundles;

    public BundleTests()
    {
        bundles = world.Add(new Bundles(world, folder));
        world.Log.Written += (level, text) => { if (level == LogLevel.Error) errors.Add(text); };
    }

    public void Dispose()
    {
        // The world with its bundles ends first; on some systems a file still open would keep the
        // folder from being deleted.
        world.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Assets_come_back_with_what_they_refer_to_across_bundles()
    {
        var paint = new Picture(1, 2, [new(1, 2, 3), new(4, 5, 6, 7)]) { Filter = TextureFilter.Point };
        Pack("paint", ("paint", paint));
        var cloth = new Material("Cloth");
        cloth.SetColor(ShaderProperty.Id("_Color"), new Color(1, 0.5f, 0));
        // Takes the picture from the loaded bundle and not from the variable, so that the new
        // bundle refers to the other one.
        cloth.SetTexture(ShaderProperty.Id("_MainTex"), bundles.Load("paint").Load<Picture>("paint"));
        bundles.Unload(bundles.Find("paint")!);

        var figure = world.AddTemplate("c100");
        figure.Transform.LocalPosition = new(1, 2, 3);
        var hand = figure.AddChild("hand");
        hand.Active = false;
        var look = figure.Add<Look>();
        look.Hand = hand.Transform;
        look.Parts = [new Part { Materials = [cloth], Kind = DayOfWeek.Friday, Width = 2.5f }];
        look.Spare = new Template(world.AddTemplate("spare"));
        // Points back at the parent's component, which makes a circle of references.
        hand.Add<Look>().Other = look;
        Pack("people/c100", ("c100", new Template(figure)));

        var request = bundles.Load("people/c100").LoadAsync("c100", typeof(Template));
        Assert.False(request.IsDone);
        world.StepFrame(draw: false);
        Assert.Empty(errors);
        Assert.Equal("c100", request.Main!.Name);
        var copy = world.Copy(((Template)request.Main).Root);
        var read = copy.Get<Look>()!;
        Assert.Equal(new Vector3(1, 2, 3), copy.Transform.Position);
        // References inside a template must lead to the copy's own objects.
        Assert.Same(copy.Children[0].Transform, read.Hand);
        Assert.False(copy.Children[0].Active);
        Assert.Same(read, copy.Children[0].Get<Look>()!.Other);
        Assert.Equal("spare", read.Spare!.Root.Name);
        Assert.Equal((DayOfWeek.Friday, 2.5f), (read.Parts[0].Kind, read.Parts[0].Width));
        var material = read.Parts[0].Materials[0];
        Assert.Equal(new Color(1, 0.5f, 0), material.GetColor(ShaderProperty.Id("_Color")));
        var picture = (Picture)material.GetTexture(ShaderProperty.Id("_MainTex"))!;
        Assert.Equal(paint.Pixels, picture.Pixels);
        Assert.Equal(TextureFilter.Point, picture.Filter);
        // The bundle "paint" was needed for the picture, but only the one asked for by name is
        // listed.
        Assert.Equal(["people/c100"], bundles.Loaded.Select(b => b.Name));
    }

    [Fact]
    public void Pixels_that_only_the_device_needed_are_read_again_for_who_asks()
    {
        foreach (var name in new[] { "open", "closed" }) Pack(name, ("paint", new Picture(1, 2, [new(1, 2, 3), new(4, 5, 6, 7)])));
        var drawing = DrawingSystem.Of(world);
        var pictures = new[] { "open", "closed" }.Select(name => bundles.Load(name).Load<Picture>("paint")!).ToList();
        world.StepFrame(draw: false);
        // The pixels must be readable afterwards even for the picture whose bundle was unloaded.
        bundles.Unload(bundles.Find("closed")!);
        Assert.All(pictures, picture => Assert.Equal([new Color32(1, 2, 3), new(4, 5, 6, 7)], picture.Pixels));
        // Pixels changed by hand have to survive Prepare; reading them from the file again would
        // lose the change.
        pictures[0].Pixels[0] = default;
        drawing.Prepare(pictures[0]);
        Assert.Equal(default, pictures[0].Pixels[0]);
    }

    [Fact]
    public void Unloading_ends_templates_and_leaves_what_a_scene_still_shows()
    {
        var figure = world.AddTemplate("box");
        figure.Add<Look>().Parts = [new Part { Materials = [new Material("Wood")] }];
        Pack("box", ("box", new Template(figure)));
        var template = bundles.Load("box").Load<Template>("box")!;
        var copy = world.Copy(template.Root);
        bundles.Unload(bundles.Find("box")!);
        // The variable still holds the object, but an ended asset compares equal to null.
        Assert.True(template == null);
        // The copy in the scene still uses the material, so unloading the bundle spares it.
        Assert.Equal("Wood", copy.Get<Look>()!.Parts[0].Materials[0].Shader);
        Assert.False(copy.Get<Look>()!.Parts[0].Materials[0].IsDestroyed);
        Assert.NotSame(template, bundles.Load("box").Load<Template>("box"));
    }

    [Fact]
    public void A_rectangle_that_stands_on_its_anchor_stays_there()
    {
        var sheet = world.AddTemplate("sheet");
        sheet.Add<UiRect>();
        sheet.AddChild("corner").Add<UiRect>().Hang(anchor: default, position: default, new(10));
        Pack("sheet", ("sheet", new Template(sheet)));
        var corner = world.Copy(bundles.Load("sheet").Load<Template>("sheet")!.Root).Children[0];
        Assert.Equal(default, corner.Get<UiRect>()!.AnchoredPosition);
    }

    [Fact]
    public void A_bundle_that_others_refer_to_goes_with_the_last_of_them()
    {
        Pack("spare", ("spare", new Template(world.AddTemplate("spare"))));
        foreach (var name in new[] { "a", "b" })
        {
            var figure = world.AddTemplate(name);
            figure.Add<Look>().Spare = bundles.Load("spare").Load<Template>("spare");
            Pack(name, (name, new Template(figure)));
        }
        // From here on the spare comes in only through the bundles that refer to it.
        bundles.Unload(bundles.Find("spare")!);
        Template SpareOf(string name) => world.Copy(bundles.Load(name).Load<Template>(name)!.Root).Get<Look>()!.Spare!;
        var spare = SpareOf("a");
        Assert.Same(spare, SpareOf("b"));
        bundles.Unload(bundles.Find("a")!);
        // Loading and unloading the bundle by name does not end it while "b" still refers to it.
        bundles.Unload(bundles.Load("spare"));
        Assert.False(spare.IsDestroyed);
        bundles.Unload(bundles.Find("b")!);
        Assert.True(spare.IsDestroyed);
    }

    [Theory]
    [InlineData(-12)] // The length in the file,
    [InlineData(-8)] // and unpacked.
    public void Wild_sizes_in_an_index_with_a_right_checksum_are_refused_without_taking_the_memory(int fromIndexEnd)
    {
        const int header = 16;
        Pack("stone", ("stone", new DataFile(new byte[200])));
        var bytes = File.ReadAllBytes(bundles.PathOf("stone"));
        // The file begins with 16 bytes of header, with the index length at byte 8 and the
        // checksum at byte 12; the index follows.
        var index = bytes.AsSpan(header, BitConverter.ToInt32(bytes, 8));
        // Starting at -12 this overwrites both lengths, starting at -8 only the unpacked one. The
        // last four bytes of the index stay as they are.
        for (var at = fromIndexEnd; at < -4; at += 4) BitConverter.TryWriteBytes(index[^-at..], 1_500_000_000);
        // Computes the CRC-32C of the changed index. Without it the wrong checksum would be
        // refused before the sizes are looked at.
        BitConverter.TryWriteBytes(bytes.AsSpan(12), ~index.ToArray().Aggregate(uint.MaxValue, BitOperations.Crc32C));
        File.WriteAllBytes(bundles.PathOf("stone"), bytes);
        var bundle = bundles.Load("stone");

        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws<DamagedContentException>(() => bundle.Load<DataFile>("stone"));
        // Allows 16 MiB, far below the 1.5 GB that the index claims.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 16 << 20);
    }

    [Theory]
    [InlineData("cut short", "file")]
    [InlineData("cut in the data", "asset")]
    [InlineData("other kind of file", "file")]
    [InlineData("changed index", "file")]
    [InlineData("changed data", "asset")]
    [InlineData("missing", "file")]
    public void Damage_is_an_error_that_names_the_file(string damage, string where)
    {
        Pack("stone", ("stone", new DataFile([.. Enumerable.Range(0, 200).Select(i => (byte)i)])));
        var path = bundles.PathOf("stone");
        var bytes = File.ReadAllBytes(path);
        switch (damage)
        {
            // Ten bytes are less than the header.
            case "cut short": bytes = bytes[..10]; break;
            // Header and index stay whole, so the bundle opens and the loss shows only when the
            // asset is read.
            case "cut in the data": bytes = bytes[..^50]; break;
            case "other kind of file": bytes = "A letter, not a bundle."u8.ToArray(); break;
            // Byte 20 lies in the index behind the 16-byte header, while the last byte of the file
            // belongs to the data.
            case "changed index": bytes[20] ^= 1; break;
            case "changed data": bytes[^1] ^= 1; break;
        }
        File.WriteAllBytes(path, bytes);
        if (damage == "missing") File.Delete(path);

        if (where == "file")
        {
            // Accepts subclasses of IOException too, since a missing file and a damaged one need
            // not throw the same type.
            var error = Assert.ThrowsAny<IOException>(() => bundles.Load("stone"));
            Assert.Contains(path, error.Message);
            return;
        }
        var request = bundles.Load("stone").LoadAsync("stone", null);
        world.StepFrame(draw: false);
        // A failed request still ends: it is done, has no asset, and leaves one error naming both
        // the file and the asset.
        Assert.True(request.IsDone);
        Assert.Null(request.Main);
        Assert.Contains(path, errors.Single());
        Assert.Contains("stone (Velmor.Engine.DataFile)", errors.Single());
    }

    void Pack(string bundle, params (string Name, Asset Asset)[] assets)
    {
        var packer = new BundlePacker(bundle);
        foreach (var (name, asset) in assets) packer.Add(name, asset);
        packer.Write(bundles.PathOf(bundle));
    }

    /// <summary>
    /// Has a setting for each kind of reference the tests follow: an object's transform, another
    /// component, a list of plain objects and an asset.
    /// </summary>
    sealed class Look : Component
    {
        [Setting] public Transform? Hand;
        [Setting] public Look? Other;
        [Setting] public List<Part> Parts = [];
        [Setting] public Template? Spare;
    }

    /// <summary>
    /// Neither component nor asset, so it is stored as part of the Look that holds it.
    /// </summary>
    sealed class Part
    {
        [Setting] public Material[] Materials = [];
        [Setting] public DayOfWeek Kind;
        [Setting] public float Width;
    }
}
