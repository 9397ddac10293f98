using Velmor.ContentBuilder;

namespace Velmor.Content.Sounds;

/// <summary>Voices have no words, so both voice languages get the same files.</summary>
static class VoiceFolder
{
    public static void Write(FileMaker files, string path, byte[] contents)
    {
        foreach (var language in (string[])["Voise_EN", "Voise_JP"]) files.Write($"Sound/Voice/Android/{language}/{path}", contents);
    }

    /// <summary>A bank that lies in a folder of its own name.</summary>
    public static void WriteBank(FileMaker files, string name, byte[] bank) => Write(files, $"{name}/{name}.adr.sab.bytes", bank);
}
