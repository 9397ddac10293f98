/*
 * Builds the object tree first and fills in the components afterwards. Add and Fill walk the
 * lines, create or copy objects and set their own fields at once, but only collect component
 * fields and texts. When the whole tree stands, Parse sets the component fields through
 * ValueParser, which calls back into Reference and References to find objects and assets. Then it
 * sets the texts and checks the required settings.
 */
using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.ContentBuilder;

/// <summary>
/// Makes scene objects from the lines of a template or scene: an object by its name, below it its fields, its components
/// ("+ Image Color: Ink") and its children. "Name = bundle:template" copies another template; the lines below change the copy.
/// </summary>
public sealed class ObjectParser
{
    readonly World world;
    readonly ITemplateSources sources;
    readonly ValueParser values;
    /// <summary>
    /// AddComponent adds to this list and nothing empties it, so a parser is meant for one Parse.
    /// </summary>
    readonly List<(Component Component, SourceLine Line, List<Field> Fields)> components = [];
    readonly List<(SceneObject Owner, Field Field)> texts = [];
    List<SceneObject> roots = [];
    /// <summary>
    /// The owner of the component whose fields are being set; Reference and References look up
    /// paths from here, so Parse has to move it along before it sets a field.
    /// </summary>
    SceneObject current = null!;

    public ObjectParser(World world, ITemplateSources sources)
    {
        this.world = world;
        this.sources = sources;
        values = new ValueParser(Reference, sources) { Many = References };
    }

    public List<SceneObject> Parse(IEnumerable<SourceLine> lines)
    {
        roots = [.. lines.SelectMany(ObjectLine.Read).Select(head => Add(head, parent: null))];
        // References may lead anywhere, so the fields wait until all objects stand.
        foreach (var (component, _, fields) in components)
        {
            current = component.Owner;
            foreach (var field in fields) values.Set(component, field);
        }
        foreach (var (owner, field) in texts) SetText(owner, field);
        // Comes last because a field or a text may still fill a required setting. It covers the
        // components that the lines name, not others that a copy brought along.
        foreach (var (component, line, _) in components) RequiredSettings.Check(component, line);
        return roots;
    }

    SceneObject Add(ObjectLine head, SceneObject? parent)
    {
        var (name, address, _, line) = head;
        // Quotes are gone from name but not from line.Text, so a quoted name never equals the line
        // and passes.
        if (line.Text == name && line.Children.Count == 0 && TypeNames.IsComponent(name))
            throw line.Error($"{name} is a component and begins with \"+ \"; an empty object of this name stands in quotes");
        var o = address is null
            ? world.AddTemplate(name)
            : world.CopyTemplate(((Template)sources.Asset(address, typeof(Template), line)).Root);
        o.Name = name;
        if (parent is not null)
        {
            // A copy keeps its template's layer. A new object takes the one its parent has at this
            // moment, so a layer field counts for new children only when it stands above them.
            if (address is null) o.Layer = parent.Layer;
            o.SetParent(parent, keepWorldPlacement: false);
        }
        Fill(o, line, isCopy: address is not null);
        return o;
    }

    /// <summary>Only what a copy brought along can be changed; otherwise the same name twice means two objects.</summary>
    void Fill(SceneObject o, SourceLine line, bool isCopy)
    {
        // Both lists are taken before any line is read, so they hold what the object came with and
        // not what the lines add.
        var givenComponents = o.Components.ToList();
        var givenChildren = o.Children.ToList();
        foreach (var below in line.Children)
        {
            if (below.Text.StartsWith("+ ")) AddComponent(below, o, givenComponents);
            else if (Field.Of(below) is { Name: "text" } text) texts.Add((o, text));
            else if (Field.Of(below) is { } field) ObjectFields.Set(o, field);
            else
                foreach (var head in ObjectLine.Read(below))
                    if (isCopy && !head.IsNew) Change(o, head, givenChildren);
                    else Add(head, o);
        }
    }

