using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Title;

/// <summary>Shows all that was chosen for a new member.</summary>
public sealed class CharaMakeSummary : Component
{
    [Setting] Label charaName = null!;
    [Setting] Image raceImage = null!;
    [Setting] Label raceName = null!;
    [Setting] Image genderImage = null!;
    [Setting] CharaMakeHeadTypeController headCtr = null!;
    [Setting] Image voiceImage = null!;
    [Setting] Label voiceName = null!;
    [Setting] Image jobImage = null!;
    [Setting] Label jobName = null!;
    [Setting] Sprite[] raceSprites = [];
    [Setting] Sprite[] genderSprites = [];
    [Setting] Sprite[] voiceSprites = [];
    [Setting] Sprite[] jobSprites = [];

    public void Show(CharaMakeData member)
    {
        charaName.SetLiteralText(member.CharaName);
        raceImage.Sprite = raceSprites[member.RaceNo];
        raceName.SetGameText(MenuText.Dovran + member.RaceNo);
        genderImage.Sprite = genderSprites[member.Gender];
        headCtr.SetFeatName(member.RaceNo, member.Gender, member.FeatureNo);
        voiceImage.Sprite = voiceSprites[member.VoiceNo];
        voiceName.SetGameText(GoAdventureText.Voice1 + member.VoiceNo);
        jobImage.Sprite = jobSprites[member.JobNo];
        jobName.SetGameText(MenuText.Blacksmith + member.JobNo);
    }
}
