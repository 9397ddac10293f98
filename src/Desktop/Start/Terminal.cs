using System.Text;

namespace Velmor.Desktop.Start;

/// <summary>Where the lines go. The terminal may be closed behind the game, or its file fill the disk: then they are lost.</summary>
sealed class Terminal(TextWriter lines) : TextWriter
{
    public override Encoding Encoding => lines.Encoding;

    public static void OutliveIt()
    {
        Console.SetOut(new Terminal(Console.Out));
        Console.SetError(new Terminal(Console.Error));
    }

    public override void Write(char value) => Write(value.ToString());

    public override void Write(string? value)
    {
        try
        {
            lines.Write(value);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // What matters is in the log file too.
        }
    }

    public override void WriteLine(string? value) => Write(value + NewLine);
}
