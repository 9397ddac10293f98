using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>The programs that have been needed so far, by shader pass and keywords.</summary>
sealed class GlPrograms(GL gl, Log log)
{
    readonly Dictionary<(ShaderPass Pass, int Keywords), GlProgram?> programs = [];

    /// <summary>Null when the pass doesn't compile; the log tells why, once.</summary>
    internal GlProgram? Find(ShaderPass pass, Material? material)
    {
        var keywords = 0;
        for (var i = 0; i < pass.Keywords.Length; i++)
            if (material is not null && material.Keywords.Contains(pass.Keywords[i])) keywords |= 1 << i;
        if (programs.TryGetValue((pass, keywords), out var known)) return known;
        GlProgram? made = null;
        try
        {
            made = new GlProgram(gl, pass, keywords);
        }
        catch (InvalidDataException e)
        {
            log.Error($"The shader '{pass.ShaderName}', pass \"{pass.Name}\", doesn't compile: {e.Message}");
        }
        return programs[(pass, keywords)] = made;
    }
}
