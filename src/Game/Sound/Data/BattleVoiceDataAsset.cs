using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>Which bank holds a model's calls.</summary>
public sealed class BattleVoiceDataAsset : DataAsset
{
    [Setting] public BattleVoice[] battleVoiceList = [];

    public sealed class BattleVoice
    {
        /// <summary>How the names of the models begin that this row is for.</summary>
        [Setting] public string id = "";

        [Setting] public string fileName = "";
    }
}
