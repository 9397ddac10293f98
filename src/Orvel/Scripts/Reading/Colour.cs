namespace Velmor.Orvel.Scripts;

readonly record struct Colour(byte Red, byte Green, byte Blue)
{
    public static Colour Read(Line line) => new(Part(line, "red"), Part(line, "green"), Part(line, "blue"));

    static byte Part(Line line, string meaning) => (byte)line.Number(meaning, 0, 255);
}
