using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>The scripts whose pages are spoken, each with the file that lists their banks.</summary>
public sealed class EventVoiceDataAsset : DataAsset
{
    [Setting] public EventVoice[] eventVoiceList = [];

    public sealed class EventVoice
    {
        [Setting] public string name = "";
        [Setting] public string scriptName = "";
        [Setting] public string folderName = "";
        [Setting] public string fileName = "";
    }

    /// <summary>The key of a page, and the path of its bank.</summary>
    public sealed record EventVoiceData(string id, string fileName);
}
