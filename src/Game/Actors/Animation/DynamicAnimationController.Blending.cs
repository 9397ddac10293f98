using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;
using static Velmor.Game.Actors.CharacterFactory;
using static Velmor.Game.CoreBridge.NativeUtility;

namespace Velmor.Game.Actors;

// How long one clip takes to blend into the next.
partial class DynamicAnimationController
{
    const int BlendAsLoaded = 0;
    const int BlendAlways = 1;
    const int DefaultBlendFrames = 4;

    static Shared Common => Run.Current.Get<Shared>();

    /// <summary>Takes over the blend tables and loads the controller that all models share; only the first call counts.</summary>
    public static void InitializeInterpDict(AnimInterpDictAsset asset)
    {
        if (Common.interpDict is not null) return;
        Common.interpDict = [];
        for (var type = 0; type < asset.holder.Length; type++)
            foreach (var element in asset.holder[type].elements) Common.interpDict[((ModelType)type, element.modelId)] = element.dict;
        var bundles = Current.World.Get<Bundles>();
        Common.runtimeAnimatorController = bundles.Resource<AnimatorController>(BaseClipAnimation.kBaseClipControllerName);
    }

    public static void ReleaseStatic() => Common.runtimeAnimatorController = null;

    float CalcInterpTime(in StartAnimationParam param)
    {
        var blends = param.interpMode == BlendAlways
            || param.interpMode == BlendAsLoaded && (FlagsOf(param.bufferId) & LoadFlag.LOAD_ANIM_FLAG_INTERP) != 0;
        if (!blends || CurrentAnimeIndex < 0 || clips[CurrentAnimeIndex] is not { Name.Length: > 0 } left) return 0;
        return frameToTime(BlendFramesFromTable(left) ?? (param.interpFrame == -1 ? DefaultBlendFrames : param.interpFrame));
    }

    /// <summary>The table is that of the model whose clip is left, which need not be this one.</summary>
    int? BlendFramesFromTable(AnimationClip left)
    {
        if (actor is null || Common.interpDict is not { } tables) return null;
        var source = loadParams[CurrentAnimeIndex];
        var type = source is { type: not ModelType.MODEL_NONE } ? source.type : actor.ModelType;
        var model = source is { modelNumber: not -1 } ? source.modelNumber : actor.CharacterId;
        if (!tables.TryGetValue((type, model), out var table)) return null;
        var frame = timeToFrame(GetCurrentAnimationTime());
        foreach (var entry in table)
            if (entry.animeName == left.Name && entry.InterpAt(frame) is { } frames) return frames;
        return null;
    }

    float GetCurrentAnimationTime() =>
        ClipTime() is { } time && nowClip!.Length > 0 ? WithinOneRun(time / nowClip.Length) * nowClip.Length : 0;

    sealed class Shared
    {
        internal Dictionary<(ModelType, int), AciAsset.AnimationInterpData[]>? interpDict;
        internal AnimatorController? runtimeAnimatorController;
    }
}
