using System.Collections;
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Effects;
using static Velmor.Game.Actors.CharacterFactory;

namespace Velmor.Game.Hud;

// The screen shows copies of the members and of the rewards, never the objects of the stage.
partial class BonusMenu
{
    const string kPartyModelAnimeName = "stand";
    const int FirstMagicArtifact = 422;
    const int LastMagicArtifact = 429;
    const int LookWithOwnMotions = 830;
    const int LookWithOtherEyes = 211;

    static readonly Vector3 EffectPosition = new(0, 7.5f, 0);

    /// <summary>Where no camera sees the copies until all have come.</summary>
    static readonly Vector3 WaitingPlace = new(0, -RESULT_ARTIFACT_STANDARD_POS, 0);

    readonly SceneObject?[] artifactObjects = new SceneObject?[RewardList.Slots];
    readonly SceneObject?[] playerObjects = new SceneObject?[Seats];
    readonly List<long> modelRequests = [];

    /// <summary>The copies that wait for their effect.</summary>
    readonly List<SceneObject> effectRequests = [];

    /// <summary>Draws the copies the same in every stage, whatever its light and mist.</summary>
    [Setting] string unlitShader = null!;

    /// <summary>The factory is asked, because a request that it drops never calls back.</summary>
    int bonusDataLoadCounter =>
        modelRequests.Count(id => CharacterFactory.Instance?.IsCreateCharacterCompleted(id) == false) + effectRequests.Count;

    public void LoadBonusData()
    {
        artifactScreen.SetItems(item);
        DestroyCopies();
        if (Player.GetMyPlayer() is { } player)
        {
            foreach (var (slot, id) in item.Index().Where(slot => slot.Item > 0))
            {
                var effectId = id is >= FirstMagicArtifact and <= LastMagicArtifact ? player.GetMagicArtifactEffectId(id) : 0;
                LoadArtifacts(slot, player.GetModelIDFromArtifactID(id), player.GetTextureIdFromArtifactId(id), effectId);
            }
        }
        foreach (var (row, characterId) in memberCharacterIds.Index().Where(row => row.Item > 0)) LoadParty(row, characterId);
    }

    public void LoadArtifacts(int index, int modelNo, int textureId, int effectId) =>
        LoadCopy(ModelType.MODEL_FA, modelNo, textureId, copy =>
        {
            artifactObjects[index] = copy;
            if (effectId == 0) return;
            effectRequests.Add(copy);
            LoadEffect(effectId, EffectPosition, Vector3.Zero, copy.Children[0].Transform, () => effectRequests.Remove(copy));
        });

    public void LoadParty(int index, int modelNo) => LoadCopy(ModelType.MODEL_PC, modelNo, 0, copy =>
    {
        playerObjects[index] = copy;
        if (copy.Get<ObjectAdapter>() is not { } member) return;
        LetStand(member);
        if (modelNo == LookWithOtherEyes) member.SetTexAnim("e1");
    });

    /// <param name="callback">Also runs when there is no such effect.</param>
    public void LoadEffect(int id, Vector3 position, Vector3 rotation, Transform parent, Action? callback)
    {
        MorxSystem.Instance.StartRoutine(Load());

        IEnumerator Load()
        {
            MorxInstance? effect = null;
            yield return MorxInstance.CreateEffectYieldo($"wisp_0_{id:000}", position, rotation, parent, made => effect = made, false);
            effect?.SetShow(true);
            // It was placed in the world, while its parent waits far outside.
            effect?.Transform.LocalPosition = position;
            callback?.Invoke();
        }
    }

    static void LetStand(ObjectAdapter member)
    {
        const int Slot = 0;
        var motionsOf = member.CharacterId == LookWithOwnMotions ? member.CharacterId : member.CharacterId / 100 * 100;
        member.LoadAnimation(
            Slot, kPartyModelAnimeName, (int)ModelType.MODEL_PC, motionsOf, (int)DynamicAnimationController.LoadFlag.LOAD_ANIM_FLAG_INTERP);
        member.SetAnimation(Slot, Slot);
        var start = new StartAnimationParam();
        start.Init(Slot);
        // A model that hasn't started yet begins the clip by itself when it does.
        if (member.StartAnimation(ref start) == 0) member.animePlayer?.AutoPlayAnimation = Slot;
    }

    void LoadCopy(ModelType type, int modelNo, int textureId, Action<SceneObject> arrived)
    {
        if (CharacterFactory.Instance is not { } factory) return;
        modelRequests.Add(factory.RegistCreateCharacter(type, modelNo, textureId, 0, 0, (copy, _) =>
        {
            copy.Transform.Position = WaitingPlace;
            copy.GetInChildren<ObjectAdapter>()?.ReplaceShader(unlitShader);
            arrived(copy);
        }));
    }

    void DestroyCopies()
    {
        foreach (var id in modelRequests) CharacterFactory.Instance?.CancelCreate(id);
        modelRequests.Clear();
        effectRequests.Clear();
        foreach (var copy in artifactObjects.Concat(playerObjects)) copy.OrNull()?.Destroy();
        Array.Clear(artifactObjects);
        Array.Clear(playerObjects);
    }
}
