using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetSoundFunctions()
    {
        Await(FuncV.ResetFootstepParameter, "AnimPointThunk.ResetFootstepParameter");
        Await(FuncVIIII.UpdateFootstepParameter, "AnimPointThunk.UpdateFootstepParameter");

        SetFunction(FuncVOI.NotifyBattleVoiceMagicPile, ObjectProxy.NotifyBattleVoiceMagicPile);
        SetFunction(FuncVOI.PlayPcVoice, ObjectProxy.PlayPcVoice);
        SetFunction(FuncVOP.SetBattleVoiceStatus, ObjectProxy.SetBattleVoiceStatus);

        Await(FuncVP.GetPlaySoundStatusParam, "SoundProxy.GetPlaySoundStatusParam");
        Await(FuncVP.GetChangePitchParam, "SoundProxy.GetChangePitchParam");
        Await(FuncVP.Get3DSoundPosParam, "SoundProxy.Get3DSoundPosParam");
        Await(FuncVP.LoadSoundParam, "SoundProxy.LoadSoundParam");
        Await(FuncVP.GetFadeOutParam, "SoundProxy.GetFadeOutParam");
        Await(FuncVP.ClearPlay3DLineParam, "SoundProxy.ClearPlay3DLineParam");
        Await(FuncVP.SetSeGroupParam, "SoundProxy.SetSeGroupParam");
        Await(FuncVP.PlayNextBgmParam, "SoundProxy.PlayNextBgm");
        Await(FuncVP.StopBgmParam, "SoundProxy.StopBgm");
        Await(FuncVP.FadeOutBgmParam, "SoundProxy.FadeOutBgm");
        Await(FuncVP.CrossPlayBgm, "SoundProxy.CrossPlayBgm");
        Await(FuncVP.GetSoundBoolParam, "SoundProxy.GetSoundBoolParam");
        Await(FuncVP.StopAndFreeAllSe, "SoundProxy.StopAndFreeAllSe");
        Await(FuncIP.PlaySe3DSoundStatusParam, "SoundProxy.PlaySe3DSoundStatusParam");
        Await(FuncIP.PlaySeSoundStatusParam, "SoundProxy.PlaySeSoundStatusParam");
        Await(FuncIP.PlaySe3DLine, "SoundProxy.GetPlaySe3DLineParam");
        Await(FuncVI.AddNoFreeSe, "SoundProxy.AddNoFreeSe");
        Await(FuncVI.Force3DSeTo2D, "SoundProxy.Force3DSeTo2D");
        Await(FuncVII.SetSoundVolumeByType, "SoundProxy.MuteSoundByType");

        SetFunction(FuncIV.IsJapaneseVoice, SystemProxy.IsJapaneseVoice);
    }
}
