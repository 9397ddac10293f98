using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>
/// Makes scene objects from the lines of a template or scene: an object by its name, below it its fields, its components
/// ("+ Image color: #ffffff") and its children. "Name = bundle:template" copies another template; the lines below change
/// the copy.
/// </summary>
public sealed class ObjectParser
{
    readonly World world;
    readonly Func<string, Type, SourceLine, Asset> assets;
    readonly ValueParser values;
    readonly List<(SceneObject Owner, Component Component, Field Field)> pending = [];
    List<SceneObject> roots = [];
    SceneObject current = null!;

    /// <param name="assets">Finds the asset that an address such as "ui/kit:frame" names.</param>
    /// <param name="texts">Knows which texts there are.</param>
    public ObjectParser(World world, Func<string, Type, SourceLine, Asset> assets, Func<Type, int, bool> texts)
    {
        (this.world, this.assets) = (world, assets);
        values = new ValueParser(Reference, texts);
    }

    public List<SceneObject> Parse(IEnumerable<SourceLine> lines)
    {
        roots = [.. lines.Select(line => Object(line, parent: null, existing: null))];
        // References may lead anywhere, so the fields wait until all objects stand.
        foreach (var (owner, component, field) in pending)
        {
            current = owner;
            values.Set(component, field);
        }
        pending.Clear();
        return roots;
    }

    SceneObject Object(SourceLine line, SceneObject? parent, SceneObject? existing)
    {
        var (name, address) = Name(line);
        var o = existing ?? (address is null ? world.AddTemplate(name) : Copy(name, address, line));
        if (existing is null && parent is not null)
        {
            if (address is null) o.Layer = parent.Layer;
            o.SetParent(parent, keepWorldPlacement: false);
        }
        // Only what a copied template brought along can be changed; otherwise the same name twice means two objects.
        var given = address is not null || existing is not null;
        var components = given ? o.Components.ToList() : [];
        var children = given ? o.Children.ToList() : [];
        foreach (var below in line.Children)
        {
            if (below.Text.StartsWith("+ ")) Component(below, o, components);
            else if (Field.Of(below) is { } field) Set(o, field);
            else
            {
                var known = children.Find(c => c.Name == Name(below).Name);
                if (known is not null) children.Remove(known);
                Object(below, o, known);
            }
        }
        return o;
    }

    SceneObject Copy(string name, string address, SourceLine line)
    {
        var copy = world.CopyTemplate(((Template)assets(address, typeof(Template), line)).Root);
        copy.Name = name;
        return copy;
    }

    void Component(SourceLine line, SceneObject owner, List<Component> given)
    {
        var text = line.Text[2..].TrimStart();
        var space = text.IndexOf(' ');
        var type = TypeNames.Component(space < 0 ? text : text[..space], line);
        var component = given.Find(c => c.GetType() == type);
        if (component is null) component = owner.Add(type);
        else given.Remove(component);
        if (space > 0) pending.AddRange(Field.Inline(text[space..], line).Select(f => (owner, component, f)));
        foreach (var below in line.Children)
            pending.Add((owner, component, Field.Read(below)));
    }

    static void Set(SceneObject o, Field field)
    {
        var numbers = ValueParser.Numbers(field.Value);
        switch (field.Name)
        {
            case "position" when numbers is [var x, var y, var z]: o.Transform.LocalPosition = new(x, y, z); break;
            case "rotation" when numbers is [var x, var y, var z]: o.Transform.LocalEulerAngles = new(x, y, z); break;
            case "scale" when numbers is [var x, var y, var z]: o.Transform.LocalScale = new(x, y, z); break;
            case "scale" when numbers is [var all]: o.Transform.LocalScale = new Vector3(all); break;
            case "layer" when int.TryParse(field.Value, out var layer) && layer is >= 0 and < 32: o.Layer = layer; break;
            case "tag": o.Tag = field.Value; break;
            case "active" when field.Value is "true" or "false": o.Active = field.Value == "true"; break;
            default:
                throw field.Line.Error($"\"{field.Line.Text}\": an object has position and rotation (x y z), scale, layer (0 to 31), "
                    + "tag, active (true or false)");
        }
    }

    object? Reference(string text, Type type, SourceLine line)
    {
        var (isAsset, wantsAsset) = (text.Contains(':'), typeof(Asset).IsAssignableFrom(type));
        if (wantsAsset && !isAsset) throw line.Error($"\"{text}\" should be bundle:{type.Name.ToLowerInvariant()}");
        // A field for an object or component can name a template, whose topmost object it then gets.
        EngineObject target = isAsset ? assets(text, wantsAsset ? type : typeof(Template), line) : Find(text, line);
        return SettingKinds.As(type, target) ?? throw line.Error($"{text} has no {type.Name}");
    }

    /// <summary>
    /// "." is the object itself, ".." its parent. Other paths are looked for below the object, then below its parents in turn.
    /// </summary>
    SceneObject Find(string path, SourceLine line)
    {
        if (path == ".") return current;
        if (path == "..") return current.Parent ?? throw line.Error($"{current.Name} has no parent");
        for (var from = current; from is not null; from = from.Parent)
        {
            var found = Follow(from.Children, path).ToList();
            if (found.Count == 1) return found[0];
            if (found.Count > 1) throw line.Error($"{found.Count} objects below {from.Name} are called {path}");
        }
        return Follow(roots, path).FirstOrDefault() ?? throw line.Error($"there is no object {path} near {current.Name}");
    }

    static IEnumerable<SceneObject> Follow(IEnumerable<SceneObject> from, string path)
    {
        var slash = path.IndexOf('/');
        var matches = from.Where(o => o.Name == (slash < 0 ? path : path[..slash]));
        return slash < 0 ? matches : matches.SelectMany(o => Follow(o.Children, path[(slash + 1)..]));
    }

    static (string Name, string? Address) Name(SourceLine line)
    {
        var at = line.Text.IndexOf(" = ", StringComparison.Ordinal);
        var name = at < 0 ? line.Text : line.Text[..at];
        if (name.StartsWith('-')) throw line.Error("an item of a list stands below a field");
        if (name.Length > 1 && name[0] == '"' && name[^1] == '"') name = name[1..^1];
        return (name, at < 0 ? null : line.Text[(at + 3)..].Trim());
    }
}
