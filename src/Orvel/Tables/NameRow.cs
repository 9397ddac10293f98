namespace Velmor.Orvel.Tables;

/// <summary>The forms of one name, as bytes.</summary>
sealed record NameRow(byte[] One, byte[] Many, byte[] Article, byte[] Help)
{
    public static readonly NameRow None = new([], [], [], []);
}
