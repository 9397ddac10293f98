/*
 * Takes the core's sound orders, most of them as a pointer to a struct, and hands them on. Music,
 * voices, groups and lines go to AudioManager, single sound effects mostly to
 * SoundObjectPoolManager. Each method reads its struct as the order's own type, so the pointer
 * must be valid and of that type during the call. While the manager concerned doesn't exist, the
 * order is dropped, and those that return a number give 0.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using static Velmor.Game.Sound.AudioManager;

namespace Velmor.Game.Sound;

/// <summary>The core's orders for music, sound effects and voices.</summary>
public static unsafe class SoundProxy
{
    /// <summary>Not heard once the game is over; the core gets the number back in place of a handle.</summary>
    const int Decision = 2;

    /// <summary>
    /// The values are the core's codes, compared with the type field in GetSoundBoolParam, so their
    /// order must stay.
    /// </summary>
    public enum BoolType
    {
        REALLOC,
        PAUSE,
    }

    /// <summary>
    /// Asked for anew at each order, so that none is sent to a manager that has since been
    /// replaced.
    /// </summary>
    static AudioManager? Audio => AudioManager.Instance;

    static SoundObjectPoolManager? Emitters => SoundObjectPoolManager.Instance;

    public static void LoadSoundParam(nint ptr)
    {
        var load = *(LoadSoundValue*)ptr;
        Audio?.LoadFile(load.no, (SoundType)load.type);
    }

    public static void GetPlaySoundStatusParam(nint ptr)
    {
        var order = *(SoundPlayStatusValue*)ptr;
        // The first fitting case wins, so a case for one status must stand above the one that
        // takes any status of the same type.
        switch ((SoundType)order.type, (SoundStatus)order.status)
        {
            // The status isn't looked at for music; stopping it is the work of StopBgm. With no
            // manager the comparison is null == false, which is false, so nothing is played.
            case (SoundType.BGM, _):
                // The core asks in every place anew, but the piece may have begun behind the loading picture, or in the place before.
                if (Audio?.IsBgmStaying(order.no) == false) Audio?.PlayBGM(order.no, 0, 0, 0);
                // Noted even when the piece was left playing.
                Audio?.SetCurrentBgmNo(order.no);
                break;
            case (SoundType.SE, SoundStatus.PLAY):
                Audio?.PlaySE(order.no, 0, 0);
                break;
            // Whatever isn't PLAY stops the effect, here without a fade.
            case (SoundType.SE, _):
                Emitters?.StopSoundObject(order.no, 0);
                break;
            case (SoundType.VOICE, SoundStatus.PLAY):
                Audio?.PlayVoice(order.no, 0, 0);
                break;
            case (SoundType.VOICE, _):
                Audio?.StopVoice(order.no);
                break;
            case (SoundType.GROUP, SoundStatus.STOP):
                Audio?.StopSeGroup(order.no);
                break;
            case (SoundType.GROUP, _):
                Current.Log.Info($"グループSE：ステータスエラー：{order.status}");
                break;
            default:
                Current.Log.Info($"未定義のサウンドタイプ：{order.type}");
                break;
        }
    }

    public static void PlayNextBgm(nint ptr)
    {
        var no = ((PlayNextBgmValue*)ptr)->no;
        Audio?.PlayNextBGM(no, 0, 0, 0);
        Audio?.SetCurrentBgmNo(no);
    }

    public static void CrossPlayBgm(nint ptr)
    {
        var cross = *(CrossPlayBgmParam*)ptr;
        Audio?.CrossPlayBGM(cross.no, cross.time);
        Audio?.SetCurrentBgmNo(cross.no);
    }

    public static void StopBgm(nint ptr)
    {
        Audio?.StopBGM();
        // 0 stands for no current music.
        Audio?.SetCurrentBgmNo(0);
    }

    public static void FadeOutBgm(nint ptr) => Audio?.FadeOutBgm(((FadeOutBgmParam*)ptr)->frame);

    public static int PlaySeSoundStatusParam(nint ptr)
    {
        var no = ((GetSeNoValue*)ptr)->no;
        // Once the game is over, number 2 is answered with 2 and nothing is played, while 7 still
        // goes to the pool.
        return QuendPluginIF.Orvel_GetGameOver() && no == Decision ? Decision : Emitters?.SetSoundObject(no, 0) ?? 0;
    }

    public static int PlaySe3DSoundStatusParam(nint ptr)
    {
        var point = *(SoundPlaySe3DStatusValue*)ptr;
        // r1 and r2 are passed on as they come; only the position is converted.
        return Emitters?.SetSoundObject(point.no, point.r1, point.r2, InScene(point.pos)) ?? 0;
    }

    public static int GetPlaySe3DLineParam(nint ptr)
    {
        var line = *(SoundPlaySe3DLineValue*)ptr;
        return Audio?.Play3DLine(line.no, line.lineNo, line.r1, line.r2) ?? 0;
    }

    public static void Get3DSoundPosParam(nint ptr)
    {
        var place = *(Sound3DPosValue*)ptr;
        // ADD_LINE adds a point to the line with this number; any other type moves a sound that
        // the pool has lent.
        if ((SoundStatus)place.type == SoundStatus.ADD_LINE) Audio?.Add3DLine(place.no, InScene(place.pos));
        else Emitters?.ChangePos(place.no, InScene(place.pos));
    }

    public static void ClearPlay3DLineParam(nint ptr) => Audio?.Clear3DLine(((Clear3DLineParam*)ptr)->no);

    public static void GetFadeOutParam(nint ptr)
    {
        var fade = *(FadeOutParam*)ptr;
        Emitters?.StopSoundObject(fade.no, fade.time);
    }

    public static void GetChangePitchParam(nint ptr)
    {
        var bend = *(PitchValue*)ptr;
        Audio?.SetPitch(bend.no, bend.pitch, (SoundType)bend.type, bend.time);
    }

    public static void SetSeGroupParam(nint ptr)
    {
        var member = *(SeGroupValue*)ptr;
        Audio?.SetSeGroup(member.no, member.group);
    }

    public static void GetSoundBoolParam(nint ptr)
    {
        var flag = *(GetSoundBoolValue*)ptr;
        // PAUSE follows the flag, where any non-zero value pauses. REALLOC ignores the flag and
        // frees the music along with the effects, unlike StopAndFreeAllSe below, which spares the
        // music.
        if ((BoolType)flag.type == BoolType.PAUSE) Audio?.IsPause = flag.isFlg != 0;
        else if ((BoolType)flag.type == BoolType.REALLOC) Audio?.StopAndFreeAllSe(freeBgm: true);
        else Current.Log.Info($"[orvel to Sound Bool]未定義のタイプが設定されています。 : {flag.type}");
    }

    public static void StopAndFreeAllSe(nint ptr) => Audio?.StopAndFreeAllSe(freeBgm: false);

    public static void AddNoFreeSe(int seGroup) => Audio?.AddNoFreeSe(seGroup);

    public static void Force3DSeTo2D(int enable) => Audio?.Force3DSeTo2D(enable);

    public static void MuteSoundByType(int soundType, int setMute) => Audio?.SetMute((SoundVolumeType)soundType, setMute != 0);

    /// <summary>
    /// Turns a position of the core into one of the scene. The vector is a copy, so correcting it
    /// leaves the core's struct as it was.
    /// </summary>
    static Vector3 InScene(Vector3 position)
    {
        position.CorrectPositionForOrvel();
        return position;
    }
}
