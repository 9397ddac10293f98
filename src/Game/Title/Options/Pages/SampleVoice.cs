using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Sound;

namespace Velmor.Game.Title;

/// <summary>A call of the player's own member, by which the volume of the voices can be judged.</summary>
static unsafe class SampleVoice
{
    public static void PlayCharaVoice()
    {
        var number = OrvelEngine.GetTrgCaravanNo();
        if (number is < 0 or >= SaveDataConst.CARAVAN_MAX || AudioManager.Instance is not { } audio) return;
        var member = QuendPluginIF.Orvel_GetCaravanWorkPtr(number);
        if (member == null || member->m_bUse == 0) return;
        audio.PlaySampleBattleVoice(audio.LoadSampleBattleVoice($"C{member->m_base.m_model:D3}", member->m_voiceType + 1));
    }
}
