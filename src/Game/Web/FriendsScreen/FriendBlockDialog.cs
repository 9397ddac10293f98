using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Web;

/// <summary>Asks whether a player is to be blocked. It sends nothing itself, and the back key doesn't close it.</summary>
public sealed class FriendBlockDialog : GrowingDialog
{
    [Setting] Image face = null!;
    [Setting] Label playerName = null!;
    [Setting] Label id = null!;
    [Setting] Image platform = null!;
    [Setting] MovingCursor cursor = null!;
    [Setting] Button cancelCursorPos = null!;
    [Setting] Button OkCursorPos = null!;

    Action<bool>? callback;
    bool isSelectOk;
    bool isAgreed;

    /// <param name="callback">Hears once, when the dialog has gone: true for yes.</param>
    public void Show(Sprite? faceSprite, string name, string Id, Sprite? platformSprite, Action<bool> callback)
    {
        face.Sprite = faceSprite;
        face.Owner.Active = faceSprite is not null;
        playerName.SetLiteralText(name);
        id.SetLiteralText(Id);
        platform.Sprite = platformSprite;
        platform.Owner.Active = platformSprite is not null;
        this.callback = callback;
        isSelectOk = false;
        isAgreed = false;
        UpdateCursor();
        Open();
    }

    public void OnClick(bool isOk)
    {
        if (blockInput) return;
        Play(SE.DECISION);
        isAgreed = isOk;
        Hide(null);
    }

    public void UpdateCursor() => cursor.MoveTo(isSelectOk ? OkCursorPos : cancelCursorPos);

    protected override void OnCreated()
    {
        OkCursorPos.Clicked.Add(() => OnClick(true));
        cancelCursorPos.Clicked.Add(() => OnClick(false));
    }

    // Here the answer is also given when the dialog is taken away: before it was answered, or while it closes.
    protected override void OnDisabled()
    {
        base.OnDisabled();
        Callback.Take(ref callback)?.Invoke(isAgreed);
    }

    protected override void OnControl(PadController pad)
    {
        if (pad.Direction == MoveDirection.Right) Select(true);
        else if (pad.Direction == MoveDirection.Left || pad.WantsBack) Select(false);
        else if (pad.WantsToDecide) OnClick(isSelectOk);
    }

    void Select(bool isOk)
    {
        if (isOk == isSelectOk) return;
        isSelectOk = isOk;
        Play(SE.CURSOR);
        UpdateCursor();
    }
}
