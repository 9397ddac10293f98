/*
 * Builds a Material from indented lines by checking each field against the shader that the top
 * line names. Parse finds that shader in a shared library, then sets the queue, keywords, textures
 * and vectors, and throws a SourceError for a name that the shader doesn't know.
 */
using Velmor.Engine;
using Velmor.Game;

namespace Velmor.ContentBuilder;

/// <summary>Reads a material: its shader on the first line, then "queue", "keyword" and the shader's properties as fields.</summary>
static class MaterialParser
{
    /// <summary>
    /// Filled when Parse first needs it and shared by later calls, so the shaders are gathered
    /// once.
    /// </summary>
    static readonly Lazy<ShaderLibrary> Shaders = new(() =>
    {
        var shaders = new ShaderLibrary(new Log());
        shaders.Add(typeof(FrameTable).Assembly);
        return shaders;
    });

    internal static Material Parse(string file, List<SourceLine> lines, ITemplateSources sources)
    {
        if (lines is not [var top])
            throw new SourceError(file, 1, "a material begins with the name of its shader, and all else stands below");
        var shader = Shaders.Value.Find(top.Text) ?? throw top.Error($"there is no shader {top.Text}");
        var material = new Material(shader.Name);
        foreach (var (name, value, line) in top.Children.Select(Field.Read))
        {
            var input = Array.Find(shader.Inputs, i => i.Name == name);
            // A queue that is no whole number, or a keyword the shader lacks, falls through and
            // ends in the error below unless an input has that name.
            if (name == "queue" && int.TryParse(value, out var queue)) material.RenderQueue = queue;
            else if (name == "keyword" && shader.Keywords.Contains(value)) material.SetKeyword(value, on: true);
            else if (input is null)
                throw line.Error($"\"{line.Text}\": {shader.Name} has {string.Join(", ", shader.Inputs.Select(i => i.Name))}, "
                    + $"a queue, and the keywords [{string.Join(", ", shader.Keywords)}]");
            else if (input.Kind == ShaderInputKind.Texture)
                material.SetTexture(input.Property, (Texture)sources.Asset(value, typeof(Texture), line));
            else material.SetVector(input.Property, ValueParser.FourNumbers(value, line, sources));
        }
        return material;
    }
}
