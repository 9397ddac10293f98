using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>What people are heard to say when one of their messages opens.</summary>
public sealed class NpcVoiceDataAsset : DataAsset
{
    [Setting] public NpcVoice[] npcVoiceList = [];

    public sealed class NpcVoice
    {
        [Setting] public int stageId;
        [Setting] public string fileName = "";

        /// <summary>The speaker; -1 is anybody.</summary>
        [Setting] public int npcName = -1;

        /// <summary>The trade of the leading member's family; -1 is any.</summary>
        [Setting] public int house = -1;

        [Setting] public int mesId;
        [Setting] public int soundId;

        /// <summary>1 for the Oska family, 0 for everybody else.</summary>
        [Setting] public int value;

        /// <summary>Empty when the row holds for every script of the stage.</summary>
        [Setting] public string orvelScriptName = "";
    }

    /// <summary>The name of a bank, and its path without the ending.</summary>
    public sealed record NpcVoiceData(string id, string fileName);

    /// <summary>The name of a bank, and a sound in it.</summary>
    public readonly record struct NpcVoiceKeyData(string id, int soundId);
}
