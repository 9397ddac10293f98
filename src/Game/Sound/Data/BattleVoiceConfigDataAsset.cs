using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>Which file tells when a model calls out.</summary>
public sealed class BattleVoiceConfigDataAsset : DataAsset
{
    [Setting] public BattleVoiceConfig[] battleVoiceConfigList = [];

    public sealed class BattleVoiceConfig
    {
        /// <summary>How the names of the models begin that this row is for.</summary>
        [Setting] public string id = "";

        [Setting] public string fileName = "";
    }
}
