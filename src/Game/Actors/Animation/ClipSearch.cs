using Velmor.Engine;
using Velmor.Game.Foundation;
using static Velmor.Game.Actors.CharacterFactory;
using static Velmor.Game.Actors.DynamicAnimationController;

namespace Velmor.Game.Actors;

/// <summary>Finds a clip for a model that stands already: among its own, those of its first texture, or those of its tribe.</summary>
readonly struct ClipSearch(ModelType type, int characterId, int textureId)
{
    /// <summary>The model whose clips the looks without enough of their own borrow.</summary>
    const int Lender = 200;

    static readonly int[] LookAlikes = [110, 111, 120, 121, 130, 210, 211, 510, 511, 610, 611, 720, 820, 830, 850];

    static readonly string[] OwnClipsOf130 =
        ["camp_1", "camp_2", "camp_3", "carry", "carry_b", "crash", "glad", "kino_xtal_1", "kino_xtal_2", "lift", "lift_idle", "unload"];

    public static bool IsLookAlike(int characterId) => LookAlikes.Contains(characterId);

    public static AnimationClip? Load(string bundle, string clip)
    {
        var key = bundle.StartsWith('c') ? kPlayerRegistryKey : null;
        return (AnimationClip?)AssetBundleManager.LoadAssetBlock(bundle, clip, typeof(AnimationClip), key);
    }

    public AnimationClip? GetAnimationClip(LoadParam wanted)
    {
        var model = GetModelName(type, characterId, textureId);
        // The mascot's own clips come before those of the model that the core names.
        return (model == MascotModel ? null : FromSelected(wanted))
            ?? From(model, wanted.name)
            ?? (textureId == 0 ? null : From(GetAssetName(type, characterId), wanted.name))
            ?? FromSelected(wanted)
            ?? LoadClipFromRaceAssetBundle(wanted.name);
    }

    public AnimationClip? LoadClipFromRaceAssetBundle(string clip) =>
        HasRaceModel(type, characterId, textureId) && characterId >= 100 ? From(GetAssetName(type, RaceModelFor(clip)), clip) : null;

    static AnimationClip? From(string model, string clip) => Load(ClipBundleOf(model), clip);

    static AnimationClip? FromSelected(LoadParam wanted) =>
        wanted.NamesModel ? From(GetAssetName(wanted.type, wanted.modelNumber), wanted.name) : null;

    int RaceModelFor(string clip) => characterId switch
    {
        110 or 111 or 120 or 121 or 210 or 211 or 510 or 511 or 610 or 611 => characterId / 10 * 10,
        720 or 820 => characterId,
        830 => clip is "sit_1" or "sit_2" or "sit_3" ? Lender : characterId,
        130 => OwnClipsOf130.Contains(clip) ? characterId : Lender,
        850 => Lender,
        _ => characterId / 100 * 100,
    };
}
