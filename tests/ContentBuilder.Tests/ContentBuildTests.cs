/*
 * Builds small trees of content in a temporary folder and checks which outputs are made, which
 * stay and which mistakes are told. Write puts a source under "content", Run builds into "out",
 * and Build is Run for tests that allow no errors. Run hands this class itself to the builder, so
 * Paint and List below take part in its builds beside the written sources. The test framework
 * makes a new object for each test, so no test sees another's folder.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Text;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Tests;

public sealed class ContentBuildTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmor").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Only_what_changed_is_made_anew()
    {
        Write("ui/kit/Frame.template", "Frame\n    layer: 5");
        Write("ui/shop/Shop.template", "Shop\n    Border = ui/kit:Frame");
        Write("ui/town/Sign.template", "Sign");
        Write("files/develop/list.json", "{}");
        // Each folder under ui becomes one bundle. A bundle goes by its own name, but a method
        // that writes plain files goes by class and method, as in ContentBuildTests.List.
        Assert.Equal(["ContentBuildTests.List", "PlainFiles.Copy", "paint", "ui/kit", "ui/shop", "ui/town"], Build());
        Assert.Equal("{}", File.ReadAllText(Path.Combine(folder, "out/develop/list.json")));
        Assert.Empty(Build());

        // Nobody copies Other, so ui/shop stays as it is although it takes Frame from the same
        // bundle.
        Write("ui/kit/Other.template", "Other");
        Assert.Equal(["ui/kit"], Build());
        // Frame itself is copied into Shop, so now both bundles must follow.
        Write("ui/kit/Frame.template", "Frame\n    layer: 6");
        Assert.Equal(["ui/kit", "ui/shop"], Build());
        // The world is closed at the end of this block, before the next build has to delete a file
        // in the folder that it reads.
        using (var world = new World(new FrameTime()))
        {
            var bundles = world.Add(new Bundles(world, Path.Combine(folder, "out")));
            // Layer 6 in the child Border proves that ui/shop holds the new Frame and not the one
            // with layer 5.
            Assert.Equal(6, bundles.Load("ui/shop").Load<Template>("Shop")!.Root.Children[0].Layer);
            var manifest = bundles.Load("Desktop").Load<BundleManifest>("AssetBundleManifest")!;
            Assert.Equal(["paint", "ui/kit", "ui/shop", "ui/town"], manifest.Bundles);
        }

        File.Delete(Path.Combine(folder, "content/ui/town/Sign.template"));
        // With its last source gone, ui/town isn't made anew, so the list is empty, yet its old
        // output has to go.
        Assert.Empty(Build());
        Assert.False(File.Exists(Path.Combine(folder, "out/Desktop/ui/town")));
    }

    [Fact]
    public void A_template_depends_on_the_texts_that_it_names_and_on_no_others()
    {
        // Gives the text in every language, because a table that lacks one is refused.
        static string Text(string id) => $"{id}\n{string.Concat(TextTable.Languages.Select(l => $"    {l}: a\n"))}";
        Write("texts/menu/answers.txt", Text("Yes"));
        Write("ui/ask/Ask.template", "Ask\n    + Label\n    text: MenuText.Yes");
        Assert.Contains("ui/ask", Build());

        // This second file also belongs to MenuText, but Ask names only Yes, so a new No must not
        // touch it.
        Write("texts/menu.txt", Text("No"));
        Assert.Empty(Build());
        Write("texts/menu/answers.txt", "");
        Assert.Equal(["ui/ask/Ask.template:3: there is no text MenuText.Yes"], Run().Errors);
    }

    /// <summary>
    /// Each case is compared with the states Shut and Open and a width of 1. Another state or
    /// another default must change the shape, while a second compilation of the same thing must
    /// not.
    /// </summary>
    [Theory]
    [InlineData("Shut Ajar Open", 1, false)]
    [InlineData("Shut Open", 2, false)]
    [InlineData("Shut Open", 1, true)]
    public void A_component_counts_as_changed_with_its_enumerations_and_defaults(string members, int width, bool isSame) =>
        Assert.Equal(isSame, TypeShapes.Of(Door("Shut Open", 1)) == TypeShapes.Of(Door(members, width)));

    [Fact]
    public void Programs_may_have_the_same_name()
    {
        // Both classes are called Well and both methods Dig, so only the outer classes tell the
        // two programs apart.
        Type[] classes = [typeof(North.Well), typeof(South.Well)];
        var (made, errors) = new ContentBuild(Path.Combine(folder, "content"), Path.Combine(folder, "out"), classes).Run();
        Assert.Empty(errors);
        Assert.Equal(["north", "south"], made.Order());
    }

    [Fact]
    public void Bundles_that_need_each_other_are_a_mistake_and_not_a_standstill()
    {
        // Neither bundle can be finished first: A copies B, and B copies A. The build has to
        // notice this and return, rather than let each wait for the other.
        Write("a/A.template", "A\n    Child = b:B");
        Write("b/B.template", "B\n    Child = a:A");
        Assert.Contains("need each other", Run().Errors.First());
    }

    [Fact]
    public void A_text_table_becomes_records_in_each_language()
    {
        var table = TextTable.Parse("texts/menu.txt", """
            7
                jp: はい
                us: Yes,\n"{0}"
                fr: « Aujourd'hui » ?
                gr: Ja
                it: Sì
                sp: Sí
            """);
        // The record begins with the id 7 and the length 2, each in two bytes with the low one
        // first. The length counts characters, not the 4 bytes that follow.
        Assert.Equal([7, 0, 2, 0, .. Encoding.Unicode.GetBytes("はい")], TextBundles.Write(table, "jp"));
        // The source has a backslash and an n, since a raw string leaves them alone; the table
        // turns them into a line break.
        Assert.Equal("Yes,\n\"{0}\"", table.Get(7, "us"));
        // French gets no-break spaces inside its quotation marks and before the question mark, and
        // a curly apostrophe, though the source has plain ones.
        Assert.Equal("«\u00A0Aujourd’hui\u00A0»\u00A0?", table.Get(7, "fr"));
    }

    /// <summary>
    /// A missing language is told at the line of the id, a wrong one at its own line. The messages
    /// may go on after the part given here.
    /// </summary>
    [Theory]
    [InlineData("7\n    jp: a\n    us: b\n    fr: c\n    gr: d\n    sp: e", "texts/menu.txt:1: 7 lacks \"it:\"")]
    [InlineData("7\n    uk: a", "texts/menu.txt:2: \"uk: a\" should begin with jp, us, fr, gr, it, sp")]
    [InlineData("Nothing\n    jp: a", "texts/menu.txt:1: MenuText has no Nothing")]
    public void Mistakes_in_text_tables_are_told_with_file_and_line(string source, string message) =>
        Assert.StartsWith(message, Assert.Throws<SourceError>(() => TextTable.Parse("texts/menu.txt", source)).Message);

    [Bundle("paint")]
    static void Paint(BundleMaker bundle) => bundle.Add("red", new Picture(1, 1, [new(255, 0, 0)]));

    /// <summary>
    /// An empty file is enough, as the tests look only for the method's name among what was made.
    /// </summary>
    [Files]
    static void List(FileMaker files) => files.Write("list.txt", []);

    /// <summary>A record as two compilations of the game might have it: a list of states, and a width with a default.</summary>
    static Type Door(string members, int width)
    {
        // Each call makes a new assembly, so two doors with the same members are still different
        // types to the runtime, and only a comparison by content can find them equal.
        var module = AssemblyBuilder.DefineDynamicAssembly(new("Doors"), AssemblyBuilderAccess.RunAndCollect).DefineDynamicModule("Doors");
        var state = module.DefineEnum("DoorState", TypeAttributes.Public, typeof(int));
        // The position is the value: in "Shut Ajar Open" the state Open is 2, in "Shut Open" it is
        // 1.
        foreach (var (number, name) in members.Split(' ').Index()) state.DefineLiteral(name, number);
        var door = module.DefineType("Door", TypeAttributes.Public);
        var setting = new CustomAttributeBuilder(typeof(SettingAttribute).GetConstructor([])!, []);
        // The field is an array of the enumeration, so a change of its members is found only by
        // looking through the array to its element type.
        door.DefineField("states", state.CreateType().MakeArrayType(), FieldAttributes.Public).SetCustomAttribute(setting);
        var field = door.DefineField("width", typeof(int), FieldAttributes.Public);
        field.SetCustomAttribute(setting);
        // The constructor does no more than "this.width = width". The default thus stands in code
        // and not in the field's declaration, where a look at names and types would miss it.
        var code = door.DefineConstructor(MethodAttributes.Public, CallingConventions.Standard, []).GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Ldc_I4, width);
        code.Emit(OpCodes.Stfld, field);
        code.Emit(OpCodes.Ret);
        return door.CreateType();
    }

    IEnumerable<string> Build()
    {
        var (made, errors) = Run();
        Assert.Empty(errors);
        // Ordinal order puts capitals before small letters in every culture, which the expected
        // lists rely on.
        return made.Order(StringComparer.Ordinal);
    }

    (IReadOnlyCollection<string> Made, IReadOnlyCollection<string> Errors) Run() =>
        new ContentBuild(Path.Combine(folder, "content"), Path.Combine(folder, "out"), [typeof(PlainFiles), typeof(ContentBuildTests)])
            .Run();

    /// <summary>
    /// Writing to the same path again replaces the text, which is how the tests change a source
    /// between two builds.
    /// </summary>
    void Write(string file, string text)
    {
        var path = Path.Combine(folder, "content", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    static class North
    {
        internal static class Well
        {
            [Bundle("north")]
            static void Dig(BundleMaker bundle) => bundle.Add("water", new DataFile([]));
        }
    }

    static class South
    {
        internal static class Well
        {
            [Bundle("south")]
            static void Dig(BundleMaker bundle) => bundle.Add("water", new DataFile([]));
        }
    }
}
