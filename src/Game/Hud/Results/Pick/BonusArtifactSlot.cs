using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>One of the eight places in which a reward is offered.</summary>
public sealed class BonusArtifactSlot : Component
{
    const float CameraSize = 8;

    static readonly Vector3 CameraOffset = new(0, 18, -30);
    static readonly Color DisabledTint = new Color32(200, 200, 200);

    /// <summary>The mark of a reward that is taken.</summary>
    [Setting] SceneObject itemGetImage = null!;

    [Setting] SceneObject slotSelectedImage = null!;
    [Setting] Button slotButton = null!;
    [Setting] BonusArtifactSelectionHandler selectionHandler = null!;
    [Setting] BonusMenuUI3DDisplay display = null!;

    int id;
    bool slotEnabled = true;
    bool selected;

    /// <summary>The cursor has come here.</summary>
    public Action<int>? selectionCallback { get; set; }

    /// <summary>The slot is pressed while the cursor is on it.</summary>
    public Action<int>? onClickCallback { get; set; }

    public Action<int>? onClickDisableCallback { get; set; }

    public Action<int, bool>? pointedCallback { get; set; }

    Image buttonImage => field ??= slotButton.Get<Image>()!;

    public void SetID(int slot)
    {
        id = slot;
        selectionHandler.id = slot;
    }

    /// <summary>Listens to the cursor, and points a camera at the reward's copy.</summary>
    public void Init()
    {
        selectionHandler.action = OnButtonSelected;
        selectionHandler.pointed = pointedCallback;
        var place = BonusMenu.PlaceOfSlot(id);
        display.Init(id, place.X, place.Y, place.Z);
        display.SetCameraPositionAndRotation(CameraOffset, Quaternion.Identity);
        display.SetCameraSize(CameraSize);
        display.Owner.Active = true;
    }

    public void EnableSlot()
    {
        buttonImage.Color = Color.White;
        slotEnabled = true;
    }

    public void DisableSlot()
    {
        buttonImage.Color = DisabledTint;
        slotEnabled = false;
    }

    public void SetItemTaken() => itemGetImage.Active = true;

    public void SetItemAvailable() => itemGetImage.Active = false;

    public bool IsGettable() => !itemGetImage.Active;

    public void SetSelected(bool isSelected)
    {
        selected = isSelected;
        slotSelectedImage.Active = isSelected;
    }

    public void SetButtonSelected() => slotButton.Select();

    public void BonusMenuReset()
    {
        EnableSlot();
        SetItemAvailable();
        SetSelected(false);
        display.BonusMenuReset();
    }

    public void OnClick()
    {
        if (!slotEnabled) onClickDisableCallback?.Invoke(id);
        else if (selected) onClickCallback?.Invoke(id);
        else selectionCallback?.Invoke(id);
    }

    protected override void OnCreated() => slotButton.Clicked.Add(OnClick);

    // The pointer selects a button as it goes down. If the cursor came with that, the first click would choose at once.
    void OnButtonSelected(int slot)
    {
        if (!slotEnabled || World.Get<InputState>().LastDevice != InputDevice.Pointer) selectionCallback?.Invoke(slot);
    }
}
