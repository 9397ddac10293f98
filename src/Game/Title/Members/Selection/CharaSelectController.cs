using System.Collections;
using Velmor.Engine;
using Velmor.Game.Ui;
using Step = Velmor.Game.Title.CharaSelectStateRunner.Step;

namespace Velmor.Game.Title;

/// <summary>
/// Shows the eight slots of the caravan: the player chooses who sets out, and creates, disguises or dismisses members. The object
/// above it is switched off while the screen is closed, and while it makes way for that of creation or imitation.
/// </summary>
public sealed partial class CharaSelectController : FocusObject
{
    const int NoSlot = -1;

    Action<bool>? worldMapCallback;

    /// <summary>Where the screen goes when it closes next.</summary>
    public enum CloseType
    {
        NONE,
        WORLD_MENU_CLOSE,
        GO_CHARA_MAKE,
        GO_MONOMANE,

        /// <summary>A member has just been created, and sets out without a further choice.</summary>
        GO_ADVENTURE,
    }

    [Setting] public CharaSelectStateRunner Fsm { get; private set; } = null!;

    [Setting] public CharaDeleteController CharaDeleteController { get; private set; } = null!;

    /// <summary>The caravan as it was when the screen last came up.</summary>
    public List<CharaData> CharaData { get; internal set; } = [];

    /// <summary>By slot; empty while the screen is off.</summary>
    public List<CharaSelectSpaceController> CharaSpaces { get; } = [];

    /// <summary>The slot under the cursor; -1 while the screen is closed.</summary>
    public int SelectSlotIdx { get; internal set; } = NoSlot;

    /// <summary>The member who was chosen when the screen came up, or -1.</summary>
    public int NowCaravanNo { get; private set; }

    public CloseType NowCloseType { get; internal set; }

    internal CharaData SelectedData => CharaData[SelectSlotIdx];

    internal CharaSelectSpaceController SelectedSpace => CharaSpaces[SelectSlotIdx];

    /// <param name="callback">
    /// Runs once, when the screen has closed for good: with true when a member sets out, so that the menu closes too.
    /// </param>
    public void InitStart(Action<bool> callback)
    {
        worldMapCallback = callback;
        ResetFrame();
        Restart(createdSlot: NoSlot);
    }

    public void SetNowCaravanNo()
    {
        NowCaravanNo = Title.CharaData.Chosen;
        SelectSlotIdx = Math.Max(NowCaravanNo, 0);
    }

    /// <param name="caravanNo">The slot of the new member; -1 when the player has backed out.</param>
    public void CreateCaravanEnd(int caravanNo) => Restart(caravanNo);

    public void MonomaneEnd() => Restart(createdSlot: NoSlot);

    /// <summary>Tells the opener, unless the screen only makes way for another.</summary>
    public void CloseCharaSelect()
    {
        if (NowCloseType is CloseType.NONE or CloseType.WORLD_MENU_CLOSE) Report();
    }

    public IEnumerator PlayRingEffect(int frame)
    {
        for (var waited = 0; waited < frame; waited++) yield return null;
        ringEffect?.KickTrigger(RingTrigger);
    }

    /// <summary>Takes the slots away and switches the screen off.</summary>
    internal void SwitchOff()
    {
        Fsm.ChangeState(Step.NONE);
        ringEffect?.Owner.SetParent(Owner, keepWorldPlacement: false);
        foreach (var space in CharaSpaces) space.Owner.Destroy();
        CharaSpaces.Clear();
        Owner.Parent!.Active = false;
    }

    // Switched off by somebody else, it counts as left.
    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (Fsm.IsCurrentState(Step.NONE)) return;
        SwitchOff();
        Report();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Report();
    }

    void Restart(int createdSlot)
    {
        if (IsDestroyed || worldMapCallback is null) return;
        NowCloseType = createdSlot >= 0 ? CloseType.GO_ADVENTURE : CloseType.NONE;
        // The other screen may have ended because all that lies above both is going.
        if (Owner.Parent!.Parent is { IsActive: false })
        {
            Report();
            return;
        }
        Owner.Parent.Active = true;
        SetNowCaravanNo();
        if (createdSlot >= 0) SelectSlotIdx = createdSlot;
        GrabFocus();
        Fsm.ChangeState(Step.INIT);
    }

    void Report()
    {
        var callback = worldMapCallback;
        worldMapCallback = null;
        SelectSlotIdx = NoSlot;
        callback?.Invoke(NowCloseType == CloseType.WORLD_MENU_CLOSE);
    }
}
