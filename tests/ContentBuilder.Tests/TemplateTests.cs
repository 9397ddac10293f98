using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Tests;

public sealed class TemplateTests : IDisposable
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
        Assert.Equal(new Color32(255, 0, 0, 128), panel.color);
        Assert.Equal(Days.Monday | Days.Friday, panel.days);
        Assert.Same(lid.Children[0], panel.body);
        Assert.Equal([(Material)assets["kit:frame"], null], panel.looks);
        Assert.Equal([(3, new Vector2(1, 2), lid.Transform), (4, Vector2.Zero, null)], panel.rows.Select(r => (r.width, r.from, r.target)));
        Assert.Equal((2.5f, 2), (panel.limit, panel.number));
        Assert.False(lid.Active);
        Assert.Equal(5, lid.Layer);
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
        var list = Parse("""
            List
                First = :Row
                    position: 0 10 0
                    + Panel title: first
                    Icon
                        + Panel number: 7
                    Extra
                Second = :Row
                + Panel partner: :Row
            """);
        var (first, second) = (list.Children[0], list.Children[1]);
        Assert.Equal(("First", "Second"), (first.Name, second.Name));
        Assert.Equal(("first", 3), (first.Get<Panel>()!.title, first.Get<Panel>()!.number));
        Assert.Equal(("icon", 7), (first.Children[0].Get<Panel>()!.title, first.Children[0].Get<Panel>()!.number));
        Assert.Same(first.Children[0], first.Get<Panel>()!.body);
        Assert.Equal(["Icon", "Extra"], first.Children.Select(c => c.Name));
        Assert.Equal("plain", second.Get<Panel>()!.title);
        Assert.Same(((Template)assets[":Row"]).Root.Get<Panel>(), list.Get<Panel>()!.partner);
    }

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
    public void Mistakes_are_told_with_file_and_line(string line, string message)
    {
        var error = Assert.Throws<SourceError>(() => Parse($"Box\n    Lid\n\n    {line}\n"));
        Assert.StartsWith("box.template:4: ", error.Message);
        Assert.Contains(message, error.Message);
    }

    SceneObject Parse(string text)
    {
        var parser = new ObjectParser(world,
            (address, type, line) => assets.GetValueOrDefault(address)
                ?? throw line.Error($"there is no {type.Name.ToLowerInvariant()} {address}"),
            (_, id) => id != (int)DayOfTest.First);
        return parser.Parse(SourceLine.Parse("box.template", text)).Single();
    }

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
    }

    sealed class Row
    {
        [Setting] public int width;
        [Setting] public Vector2 from;
        [Setting] public Transform? target;
    }
}
