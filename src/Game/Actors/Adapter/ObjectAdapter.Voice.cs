using Velmor.Boundary.Core;

namespace Velmor.Game.Actors;

// Passes on to the model's voice what the core tells about the fight.
partial class ObjectAdapter
{
    AnimPointThunk? Thunk => animePlayer?.animPointThunk;

    public void NotifyBattleVoiceMagicPile(int itemNo)
    {
        World.Log.Info($"**ObjectAdapter** NotifyBattleVoiceMagicPile({name}): {itemNo}");
        if (itemNo != 0) battleVoice.FireMagicPileVoice(itemNo, (ulong)orvelObjNo);
        Thunk?.SetMagicPileFired(itemNo != 0);
    }

    public void OnGhostWorkMesModeChanged(int mesMode) => animePlayer?.battleVoice?.PlayGhostWorkVoice(mesMode, (ulong)orvelObjNo);

    public void OnFoodMessage(int messageId) => animePlayer?.battleVoice?.PlayFoodMessageVoice(messageId, (ulong)orvelObjNo);

    public void NotifyBattleVoiceCombiAction(in OnCombiActionParam param) => Thunk?.SetCombiActionState(param.actionType, param.combiItem);

    public void UpdateBattleVoiceStat(in BattleVoiceStatusParam param) =>
        Thunk?.UpdateBattleVoiceStat(param.stat, param.subStat, param.attrib);

    void LoadBattleVoice()
    {
        if (!battleVoice.LoadBattleVoiceConfig(name.ToUpperInvariant())) return;
        if (Owner.Tag == Actor.MascotTag) battleVoice.is3dPositioning = true;
        animePlayer?.SetBattleVoice(battleVoice, isPlayer: player is not null);
    }

    void AttachBattleVoice()
    {
        if (actor is null || !battleVoice.AttachBattleVoice(name.ToUpperInvariant(), actor.GetVoiceId() + 1)) return;
        Thunk?.voiceFileName = battleVoice.voiceFileName;
    }
}
