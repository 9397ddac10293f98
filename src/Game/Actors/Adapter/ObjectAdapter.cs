using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Sound;
using Velmor.Game.Sync;
using Velmor.Game.Ui;

namespace Velmor.Game.Actors;

/// <summary>Mirrors one object of the core in the scene. It stands on the model's topmost object, beside its actor.</summary>
public sealed partial class ObjectAdapter : CacheSkrib
{
    /// <summary>How far the core has come with the object.</summary>
    public enum OrvelStatus
    {
        create,
        /// <summary>The core makes the object again, under a new handle, while its model exists.</summary>
        Initialize,
        Initialized,
    }

    /// <summary>What the members of a room know the object by.</summary>
    public ObjUID objUid { get; } = new();

    /// <summary>The core's handle, 1 to 262; 0 until it is known.</summary>
    public int handle { get; set; }

    /// <summary>Core object number: high byte the kind, low byte the index.</summary>
    public short orvelObjNo { get; set; }

    /// <summary>The kind as a number; -1 until the object is set up.</summary>
    public short orvelObjType { get; private set; } = -1;

    public OrvelStatus orvelStatus { get; set; }

    public Actor? actor { get; private set; }

    public Player? player => actor as Player;

    public Enemy? enemy => actor as Enemy;

    public Item? item => actor as Item;

    public DynamicAnimationController? animePlayer { get; private set; }

    public TransformSynchronizer synchronizer { get; private set; } = null!;

    public BattleVoiceEvents battleVoice { get; private set; } = null!;

    /// <summary>The camera that draws this object into a picture, if the core has asked for one.</summary>
    public UI3dCameraController? cameraController { get; set; }

    public Vector3 TargetRingPos { get; set; }

    /// <summary>The model is about to be made anew: a snapshot stands for the object meanwhile.</summary>
    public bool IsReload { get; set; }

    public long UniqueObjId => objUid.uniqueId;

    /// <summary>What the object's room-wide id stands for.</summary>
    internal SyncReference Reference { get; private set; } = null!;

    /// <summary>The place within its kind, from 0: for a member the seat in the party.</summary>
    public int OrvelObjId => (orvelObjNo & 0xFF) - 1;

    public CharacterFactory.ModelType ModelType => actor?.ModelType ?? CharacterFactory.ModelType.MODEL_NONE;

    public int CharacterId => actor?.CharacterId ?? 0;

    public int TextureId => actor?.TextureId ?? 0;

    public bool IsDrawing => actor is { IsDrawing: true };

    /// <summary>The id may come from another member, and so be of no kind at all.</summary>
    public static ObjectAdapter? FindAdapter(ObjUID id)
    {
        var kind = (OrvelObjectType)((ushort)id.orvelNo >> 8);
        return id.orvelNo == 0 || kind >= OrvelObjectType.OBJECT_TYPE_MAX ? null : NativeObjDatabase.Instance.Find(kind, id.uniqueId);
    }

    public OrvelObjectType GetObjType() => (OrvelObjectType)orvelObjType;

    public int GetHandle() => handle;

    public void SetHandle(int value) => handle = value;

    public void SetUniqueId(long id) => objUid.uniqueId = id;

    /// <summary>Takes over what was known of the object before it had a model.</summary>
    public void Setup(LagData data)
    {
        SetObjectNumber((short)data.orvelIndex);
        animePlayer?.SetAnimPointId(orvelObjNo);
        SetPosition(ref data.position);
        // Else a new model would show for one frame, solid and at rest, before the core fades it in.
        if (orvelStatus == OrvelStatus.create) actor?.UpdateDrawStatus(false);
    }

    /// <summary>The core has finished making the object.</summary>
    public void OrvelConstructed(int rendererFlags)
    {
        actor?.InitializedOrvel();
        orvelStatus = OrvelStatus.Initialized;
        ActionManager.PlayDelayActions(handle, orvelObjNo);
    }

    public void ReloadModel()
    {
        IsReload = true;
        if (isLocal) Owner.Destroy();
    }

    public void RemoveDatabase()
    {
        var database = NativeObjDatabase.Instance;
        if (database.Remove(this)) database.Remove(Owner);
        // Weapons and models that were never handed to the core have no entry.
        if (orvelObjType < 0) return;
        // Models end late in the frame: a new one may have taken the id meanwhile.
        if (database.Find(GetObjType(), UniqueObjId) is { } present && present != this) return;
        if (IsReload || !isLocal) database.Unload(GetObjType(), UniqueObjId);
        else database.Remove(GetObjType(), UniqueObjId);
    }

    protected override void OnCreated()
    {
        Reference = new SyncReference(this);
        actor = Get<Actor>();
        animePlayer = Get<DynamicAnimationController>();
        synchronizer = Owner.GetOrAdd<TransformSynchronizer>();
        battleVoice = Owner.GetOrAdd<BattleVoiceEvents>();
        LoadBattleVoice();
        BuildRendererGroups();
        ChooseShaderSwitches();
        isInitialSynchronizing = !RoomManager.IsSingleMode;
    }

    protected override void OnStarted()
    {
        AttachBattleVoice();
        CloseInitialWindowLater();
    }

    protected override void OnFrame()
    {
        if (isLocal) CheckTraceStat();
    }

    protected override void OnDestroyed()
    {
        RemoveDatabase();
        foreach (var group in rendererGroups) group.Dispose();
        rendererGroups = [];
        Array.Clear(weaponRefs);
        actor = null;
        animePlayer = null;
        cameraController = null;
        Network?.ObjectRegister(null);
        Network = null;
    }

    void SetObjectNumber(short number)
    {
        orvelObjNo = number;
        orvelObjType = (short)(number >> 8);
    }
}
