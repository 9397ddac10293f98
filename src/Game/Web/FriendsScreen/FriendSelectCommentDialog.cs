using Velmor.Game.Ui;

namespace Velmor.Game.Web;

/// <summary>The choice of the comment on the player's card.</summary>
public sealed class FriendSelectCommentDialog : WheelDialog;
