using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Map;
using Velmor.Game.Sync;

namespace Velmor.Game.Actors;

/// <summary>What every model that is made for the core has: its identity, its bones, its look, and its way over the map.</summary>
public partial class Actor : CacheSkrib, OrvelEngine.IProcessOnPause
{
    public const string MascotTag = "Zibbo";

    SetHpDelegate? setHpDelegate;
    (int Now, int Max) hp = (-1, -1);
    Animator? animator;
    int voiceId = -1;
    bool isFirstUpdateFlg;
    bool isChangedCullingMode;

    public delegate void SetHpDelegate(int nowHp, int maxHp, int playerId);

    public string ModelName { get; private set; } = "";

    public CharacterFactory.ModelType ModelType { get; private set; }

    public int CharacterId { get; private set; }

    public int TextureId { get; private set; }

    public LoadModelFlags LoadModelFlags { get; set; }

    /// <summary>Multiplies the size that the core gives the model.</summary>
    [Setting] public float masterScale { get; private set; } = 1;

    public ObjectAdapter ObjAdapter { get; private set; } = null!;

    /// <summary>The core has finished making the object.</summary>
    public bool IsAvatarLoaded { get; set; }

    /// <summary>The model counts as seen in this frame.</summary>
    public bool isRendererVisibleFLG { get; private set; }

    /// <summary>The core calls it far away, so it may not follow in this frame.</summary>
    public bool isFarDistanceFLG { get; set; }

    /// <summary>-1 until the core has told.</summary>
    public virtual int NowHp => hp.Now;

    public virtual int MaxHp => hp.Max;

    /// <summary>Whether the actor itself decides between the motions of this core and those of its owner's.</summary>
    public virtual bool CanWorkLocalAnimation => false;

    internal bool IsNearOrSeen => isRendererVisibleFLG || !isFarDistanceFLG;

    /// <summary>The first child, below which the meshes and bones are.</summary>
    protected SceneObject? modelChild { get; private set; }

    protected DynamicAnimationController? dynamicAnimationController { get; private set; }

    bool IsMonster => ObjAdapter.GetObjType() == OrvelObjectType.PUBLIC_MONOBJ;

    public void SetupModelInfomation(CharacterFactory.ModelType type, int characterId, int textureId)
    {
        ModelName = CharacterFactory.GetModelName(type, characterId, textureId);
        ModelType = type;
        CharacterId = characterId;
        TextureId = textureId;
        masterScale = characterId switch
        {
            140 => 1.02f,
            150 => 0.97f,
            _ => masterScale,
        };
    }

    public int GetVoiceId() => voiceId;

    public void SetVoiceId(int id) => voiceId = id;

    public void SetHp(ushort nowHp, ushort maxHp)
    {
        hp = (nowHp, maxHp);
        setHpDelegate?.Invoke(nowHp, maxHp, ObjAdapter.OrvelObjId);
    }

    public void AddHpAction(SetHpDelegate listener) => setHpDelegate += listener;

    public void RemoveHpAction(SetHpDelegate listener) => setHpDelegate -= listener;

    public virtual void InitializedOrvel() => IsAvatarLoaded = true;

    /// <summary>Is handed the object's own block in the core's memory, twice a frame.</summary>
    public virtual void ParseWork(nint work) { }

    public virtual bool IsRemote() => false;

    public virtual void SetRemote(bool flag) { }

    /// <summary>The owner of the object has told in which state it is.</summary>
    public virtual void InitializeSyncStat(SyncCharaParam param) { }

    /// <summary>Whether the others in a room are told of this start.</summary>
    public virtual bool ShouldSyncAnimation(in StartAnimationParam param) => true;

    public void SetAnimationPlayable(bool playable) => dynamicAnimationController?.SetPlayable(playable);

    /// <summary>Plays the start that the owner has sent.</summary>
    public virtual void CheckAnimationChanged()
    {
        if (ObjAdapter.queAnime.bufferId < 0 || !IsAvatarLoaded || dynamicAnimationController is null) return;
        if (!ObjAdapter.IsSyncFlag(ObjectAdapter.NetSyncMask.Animation)) return;
        dynamicAnimationController.StartAnimation(ref ObjAdapter.queAnime);
        ObjAdapter.queAnime.bufferId = -1;
    }

    /// <summary>Skins need no switch for being out of sight: their bounds hold all their poses.</summary>
    public void ChangeCullingMode(int animatorCullingMode, bool updateOffscreen) =>
        animator?.Culling = (AnimatorCulling)animatorCullingMode;

    /// <summary>Has the animator look its nodes up anew when the model comes into view, at most once a frame.</summary>
    public void OnChangeRendererStatus(bool status)
    {
        if (!status || animator is null || isChangedCullingMode) return;
        isChangedCullingMode = true;
        if (animator.Culling == AnimatorCulling.Nothing) StartRoutine(Rebind());

        System.Collections.IEnumerator Rebind()
        {
            try
            {
                animator.Rebind();
                yield return Wait.FrameEnd;
            }
            finally
            {
                isChangedCullingMode = false;
            }
        }
    }

    protected override void OnCreated()
    {
        FindBasicBones();
        ObjAdapter = Owner.GetOrAdd<ObjectAdapter>();
        SetCharacterControlState(false);
        dynamicAnimationController = Get<DynamicAnimationController>();
        animator = Owner.GetInChildren<Animator>(includeInactive: true);
        texAnimator = Get<TexAnimator>();
        dynController = Get<DynamicsController>();
        modelChild = Owner.Children.Count > 0 ? Owner.Children[0] : null;
    }

    protected override void OnStarted()
    {
        InitSimulator();
        if (IsMonster && SecondaryMotionCut.Applies(ModelName)) dynController?.Enabled = false;
        CreateFurMaterialArray();
        SetAlpha(AlphaRatio);
        SetFlash(FlashRatio);
        isFirstUpdateFlg = true;
        OrvelEngine.RegisterPauseProcessObject(this);
    }

    protected override void OnFrame()
    {
        ShowIfWanted();
        UpdateFurDetail();
        UpdateVisibility();
        dynController?.SetRenderViewFlg(IsNearOrSeen);
        if (IsMonster) animator?.Enabled = IsNearOrSeen || CameraProxy.EventCameraFLG;
        if (CanWorkLocalAnimation) ObjAdapter.queAnime.bufferId = -1;
        else CheckAnimationChanged();
    }

    protected override void OnDestroyed()
    {
        OrvelEngine.UnregisterPauseProcessObject(this);
        ReturnNameLabel();
        ReturnSimulator();
        setHpDelegate = null;
    }

    void UpdateVisibility()
    {
        // Everything is brought up to date once when its script begins, seen or not.
        var driver = OrvelEngine.Instance;
        var isFirstFrame = isFirstUpdateFlg && driver?.CheckScriptLoadEnd() == true;
        if (isFirstFrame) isFirstUpdateFlg = false;
        isRendererVisibleFLG = isFirstFrame || ObjAdapter.m_OnWillRenderCnt > 0 || driver?.CheckBossStage() == true
            || ObjAdapter.GetObjType() == OrvelObjectType.PUBLIC_PARTYOBJ;
        ObjAdapter.m_OnWillRenderCnt = 0;
    }
}
