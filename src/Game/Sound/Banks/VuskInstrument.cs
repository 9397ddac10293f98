using Velmor.Boundary.Vusk;
using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>Plays single tones of a music bank's instrument in time with music.</summary>
public sealed class VuskInstrument : VuskSound
{
    [Setting] public VuskMusic? OwnerMusic;
    [Setting] public VuskSyncType SyncType = VuskSyncType.NEXT_UNIT;
    [Setting] public int Tone;

    public float PlaySec => API.vuskInstrumentGetPlaySec(hsound_);

    public float QuantizedPlaySec => API.vuskInstrumentGetQuantizedPlaySec(hsound_);

    public Timing QuantizedTiming => API.vuskInstrumentGetQuantizedTiming(hsound_);

    public override void Play(float fadeTime = 0, float seekTime = 0) => Play(OwnerMusic, SyncType, Tone, fadeTime);

    public void Play(VuskMusic? music, VuskSyncType syncType, int tone, float fadeTime)
    {
        if (Is3DSound)
        {
            API.vuskLayCreateDynamicInstrumentObject(out hsound_, Bank, SoundNumber, Define.VUSK_INVALID_EXTERNAL_ID);
            SetPosition(Position);
        }
        else API.vuskBankCreateInstrument(Bank, out hsound_, SoundNumber, Define.VUSK_INVALID_EXTERNAL_ID);
        API.vuskInstrumentPlay(hsound_, music?.Handle ?? Define.VUSK_INVALID_HANDLE, syncType, tone, fadeTime);
    }
}
