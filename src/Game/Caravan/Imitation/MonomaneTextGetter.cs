using Velmor.Game.Text;

namespace Velmor.Game.Caravan;

/// <summary>The names of the looks.</summary>
public static class MonomaneTextGetter
{
    /// <summary>Empty for a model that is no look.</summary>
    public static string GetMonomaneName(int modelNo) =>
        Enum.TryParse<MonomaneText>($"C{modelNo}", out var name) ? GameTextManager.GetText(name) : "";
}
