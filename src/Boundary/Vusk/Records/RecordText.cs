using System.Text;

namespace Velmor.Boundary.Vusk;

/// <summary>How the records of banks are written out.</summary>
static class RecordText
{
    /// <summary>One character for each byte, zeros included.</summary>
    public static string Whole(in Array256<byte> name) => Encoding.Latin1.GetString(name);

    public static string Lines(params string[] lines) => string.Concat(lines.Select(line => line + Environment.NewLine));
}
