namespace Velmor.Game.Hud;

partial class BonusMenu
{
    /// <summary>Who has played in a seat of a room, as the party's HUD has noted it for the result.</summary>
    public sealed class PlayerUIData
    {
        /// <summary>The seat.</summary>
        public int PlayerID;

        public string ViewName = "";
        public int BonusID;
        public int CharacterID;

        /// <summary>0 for none.</summary>
        public long UserId;

        public string Platform = "";
        public string UserAccount = "";

        /// <summary>The member has left.</summary>
        public bool Disconect;
    }
}
