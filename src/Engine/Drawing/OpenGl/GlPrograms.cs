using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>The programs that have been needed so far, by shader pass and keywords.</summary>
sealed class GlPrograms(GL gl, Log log)
{
    /// <summary>
    /// Keywords that the device sets itself, by what is drawn: leaving a part of the program out is quicker than skipping it.
    /// </summary>
    static readonly string[] Own = ["SKINNED", "SHADOWED", "LAMP_SHADOW"];

    readonly Dictionary<(ShaderPass Pass, int Keywords), GlProgram?> programs = [];

    /// <summary>Null when the pass doesn't compile; the log tells why, once.</summary>
    internal GlProgram? Find(ShaderPass pass, Material? material, bool isSkinned = false, bool isShadowed = false, bool byLamp = false)
    {
        var keywords = (isSkinned ? 1 : 0) | (isShadowed ? 2 : 0) | (isShadowed && byLamp ? 4 : 0);
        for (var i = 0; i < pass.Keywords.Length; i++)
            if (material is not null && material.Keywords.Contains(pass.Keywords[i])) keywords |= 1 << i + Own.Length;
        return programs.TryGetValue((pass, keywords), out var known) ? known : programs[(pass, keywords)] = Make(pass, keywords);
    }

    GlProgram? Make(ShaderPass pass, int keywords)
    {
        try
        {
            return new GlProgram(gl, pass, Own.Concat(pass.Keywords).Where((_, i) => (keywords & 1 << i) != 0));
        }
        catch (InvalidDataException e)
        {
            log.Error($"The shader '{pass.ShaderName}', pass \"{pass.Name}\", doesn't compile: {e.Message}");
            return null;
        }
    }
}
