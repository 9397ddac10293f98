namespace Velmor.Engine;

/// <summary>Names shaders that are to be ready before their first use, since making one takes longer than a frame.</summary>
public sealed class ShaderList(IReadOnlyList<string> names) : Asset, IPacked<ShaderList>
{
    public IReadOnlyList<string> Names => names;

    public static ShaderList Read(AssetReader reader)
    {
        var names = new string[reader.ReadCount(4)];
        for (var i = 0; i < names.Length; i++) names[i] = reader.ReadText();
        return new(names);
    }

    public void Write(AssetWriter writer)
    {
        writer.Write(names.Count);
        foreach (var name in names) writer.Write(name);
    }

    /// <summary>Makes them ready now, for models with or without bones.</summary>
    public void WarmUp(World world, bool hasBones = false)
    {
        var drawing = DrawingSystem.Of(world);
        foreach (var pass in names.SelectMany(n => drawing.Shaders.Find(n)?.Passes ?? []))
            if (!pass.IsLeftOut) drawing.Device.Prepare(pass, hasBones);
    }
}
