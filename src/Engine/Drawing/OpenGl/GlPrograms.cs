using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>The programs that have been needed so far, by shader pass and keywords.</summary>
sealed class GlPrograms(GL gl, Log log)
{
    /// <summary>A map, and the one to which it leads, in which nothing was drawn with a program.</summary>
    const int LongestRest = 2;

    readonly Dictionary<(ShaderPass Pass, GlVariant Variant, int Keywords), GlProgram?> programs = [];

    /// <summary>Null when the pass doesn't compile; the log tells why, once.</summary>
    internal GlProgram? Find(ShaderPass pass, Material? material, GlVariant variant = default)
    {
        var keywords = 0;
        for (var i = 0; i < pass.Keywords.Length; i++)
            if (material is not null && material.Keywords.Contains(pass.Keywords[i])) keywords |= 1 << i;
        var key = (pass, variant, keywords);
        return programs.TryGetValue(key, out var known) ? known : programs[key] = Make(pass, variant, keywords);
    }

    /// <summary>Has a program ready for its first use, which may come at any time. What is lit stands under a shadow by then.</summary>
    internal void Prepare(ShaderPass pass, bool hasBones) =>
        Find(pass, material: null, new GlVariant(hasBones, Cascades: pass.IsLit ? 1 : 0))?.IsKept = true;

    /// <summary>
    /// Between two maps: deletes programs that were not used for a while. A software driver holds about a megabyte for each, and
    /// reads them from its own files when they are needed again.
    /// </summary>
    internal void DeleteIdle()
    {
        foreach (var (key, program) in programs)
        {
            if (program is null || program.Rest() < LongestRest) continue;
            program.Delete();
            programs.Remove(key);
        }
    }

    /// <summary>Once a frame: the programs let go of what they drew in the last one.</summary>
    internal void Forget()
    {
        foreach (var program in programs.Values) program?.Forget();
    }

    GlProgram? Make(ShaderPass pass, GlVariant variant, int keywords)
    {
        try
        {
            return new GlProgram(gl, pass, variant.Defines().Concat(pass.Keywords.Where((_, i) => (keywords & 1 << i) != 0)));
        }
        catch (InvalidDataException e)
        {
            log.Error($"The shader '{pass.ShaderName}', pass \"{pass.Name}\", doesn't compile: {e.Message}");
            return null;
        }
    }
}
