using Velmor.Game.Ui;

namespace Velmor.Game.Web;

// WAITS: FriendUI
/// <summary>The friends screen.</summary>
public sealed class FriendUI : FocusObject;