    void Change(SceneObject parent, ObjectLine head, List<SceneObject> given)
    {
        // A path such as "Panel/Title" reaches deeper objects through Find; a plain name is sought
        // only among the given children not yet used.
        var child = head.Name.Contains('/') ? parent.Find(head.Name) : given.Find(c => c.Name == head.Name);
        if (child is not null && head.Address is not null)
            throw head.Line.Error($"{parent.Name} has a {head.Name} already; change it by its name alone");
        if (child is not null)
        {
            // Each given child is used up by its line, so with two children called Slot, a second
            // "Slot" line changes the second one.
            given.Remove(child);
            Fill(child, head.Line, isCopy: true);
        }
        else if (head.Address is not null) Add(head, parent);
        else
            throw head.Line.Error($"{parent.Name} has no {head.Name} to change, only [{string.Join(", ", given.Select(c => c.Name))}]; "
                + $"\"new {head.Name}\" adds one");
    }

    void AddComponent(SourceLine line, SceneObject owner, List<Component> given)
    {
        var words = line.Text[2..].TrimStart().Split(' ', 2);
        var type = TypeNames.Component(words[0], line);
        // An object has one rectangle, however it got it.
        var component = type == typeof(UiRect) ? owner.GetOrAdd<UiRect>() : given.Find(c => c.GetType() == type) ?? owner.Add(type);
        // Used up like a given child: a second "+ Image" takes the next Image that the copy
        // brought, or adds one.
        given.Remove(component);
        // Fields on the line itself come before those below it and are set in that order.
        components.Add((component, line, [.. Field.Inline(words.ElementAtOrDefault(1) ?? "", line), .. line.Children.Select(Field.Read)]));
    }

    /// <summary>"text: MenuText.Yes", or a text in quotes, for the first label on or below the object.</summary>
    void SetText(SceneObject owner, Field field)
    {
        var label = owner.GetInChildren<Label>(includeInactive: true) ?? throw field.Line.Error($"{owner.Name} has no label for a text");
        if (field.Value.StartsWith('"'))
        {
            label.Text = ValueParser.Text(field.Value, field.Line);
            // A copied label may bring a changer with an id; None and 0 clear it in favour of the
            // fixed text.
            label.Get<GameTextChanger>()?.SetParam(GameTextType.None, 0);
        }
        else if (field.Value.Split('.') is [[.. var table, 'T', 'e', 'x', 't'], _] && Enum.TryParse<GameTextType>(table, out var type))
        {
            var changer = label.Owner.GetOrAdd<GameTextChanger>();
            // The value goes in as the changer's id field, so ValueParser turns the name into a
            // number, which GetId then hands to SetParam with its table.
            values.Set(changer, field with { Name = "id" });
            changer.SetParam(type, changer.GetId());
        }
        else throw field.Line.Error($"\"{field.Value}\" should be an id such as MenuText.Yes, or stand in quotes");
    }

    object? Reference(string text, Type type, SourceLine line)
    {
        // A colon marks an asset's address; text without one is a path from the current object.
        var (isAsset, wantsAsset) = (text.Contains(':'), typeof(Asset).IsAssignableFrom(type));
        if (wantsAsset && !isAsset) throw line.Error($"\"{text}\" should be bundle:{type.Name.ToLowerInvariant()}");
        // A field for an object or component can name a template, whose topmost object it then gets.
        EngineObject target = isAsset
            ? sources.Asset(text, wantsAsset ? type : typeof(Template), line)
            : ObjectPaths.One(text, current, roots, line);
        return SettingKinds.As(type, target) ?? throw line.Error($"{text} has no {type.Name}");
    }

    IEnumerable<object?> References(string pattern, Type type, SourceLine line) =>
        ObjectPaths.All(pattern, current, roots, line)
            .Select(o => SettingKinds.As(type, o) ?? throw line.Error($"{o.Name} has no {type.Name}"));
}
