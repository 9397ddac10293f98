using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.MultiplayerUi;

/// <summary>What every row of another player begins with: his member's face, the name that the options ask for, and his badge.</summary>
public class PlayerCard : Component
{
    [Setting] Image charaFace = null!;
    [Setting] Label playerName = null!;
    [Setting] PlatformIdPartsController platformIdParts = null!;

    /// <summary>As it has passed the word filter.</summary>
    public string GetName() => playerName.Text;

    public string GetId() => platformIdParts.GetPlayerId();

    public Sprite? GetPlatform() => platformIdParts.GetPlatformSprite();

    public Sprite? GetFaceSprite() => charaFace.Sprite;

    public void ShowPlayer(FriendUiData player)
    {
        Show(player.PlayerName, player.CharacterName, player.RomId, player.TexId);
        platformIdParts.SetPlatformIcon(player);
    }

    /// <summary>Who leads the room now; its owner may have left.</summary>
    protected void ShowHost(RoomInfoAdapter room)
    {
        if (room.MemberInfos is [var host, ..]) ShowPlayer(host);
        else ShowOwner(room);
    }

    void ShowOwner(RoomInfoAdapter room)
    {
        Show(room.PlayerName, room.CharacterName, room.RomId, room.TexId);
        platformIdParts.SetPlatformIcon(room);
    }

    void Show(string player, string character, int romId, int texId)
    {
        playerName.SetAndCheckNgWord(ApplicationController.Instance?.Get_OptBattleName() == 1 ? character : player);
        charaFace.SetPlayerCharaFaceSpriteFromModel(romId, texId);
        charaFace.Owner.Active = charaFace.Sprite is not null;
    }
}
