using System.Text.Json.Nodes;
using Velmor.Game.Foundation;

namespace Velmor.Game.Sound;

/// <summary>Tells what is heard: the numbers of music and sound effects, and the banks of voices.</summary>
sealed class SoundStateSource : IStateSource
{
    public void Tell(JsonObject state)
    {
        var audio = AudioManager.Instance;
        var emitters = SoundObjectPoolManager.Instance?.Owner.Children.Select(child => child.Get<SoundObject>()!);
        state["music"] = List(audio?.PlayingMusic);
        state["sounds"] = List(emitters?.Where(emitter => emitter.IsVuskSoundPlaying(exact: true)).Select(emitter => emitter.soundNumber));
        state["voices"] = List(audio?.SpeakingBanks);
    }

    static JsonArray List<T>(IEnumerable<T>? heard) => [.. (heard ?? []).Select(one => (JsonNode)$"{one}")];
}
