using System.Runtime.CompilerServices;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

public static class MaterialExtension
{
    /// <summary>A copy that the caller owns. Its name tells where it was made.</summary>
    public static Material Clone(this Material material, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        if (file.Length == 0) Current.Log.Info("StackFrame null!");
        var copy = material.Copy();
        var place = file.Length > 0 && line > 0 ? $"{Path.GetFileNameWithoutExtension(file)}({line})" : "_";
        copy.Name = $"{material.Name}_{place}";
        return copy;
    }
}
