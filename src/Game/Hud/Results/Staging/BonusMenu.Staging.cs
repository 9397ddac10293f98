using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;

namespace Velmor.Game.Hud;

// Each copy is put before the camera of its frame or slot.
partial class BonusMenu
{
    const float RESULT_ARTIFACT_STANDARD_POS = 10000;
    const int FirstCrystalModel = 135;
    const float TurnSeconds = 5;
    const float TowardsCamera = 180;

    readonly List<SceneObject> crystalObjs = [];

    [Setting] RawImage[] crystalRawImages = [];

    /// <summary>Turns the crystals.</summary>
    TweenSequence? sequence;

    public enum ItemKind
    {
        NONE,
        MATERIAL,
        RECIPE,
        CRYSTAL,
    }

    public static ItemKind GetItemKind(int id) => id switch
    {
        >= 477 and <= 623 => ItemKind.MATERIAL,
        >= 654 and <= 817 => ItemKind.RECIPE,
        >= RewardList.FirstImitation and <= RewardList.LastImitation => ItemKind.CRYSTAL,
        _ => ItemKind.NONE,
    };

    /// <summary>Where the copy and the camera of a slot meet, with x as the core counts it.</summary>
    internal static Vector3 PlaceOfSlot(int slot) => new(50, RESULT_ARTIFACT_STANDARD_POS + 20 * slot, 0);

    /// <summary>The same for a frame.</summary>
    internal static Vector3 PlaceOfRow(int row) => new(70, 25 * row, 0);

    public IEnumerator PositionArtifacts()
    {
        // Before the pictures have come, since the others may go on to the pick meanwhile.
        syncController?.OpenResultWindows(connectCount);
        while (bonusDataLoadCounter > 0) yield return null;
        for (var slot = 0; slot < item.Length; slot++) PlaceArtifact(slot);
        yield return BuildCrystals();
        playerMaxNum = 0;
        for (var row = 0; row < Seats; row++) PlaceMember(row);
        if (syncController is not { } room) yield break;
        while (!scoreAnimeEnd) yield return null;
        if (!pointScreenShowEnd) room.StartTimer(OPEN_RESULT_WINDOW_INTERVAL, TIMER_MESSAGE_ID, OnTimeup);
    }

    static float LiftOf(ItemKind kind) => kind switch
    {
        ItemKind.MATERIAL => 5.5f,
        ItemKind.RECIPE => 8,
        ItemKind.CRYSTAL => 6,
        _ => 0,
    };

    static void Place(SceneObject copy, Vector3 place, Vector3 degrees)
    {
        copy.SetLayer(BonusMenuUI3DDisplay.CopyLayer, needSetChildrens: true);
        copy.Transform.Position = place with { X = -place.X };
        copy.Transform.EulerAngles = degrees;
    }

    static Tween TurnOnce(SceneObject model) => model
        .Tween(TowardsCamera, TowardsCamera + 360, TurnSeconds, (float angle) => model.Transform.EulerAngles = new Vector3(0, angle, 0))
        .With(Ease.Linear);

    /// <summary>Null for a copy that hasn't come, and for the stand-in of a missing model.</summary>
    ObjectAdapter? MirrorOf(SceneObject? copy)
    {
        if (!copy.Exists()) return null;
        if (copy.Get<ObjectAdapter>() is { } mirror) return mirror;
        World.Log.Warning("SetObjRenderTexture: target object not found");
        return null;
    }

    void PlaceArtifact(int slot)
    {
        if (MirrorOf(artifactObjects[slot]) is not { Owner: var copy }) return;
        var kind = GetItemKind(item[slot]);
        var liesFlat = kind == ItemKind.RECIPE;
        Place(copy, PlaceOfSlot(slot) + Vector3.UnitY * LiftOf(kind), liesFlat ? new(-90, 0, 0) : new(0, TowardsCamera, 0));
        if (!liesFlat) TurnOnce(copy).Repeat();
    }

    void PlaceMember(int row)
    {
        var frame = playerFrames[row];
        if (MirrorOf(playerObjects[row]) is not { } member || !frame.Owner.Active) return;
        // A member hides itself as it starts, and one whose model is in memory has come in this very frame.
        member.Owner.StartNow();
        member.SetRendererState(true);
        Place(member.Owner, PlaceOfRow(row), new(0, TowardsCamera, 0));
        frame.SetPlayerModelID(member.CharacterId);
        frame.Init();
        playerMaxNum++;
    }

    IEnumerator BuildCrystals()
    {
        int[] seats = syncController is null ? [0] : [.. checkBonusDatas.Select(member => RecordOf(member).PlayerID)];
        var crystals = new List<SceneObject>();
        foreach (var (row, seat) in seats.Index())
        {
            var name = $"f{FirstCrystalModel + seat}";
            var load = AssetBundleManager.LoadAssetAsync(name, name, typeof(Template));
            while (!load.IsDone) yield return null;
            if (load.GetAsset<Template>() is not { } template) continue;
            var view = new CrystalView(World, row, template.Root, crystalRawImages[row]);
            view.Crystal.Get<ObjectAdapter>()?.ReplaceShader(unlitShader);
            crystalObjs.Add(view.Camera);
            crystals.Add(view.Crystal);
        }
        if (crystals.Count == 0) yield break;
        sequence = Owner.Sequence();
        foreach (var crystal in crystals) sequence.Join(TurnOnce(crystal));
        sequence.Repeat();
    }

    void ClearStaging()
    {
        StopRoutines();
        sequence?.Kill();
        foreach (var image in crystalRawImages) image.Enabled = false;
        foreach (var camera in crystalObjs) camera.OrNull()?.Destroy();
        crystalObjs.Clear();
        DestroyCopies();
    }
}
