/*
 * Connects the core's sound calls to the client: footsteps go to AnimPointThunk, battle and player
 * voices to ObjectProxy, effects and music to SoundProxy, and the question about the voice
 * language to SystemProxy. Many of the SoundProxy entries take only a record address, so their
 * arguments are packed in memory rather than passed one by one.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.Sound;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetSoundFunctions()
    {
        SetFunction(FuncV.ResetFootstepParameter, AnimPointThunk.ResetFootstepParameter);
        // Updating takes four ints by position; resetting takes none.
        SetFunction(FuncVIIII.UpdateFootstepParameter, AnimPointThunk.UpdateFootstepParameter);

        SetFunction(FuncVOI.NotifyBattleVoiceMagicPile, ObjectProxy.NotifyBattleVoiceMagicPile);
        SetFunction(FuncVOI.PlayPcVoice, ObjectProxy.PlayPcVoice);
        SetFunction(FuncVOP.SetBattleVoiceStatus, ObjectProxy.SetBattleVoiceStatus);

        SetFunction(FuncVP.GetPlaySoundStatusParam, SoundProxy.GetPlaySoundStatusParam);
        SetFunction(FuncVP.GetChangePitchParam, SoundProxy.GetChangePitchParam);
        SetFunction(FuncVP.Get3DSoundPosParam, SoundProxy.Get3DSoundPosParam);
        SetFunction(FuncVP.LoadSoundParam, SoundProxy.LoadSoundParam);
        SetFunction(FuncVP.GetFadeOutParam, SoundProxy.GetFadeOutParam);
        SetFunction(FuncVP.ClearPlay3DLineParam, SoundProxy.ClearPlay3DLineParam);
        SetFunction(FuncVP.SetSeGroupParam, SoundProxy.SetSeGroupParam);
        // The index ends in Param and the handler doesn't; search by both names when tracing a
        // music call from the core.
        SetFunction(FuncVP.PlayNextBgmParam, SoundProxy.PlayNextBgm);
        SetFunction(FuncVP.StopBgmParam, SoundProxy.StopBgm);
        SetFunction(FuncVP.FadeOutBgmParam, SoundProxy.FadeOutBgm);
        SetFunction(FuncVP.CrossPlayBgm, SoundProxy.CrossPlayBgm);
        SetFunction(FuncVP.GetSoundBoolParam, SoundProxy.GetSoundBoolParam);
        SetFunction(FuncVP.StopAndFreeAllSe, SoundProxy.StopAndFreeAllSe);
        // The three FuncIP entries return an int32 to the core, which the FuncVP entries above
        // can't do.
        SetFunction(FuncIP.PlaySe3DSoundStatusParam, SoundProxy.PlaySe3DSoundStatusParam);
        SetFunction(FuncIP.PlaySeSoundStatusParam, SoundProxy.PlaySeSoundStatusParam);
        SetFunction(FuncIP.PlaySe3DLine, SoundProxy.GetPlaySe3DLineParam);
        SetFunction(FuncVI.AddNoFreeSe, SoundProxy.AddNoFreeSe);
        SetFunction(FuncVI.Force3DSeTo2D, SoundProxy.Force3DSeTo2D);
        // The index speaks of a volume, but the handler that runs is MuteSoundByType.
        SetFunction(FuncVII.SetSoundVolumeByType, SoundProxy.MuteSoundByType);

        SetFunction(FuncIV.IsJapaneseVoice, SystemProxy.IsJapaneseVoice);
    }
}
