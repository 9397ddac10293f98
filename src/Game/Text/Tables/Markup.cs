namespace Velmor.Game.Text;

/// <summary>A value for a text whose tags are meant as tags, such as a coloured word. Never for what a player wrote.</summary>
public sealed record Markup(string Text)
{
    public override string ToString() => Text;
}
