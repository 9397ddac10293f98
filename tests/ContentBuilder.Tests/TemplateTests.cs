/*
 * Parses templates, a clip and a material from short texts and checks the objects, values and
 * mistakes that come out. The test class is itself the source that the parsers ask for assets,
 * colours, styles and texts, so a test puts what it refers to into assets before it parses. Parse
 * reads a text as box.template into the world and expects a single root object. Panel, Lamp and
 * Row at the end are there to be filled, with fields of many kinds.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.ContentBuilder.Tests;

public sealed class TemplateTests : ITemplateSources, IDisposable
{
    readonly World world = new(new FrameTime());
    readonly Dictionary<string, Asset> assets = [];

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_template_says_objects_components_fields_and_references()
    {
        assets["kit:frame"] = new Material("Frame");
        var box = Parse("""
            # The box in the corner
            Box
                position: 1 2 3
                rotation: 0 90 0
                layer: 5
                tag: Cursor
                + Panel title: "Hello, \"you\"\nthere", color: #ff000080, days: Monday | Friday
                    body: Lid/Handle
                    looks: [kit:frame, none]
                    rows:
                        - width: 3, from: 1 2
                          target: Lid
                        - { width: 4 }
                    limit: 2.5
                    number: DayOfTest.Second
                Lid
                    active: false
                    + Panel partner: .., body: .
                    Handle
            """);
        var panel = box.Get<Panel>()!;
        var lid = box.Children[0];
        Assert.Equal((new Vector3(1, 2, 3), 5, "Cursor"), (box.Transform.LocalPosition, box.Layer, box.Tag));
        Assert.Equal("Hello, \"you\"\nthere", panel.title);
        // The last two digits are the opacity: hexadecimal 80 is 128.
        Assert.Equal(new Color32(255, 0, 0, 128), panel.color);
        Assert.Equal(Days.Monday | Days.Friday, panel.days);
        // The path names an object that is written further down, so references can be settled only
        // once the whole tree is read.
        Assert.Same(lid.Children[0], panel.body);
        Assert.Equal([(Material)assets["kit:frame"], null], panel.looks);
        // The two rows are written in the two forms a list allows, with dashes or with braces.
        // Fields left out keep their defaults, here zero and null.
        Assert.Equal([(3, new Vector2(1, 2), lid.Transform), (4, Vector2.Zero, null)], panel.rows.Select(r => (r.width, r.from, r.target)));
        Assert.Equal((2.5f, 2), (panel.limit, panel.number));
        Assert.False(lid.Active);
        // Lid names no layer and takes the 5 of its parent.
        Assert.Equal(5, lid.Layer);
        // ".." is the parent and "." the object itself. For a field whose type is a component, the
        // object's component is taken.
        Assert.Same(panel, lid.Get<Panel>()!.partner);
        Assert.Same(lid, lid.Get<Panel>()!.body);
    }

    [Fact]
    public void A_copied_template_can_be_changed_in_place()
    {
        assets[":Row"] = new Template(Parse("""
            Row
                + Panel title: plain, number: 3, body: Icon
                Icon
                    + Panel title: icon
            """));
        // "=" copies a template, and the lines below change the copy. "+ Panel" alters the Panel
        // that is already there, and a bare name means a child that exists, so an added child
        // needs "new".
        var list = Parse("""
            List
                First = :Row
                    position: 0 10 0
                    + Panel title: first
                    Icon
                        + Panel number: 7
                    new Extra
                Second = :Row
                + Panel partner: :Row
            """);
        var (first, second) = (list.Children[0], list.Children[1]);
        Assert.Equal(("First", "Second"), (first.Name, second.Name));
        // The title was replaced, but the number 3 still comes from Row.
        Assert.Equal(("first", 3), (first.Get<Panel>()!.title, first.Get<Panel>()!.number));
        Assert.Equal(("icon", 7), (first.Children[0].Get<Panel>()!.title, first.Children[0].Get<Panel>()!.number));
        // The copied reference leads to the Icon of the copy, not to that of the template.
        Assert.Same(first.Children[0], first.Get<Panel>()!.body);
        Assert.Equal(["Icon", "Extra"], first.Children.Select(c => c.Name));
        // Second is made from the same template and must show nothing of the changes to First.
        Assert.Equal("plain", second.Get<Panel>()!.title);
        // A template named as a value isn't copied: the field holds the component of the template
        // itself.
        Assert.Same(((Template)assets[":Row"]).Root.Get<Panel>(), list.Get<Panel>()!.partner);
    }

    [Fact]
    public void Children_are_repeated_and_listed()
    {
        var list = Parse("""
            List
                + Panel parts: [Last, Key*]
                Key * 3
                    + Panel number: {n}, title: key {n}
                Last
                    + Panel number: 9
            """);
        // "Key * 3" makes three objects, and {n} counts from 0 in the names and in the fields.
        Assert.Equal(["Key0", "Key1", "Key2", "Last"], list.Children.Select(c => c.Name));
        // The list follows the order in which it is written, so Last comes before the keys though
        // it is the last child.
        Assert.Equal([(9, ""), (0, "key 0"), (1, "key 1"), (2, "key 2")], list.Get<Panel>()!.parts.Select(p => (p.number, p.title)));
    }

    [Fact]
    public void Colours_styles_and_texts_have_names()
    {
        var sign = Parse("Sign\n    text: MenuText.No\n    Words\n        + Label style: Loud, Color: Ink 50%");
        var label = sign.Children[0].Get<Label>()!;
        // The style gives size 70 and the colour Brick, but the field written on the label itself
        // wins over the style's colour. Half of 255 is cut down to 127.
        Assert.Equal((70, Content.Palette.Ink with { A = 127 }), (label.FontSize, (Color32)label.Color));
        // The text is written at Sign, which has no label, and reaches the label in the child
        // Words.
        var changer = label.Get<GameTextChanger>()!;
        Assert.Equal((GameTextType.Menu, (int)MenuText.No), (changer.GetGameTextType(), changer.GetId()));
    }

    /// <summary>
    /// Box reaches from -200 to 200 and from -100 to 100. "fill" takes the distances left, right,
    /// top and bottom: x is -200 + 10, the width 400 - 10 - 20 = 370, y is -100 + 40. "strip" takes
    /// the distance from the edge, the thickness and the gap at both ends: at the right, x is 200 -
    /// 10 - 30 = 160.
    /// </summary>
    [Theory]
    [InlineData("fill: 10 20 30 40", -190, -60, 370, 130)]
    [InlineData("hang: TopRight -10 -20 100 50", 90, 30, 100, 50)]
    [InlineData("strip: Bottom 10 30 5", -195, -90, 390, 30)]
    [InlineData("strip: Right 10 30 5", 160, -95, 30, 190)]
    public void Short_forms_place_a_rectangle(string line, float x, float y, float width, float height)
    {
        var part = Parse($"Box\n    + UiRect SizeDelta: 400 200\n    Part\n        {line}").Children[0];
        var area = part.Get<UiRect>()!.Area;
        var at = part.Transform.LocalPosition;
        // Area counts from the part's own position, so both are added to compare places within
        // Box.
        Assert.Equal(new Rect(x, y, width, height), new Rect(area.X + at.X, area.Y + at.Y, area.Width, area.Height));
    }

    [Fact]
    public void A_clip_and_a_material_are_written_as_text()
    {
        var clip = ClipParser.Parse(SourceLine.Parse("a.clip", """
            loops: true
            event: 2 Ring 3
            . scale
                0: 1
                0.5: 2 3 4
            Lid Image.Color
                1: Black
            """), this);
        // The last key is at 1, but the event at 2 makes the clip 2 long.
        Assert.Equal((2, true, 3), (clip.Length, clip.Loops, clip.Events[0].Number));
        // A single number scales all three axes alike, and "." stands for the object itself, whose
        // path is empty.
        Assert.Equal([new(0, Vector3.One), new(0.5f, new(2, 3, 4))], clip.Tracks.Single(t => t.Path == "").Scales);
        // A colour is kept as four numbers, so Black is 0, 0, 0 and full opacity.
        Assert.Equal([new(1, Vector4.UnitW)], clip.Settings.Single(t => t is { Path: "Lid", Component: "Image", Setting: "Color" }).Keys);

        Material Read(string line) => MaterialParser.Parse("a.material", SourceLine.Parse("a.material", $"UI/Text\n    {line}"), this);
        Assert.Equal(0.25f, Read("_OutlineWidth: 0.25").GetFloat(TextMaterial.OutlineWidth));
        Assert.StartsWith("a.material:2: ", Assert.Throws<SourceError>(() => Read("_Outline: 1")).Message);
    }

    /// <summary>
    /// The line under test is the fourth, since the blank line before it counts too. Only Icno
    /// stands one line lower.
    /// </summary>
    [Theory]
    [InlineData("+ Pannel", "there is no component Pannel")]
    [InlineData("+ Panel colour: #ffffff", "Panel has no field colour")]
    [InlineData("+ Panel number: many", "\"many\" is no whole number")]
    [InlineData("+ Panel color: red", "\"red\" is no colour")]
    [InlineData("+ Panel days: Someday", "Days has no Someday; it has None, Monday, Friday")]
    [InlineData("+ Panel body: Lit", "there is no object Lit near Box")]
    [InlineData("+ Panel partner: Lid", "Lid has no Panel")]
    [InlineData("+ Panel looks: [kit:none]", "there is no material kit:none")]
    [InlineData("+ Panel number: DayOfTest.Third", "DayOfTest has no Third")]
    [InlineData("+ Panel number: DayOfTest.First", "there is no text DayOfTest.First")]
    [InlineData("+ Panel rows: [{ width: 1 ]", "brackets don't match")]
    [InlineData("+ Panel title: \"open", "a quote is not closed")]
    [InlineData("position: 1 2", "an object has position")]
    [InlineData("Other = kit:none", "there is no template kit:none")]
    [InlineData("+ Lamp", "Lamp needs wick")]
    [InlineData("+ Lamp wick: none", "Lamp needs wick")]
    [InlineData("Panel number: 3", "a component begins with")]
    [InlineData("Panel", "Panel is a component")]
    [InlineData("Copy = :Row\n        Icno", "Copy has no Icno to change, only [Icon]", 5)]
    [InlineData("+ Label Text: MenuText.Yes", "MenuText.Yes would be shown as it stands")]
    [InlineData("+ Label style: Quiet", "there is no style Quiet")]
    [InlineData("text: MenuText.Yes", "Box has no label")]
    [InlineData("hang: Up 0 0 10 10", "hang takes one of TopLeft")]
    public void Mistakes_are_told_with_file_and_line(string line, string message, int number = 4)
    {
        // Some of the cases copy this template, so it must be there before their text is parsed.
        assets[":Row"] = new Template(Parse("Row\n    Icon"));
        var error = Assert.Throws<SourceError>(() => Parse($"Box\n    Lid\n\n    {line}\n"));
        Assert.StartsWith($"box.template:{number}: ", error.Message);
        Assert.Contains(message, error.Message);
    }

    /// <summary>
    /// The error is made from the line that asks, which gives it file and number. The wanted type
    /// is named in small letters, as in "there is no template kit:none".
    /// </summary>
    Asset ITemplateSources.Asset(string address, Type type, SourceLine line) =>
        assets.GetValueOrDefault(address) ?? throw line.Error($"there is no {type.Name.ToLowerInvariant()} {address}");

    Color32? ITemplateSources.ColorOf(string name) => ColorNames.Parse(name);

    /// <summary>
    /// Loud is the only style. Its fields carry the line that uses it, since they have none of
    /// their own.
    /// </summary>
    IEnumerable<Field> ITemplateSources.Style(string name, SourceLine line) =>
        name == "Loud" ? Field.Inline("FontSize: 70, Color: Brick", line) : throw line.Error($"there is no style {name}");

    /// <summary>
    /// First is a member of its enumeration but counts as a text that doesn't exist, so the parser
    /// must refuse it with another message than Third, which is no member at all.
    /// </summary>
    bool ITemplateSources.UseNumber(Enum member) => member is not DayOfTest.First;

    /// <summary>
    /// Single throws unless the text has exactly one object at its margin.
    /// </summary>
    SceneObject Parse(string text) => new ObjectParser(world, this).Parse(SourceLine.Parse("box.template", text)).Single();

    /// <summary>
    /// The values are single bits, so "Monday | Friday" becomes 3.
    /// </summary>
    [Flags]
    enum Days { None = 0, Monday = 1, Friday = 2 }

    enum DayOfTest { First = 1, Second }

    sealed class Panel : Component
    {
        [Setting] public string title = "";
        [Setting] public Color32 color;
        [Setting] public Days days;
        [Setting] public int number;
        [Setting] public float? limit;
        [Setting] public SceneObject? body;
        [Setting] public Panel? partner;
        [Setting] public Material?[] looks = [];
        [Setting] public List<Row> rows = [];
        [Setting] public List<Panel> parts = [];
    }

    /// <summary>
    /// A wick can't be null by its type, so a Lamp that leaves it out or says "none" is refused,
    /// whereas the body of a Panel may be missing.
    /// </summary>
    sealed class Lamp : Component
    {
        [Setting] public SceneObject wick = null!;
    }

    /// <summary>
    /// A plain class and no component: its values are written inside the list of the Panel that
    /// holds it.
    /// </summary>
    sealed class Row
    {
        [Setting] public int width;
        [Setting] public Vector2 from;
        [Setting] public Transform? target;
    }
}
