using Velmor.Game.Save;

namespace Velmor.Game.Text;

public static class VoiceTypeExtension
{
    public static string AsString(this VoiceType value) => value switch
    {
        VoiceType.ja => "ja",
        VoiceType.en => "en",
        _ => throw new InvalidOperationException("Unknown voice language"),
    };
}
