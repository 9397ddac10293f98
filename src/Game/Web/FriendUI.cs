using Velmor.Game.Ui;

namespace Velmor.Game.Web;

// WAITS: FriendUI
/// <summary>The friends screen.</summary>
public sealed class FriendUI : FocusObject
{
    // WAITS: FriendUI.Show
    public void Show(UserProfileData? profile, FriendLoadSequencer loader, Action? closeCallback) => closeCallback?.Invoke();
}
