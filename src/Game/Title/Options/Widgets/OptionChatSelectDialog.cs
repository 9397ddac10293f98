using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using SnapScrollRect = Velmor.Game.Ui.ObjectUI.SnapScrollRect;

namespace Velmor.Game.Title;

/// <summary>A wheel of all phrases, from which one is taken for a place in the chat.</summary>
public sealed class OptionChatSelectDialog : Component
{
    const int Count = OptionMenuData.ChatCount;

    [Setting] SnapScrollRect snapScrollRect = null!;
    [Setting] SceneObject chatParent = null!;
    [Setting] Template chatTempra = null!;
    [Setting] Button decisionBtn = null!;
    [Setting] Button cancelBtn = null!;
    [Setting] Button upBtn = null!;
    [Setting] Button downBtn = null!;

    public Signal Cancelled { get; } = new();

    public int selectIndex { get; private set; }

    public void Show(int slotNo, int chatMasterId, Action<int, int> callback)
    {
        Owner.Active = true;
        for (var phrase = 0; phrase < Count; phrase++) Line(phrase).SetText(slotNo, phrase, callback, isDialog: true);
        selectIndex = chatMasterId < Count ? chatMasterId : 0;
        snapScrollRect.StartingPage = selectIndex;
        snapScrollRect.ScrollReset();
    }

    public void MoveUpSelect() => Move(Count - 1);

    public void MoveDownSelect() => Move(1);

    public void Decision()
    {
        Line(selectIndex).Decision();
        Owner.Active = false;
    }

    public void Cancel()
    {
        AudioManager.Instance?.PlaySE(SE.CANCEL);
        Owner.Active = false;
        Cancelled.Raise();
    }

    protected override void OnCreated()
    {
        while (chatParent.Children.Count < Count) World.Copy(chatTempra.Root, chatParent);
        snapScrollRect.ActionLerpToPage = page => selectIndex = page;
        decisionBtn.Clicked.Add(Decision);
        cancelBtn.Clicked.Add(Cancel);
        upBtn.Clicked.Add(MoveUpSelect);
        downBtn.Clicked.Add(MoveDownSelect);
    }

    OptionChatItemController Line(int phrase) => chatParent.Children[phrase].Get<OptionChatItemController>()!;

    void Move(int lines)
    {
        AudioManager.Instance?.PlaySE(SE.CURSOR);
        snapScrollRect.LerpToPage((selectIndex + lines) % Count);
    }
}
