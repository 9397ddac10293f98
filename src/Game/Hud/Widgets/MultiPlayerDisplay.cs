using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Hud;

/// <summary>A small card of a member: number, name and face.</summary>
public sealed class MultiPlayerDisplay : Component
{
    [Setting] SceneObject spacer = null!;
    [Setting] Image face = null!;
    [Setting] Label playerNumber = null!;
    [Setting] Label characterName = null!;

    /// <param name="playerNum">The seat, from 0.</param>
    public void updatePlayer(int playerNum, string charaName, Sprite? charaFace, bool activePlayer)
    {
        playerNumber.Text = $"{playerNum + 1}P";
        updateCharacter(charaName, charaFace);
        spacer.Active = !activePlayer;
    }

    public void updateCharacter(string charaName, Sprite? charaFace)
    {
        characterName.SetLiteralText(charaName);
        face.Sprite = charaFace;
    }
}
