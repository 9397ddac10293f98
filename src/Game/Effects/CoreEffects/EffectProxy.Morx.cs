/*
 * Turns a core record into an effect of the runtime. MorxName builds the name from the data's name
 * and number, and EffectAdd finds the transform to bind to and hands both to MorxInstance with a
 * CoreOrder. FindBone serves records whose object is known, FindMapObject the rest, and the object
 * holder takes over when neither finds anything.
 */
using System.Globalization;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Map;

namespace Velmor.Game.Effects;

// An effect of the core that the effects runtime plays: its name, and what it goes with.
partial class EffectProxy
{
    /// <summary>On this stage the first effects of data 0 are shown whatever the core says.</summary>
    const int StageOfFreeEffects = 43, LastFreeEffect = 30;

    /// <summary>With its underscore and sign.</summary>
    const int LongestNumber = 7;

    /// <summary>
    /// Stage 45 counts in every zone, stage 39 only in zones 0 and 1; without an engine this is
    /// false.
    /// </summary>
    static bool IsAmongMonsters =>
        OrvelEngine.Instance is { IsBattleStage: true } or { CurrentBattleStage: 45 } or { CurrentBattleStage: 39,
            CurrentBattleZone: 0 or 1 };

    /// <summary>The name under which the runtime plays an effect in the present stage.</summary>
    internal static string MorxName(CoreEffect effect)
    {
        var (file, number) = EffectData.Split(effect);
        var record = new progMngSt { m_pdtID = (short)file, m_fpno = (short)number, pdt_name = EffectNames.Of(EffectData.NameOf(file)) };
        return MorxName(record, IsAmongMonsters);
    }

    internal static string MorxName(in progMngSt record, bool isAmongMonsters)
    {
        var data = record.pdt_name;
        // Among monsters, data 0 with number 5 becomes wisp_other_005. Stage data keeps its whole
        // path with underscores for slashes; other data keeps only the part after the last slash,
        // so a/b with number 7 becomes b_007.
        var stem = isAmongMonsters && record is { m_pdtID: 0, m_fpno: < 11 or 20 } ? "wisp_other"
            : data.Contains("eff_stg") && !data.Contains("solvane") ? data
            : data.AsSpan(data.LastIndexOf('/') + 1);
        // The longest short, -32768, takes six characters and the underscore one, so the number
        // fits.
        Span<char> name = stackalloc char[stem.Length + LongestNumber];
        stem.Replace(name, '/', '_');
        name[stem.Length] = '_';
        record.m_fpno.TryFormat(name[(stem.Length + 1)..], out var digits, "000", CultureInfo.InvariantCulture);
        return EffectNames.Of(name[..(stem.Length + 1 + digits)]);
    }

    static void EffectAdd(progMngSt record, int particleNo)
    {
        var name = MorxName(record, IsAmongMonsters);
        // The second handle is tried only when the first finds nothing.
        var owner = NativeObjDatabase.Instance.Find(record.m_hGObject) ?? NativeObjDatabase.Instance.Find(record.m_hTgtGObject);
        var bind = (owner is null ? FindMapObject(record, name) : FindBone(owner, record.bind_chrbone_name)) ?? ObjectHolder.Transform;
        // This one effect is dropped while its owner is not drawn; without an owner it goes ahead.
        if (record is { m_pdtID: 1, m_fpno: 70 } && owner is { IsDrawing: false }) return;

        var isFree = OrvelEngine.Instance?.CurrentBattleStage == StageOfFreeEffects
            && record is { m_pdtID: 0, m_fpno: >= 0 and <= LastFreeEffect };
        MorxInstance.CreateEffect(name, new CoreOrder(record, particleNo, isFree), bind);
    }

    static Transform? FindBone(ObjectAdapter owner, string pattern)
    {
        const string Root = "_root", Skin = "_sk";
        if (pattern.Length == 0 || owner.actor is not { } actor) return null;
        // The two suffixes must be tested before the underscore, which they contain too. A pattern
        // such as x_root then matches by its ending alone, and one without an underscore goes to
        // GetBone.
        var bone = pattern.EndsWith(Root, StringComparison.Ordinal) ? actor.GetBoneTransformBySuffix(Root)
            : pattern.EndsWith(Skin, StringComparison.Ordinal) ? actor.GetBoneTransformBySuffix(Skin)
            : pattern.Contains('_') ? actor.GetBoneTransformContains(pattern)
            : actor.GetBone(pattern);
        // Steps in only when the search above failed, and before the error is logged.
        if (RootBoneRemapAsset.IsRootRemapped(actor.ModelType, actor.CharacterId, pattern)) bone ??= actor.GetBoneTransformBySuffix(Root);
        if (bone is null) Current.Log.Error($"{owner.name} : {pattern}が見つかりませんでした。");
        return bone;
    }

    static Transform? FindMapObject(progMngSt record, string name)
    {
        // The caller comes here only after both handles failed to give an owner, so two set
        // pointers mean a failed search, not a map effect.
        if (record.m_pHGObject != 0 && record.m_pTgtHGObject != 0)
        {
            Current.Log.Warning($"エフェクト {name} のバインド先 検索失敗！ {record.m_hGObject}, {record.m_hTgtGObject}");
            return null;
        }
        // A negative id asks for no map object, so nothing is logged.
        if (record.bind_mapobj_id < 0) return null;
        foreach (var thing in MapSystem.Instance?.MapObjectList ?? [])
            if (thing.Model.Index == record.bind_mapobj_id) return thing.Transform;
        Current.Log.Warning($"The effect {name} is to go with map object {record.bind_mapobj_id}, which is not there.");
        return null;
    }
}
