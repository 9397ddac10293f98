using static Velmor.Game.Actors.CharacterFactory;

namespace Velmor.Game.Actors;

/// <summary>Bones that the core asks of a model that lacks them: its bone "root" stands in.</summary>
public static class RootBoneRemapAsset
{
    static readonly (ModelType Type, int CharacterId, string BoneName)[] remapParam =
    [
        (ModelType.MODEL_FA, 47, "Auto_1"),
        (ModelType.MODEL_FA, 72, "f072_sk"),
        (ModelType.MODEL_WEAPON, 20, "polySurface11"),
    ];

    public static bool IsRootRemapped(ModelType type, int characterId, string boneName) =>
        remapParam.Contains((type, characterId, boneName));
}
